/*
 * Holds the picker image and the pitch information for the spot a pitch is aimed at. Other code
 * can read the picker's position but not set it.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class PitchPointUI : UIBase, IGameStateUI
{
    [Authored] public Image? img_Picker;
    [Authored] public Label? text_PitchInfo;
    [Authored] public SceneObject? go_PitchInfo;
    public Vector3 pickerPos { get; private set; }
    /// <summary>
    /// The arguments are untyped and may contain nulls, so their order and types are an agreement
    /// with the sender that the compiler can't check.
    /// </summary>
    public void OnTurnResult(object?[] args) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
