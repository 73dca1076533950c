/*
 * Keeps the pitch point and the images for timing a contact, and follows the match's states as an
 * IGameStateUI.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class TimingContactUI : UIBase, IGameStateUI
{
    [Authored] public SceneObject? go_PitchPoint;
    [Authored] public Image? img_Scale, img_Center;
    /// <summary>
    /// Others can read the position, but only this class sets it.
    /// </summary>
    public Vector3 pitchPointPos { get; private set; }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
