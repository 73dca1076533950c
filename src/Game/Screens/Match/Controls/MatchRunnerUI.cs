using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The controls for the player's runners while the ball is in play.</summary>
[Authored("the controls of the runners")]
public sealed class MatchRunnerUI : StateScreen
{
    public enum MatchUI { RunControl, Minimap, Max }

    public RunnerControlUI? runCtrlUI { get; private set; }
    public MiniMapUI? minimapUI { get; private set; }

    protected override int slotCount => (int)MatchUI.Max;

    protected override void Load()
    {
        runCtrlUI = Take<RunnerControlUI>(MatchUI.RunControl, "RunnerControlUI");
        minimapUI = Take<MiniMapUI>(MatchUI.Minimap, "MinimapUI");
    }

    /// <summary>Shows or hides this group, then tells its parts about the new state, even while they are hidden.</summary>
    public override void OnEnter(GameStateType state)
    {
        SetActive(isMyAttack && state is GameStateType.Ready2Hit or >= GameStateType.ThrowWait and <= GameStateType.ThrowEnd
            or >= GameStateType.Control and <= GameStateType.TurnEnd);
        stateUIs?.OnEnter(state);
    }
}
