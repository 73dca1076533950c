/*
 * Holds the slider for the timing of a hit. MatchBatterUI exposes this screen as hitTimingUI.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using System.Numerics;

namespace Ballclub;

public sealed partial class HitTimingUI : UIBase, IGameStateUI
{
    [Authored] public Slider? slider;
    public void Apply() { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
