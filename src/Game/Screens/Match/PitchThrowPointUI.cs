/*
 * Holds the views for placing a pitch: the point, the ball object, the tension image and the
 * arrows for the ball's movement. It takes part in both state changes and per-frame updates.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class PitchThrowPointUI : UIBase, IGameStateUI, IFrame
{
    /// <summary>
    /// Created together with the screen, so it isn't null even before any scene data is assigned.
    /// </summary>
    [Authored] public PitchThrowPointUI.BallMovement object_movement = new();
    [Authored] public Rect? rct_pitchPoint, rct_pitchObj;
    [Authored] public Image? img_pitcherTension;
    /// <summary>
    /// Starts at the zero vector, which can't be told apart from a real position at the origin.
    /// </summary>
    public Vector3 pitchingPosition { get; private set; }
    public void Refresh(Vector2 delta) { }
    public void OnSelectedPitchType(int slot) { }
    public void OnPitch() { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    public void Frame() { }
    public sealed partial class BallMovement
    {
        [Authored] public SceneObject? object_Group;
        [Authored] public Image[] img_Arrows = [];
        /// <summary>
        /// Starts as false, so a false value doesn't prove that a movement has been set.
        /// </summary>
        public bool IsNone { get; private set; }
        public void Set(int count, int turn) { }
        public void SetActive(bool value) { }
    }
}
