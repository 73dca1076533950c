/*
 * Holds the class and pitch labels, with their backgrounds, for the pitch the player has selected.
 * The selection arrives as a slot number.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using System.Numerics;

namespace Ballclub;

public sealed partial class PitchSelectUI : UIBase, IGameStateUI
{
    [Authored] public Image? sprite_ClassBG, sprite_PitchBG;
    [Authored] public Label? label_Class, label_Pitch;
    public void OnSelectedPitchType(int slot) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
