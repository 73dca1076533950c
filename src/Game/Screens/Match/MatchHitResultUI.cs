/*
 * Holds the animation and images that present the result of a turn. MatchActionPlayUI loads it
 * hidden into its HitResult slot.
 */
using Ballclub.Match;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchHitResultUI : UIBase, IGameStateUI
{
    [Authored] public SpriteAtlas? atlas;
    [Authored] public ClipPlayer? anim_HitInfo;
    [Authored] public Image? img_hitBoard, img_hitResult;
    /// <summary>
    /// The arguments are untyped, so the compiler can't check their number, order or types against
    /// the sender.
    /// </summary>
    public void OnTurnResult(object?[] args) { }
    public bool SetTurnResult(TurnResult result) => default!;
    public void SetActive(GameStateType state) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
