/*
 * Takes the orders for the runners: on to second, third or home, back to first, second or third,
 * or all at once. The handlers have no parameters, so the choice of handler alone names the base.
 * It follows the match's states as an IGameStateUI.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class RunnerControlUI : UIBase, IGameStateUI
{
    [Authored] public CommonControlItemUI? item_advanceAll, item_returnAll;
    [Authored] public void OnAdvance2B() { }
    [Authored] public void OnAdvance3B() { }
    [Authored] public void OnAdvanceHB() { }
    [Authored] public void OnReturn1B() { }
    [Authored] public void OnReturn2B() { }
    [Authored] public void OnReturn3B() { }
    [Authored] public void OnAdvanceAll() { }
    [Authored] public void OnReturnAll() { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
