/*
 * Gathers the defender's controls, the minimap and the steal display.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchDefenderUI : UIManager, IGameStateUI
{
    public DefenderControlUI? defenderCtrlUI { get; private set; }
    public MiniMapUI? minimapUI { get; private set; }
    public StealStateUI? stealUI { get; private set; }
    /// <summary>
    /// Hides the group at the start of every state, after which GameStateUI skips its OnUpdate and
    /// OnExit until it is shown again.
    /// </summary>
    public void OnEnter(GameStateType state) => SetActive(false);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    public enum MatchUI { DefenderControl = 0, Minimap = 1, StealThrow = 2, Max = 3 }
}
