/*
 * Groups the base-running controls with the minimap. Entering any state hides both along with the
 * group.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchRunnerUI : UIManager, IGameStateUI
{
    public RunnerControlUI? runCtrlUI { get; private set; }
    public MiniMapUI? minimapUI { get; private set; }
    public void OnEnter(GameStateType state) => SetActive(false);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    /// <summary>
    /// Max is the number of screens, 2, as the values before it run from 0 without gaps.
    /// </summary>
    public enum MatchUI { RunControl = 0, Minimap = 1, Max = 2 }
}
