/*
 * Holds the defender's buttons, with handlers for a throw to each base and for a relay.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class DefenderControlUI : UIBase, IGameStateUI
{
    [Authored] public CommonControlItemUI[] item_button = [];
    [Authored] public void OnThrow_FB() { }
    [Authored] public void OnThrow_SB() { }
    [Authored] public void OnThrow_TB() { }
    [Authored] public void OnThrow_HB() { }
    [Authored] public void OnRelay() { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    /// <summary>
    /// The values count up from 0, and total is the number of entries before it, so a new entry
    /// belongs before total and raises it.
    /// </summary>
    public enum defenderItem { hb = 0, fb = 1, sb = 2, tb = 3, throwball = 4, total = 5 }
}
