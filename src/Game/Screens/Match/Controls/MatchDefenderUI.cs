using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The controls for the player's fielders while the ball is in play, and for his catcher during a steal.</summary>
[Authored("the controls of the fielders")]
public sealed class MatchDefenderUI : StateScreen
{
    public enum MatchUI { DefenderControl, Minimap, StealThrow, Max }

    public DefenderControlUI? defenderCtrlUI { get; private set; }
    public MiniMapUI? minimapUI { get; private set; }
    public StealStateUI? stealUI { get; private set; }

    protected override int slotCount => (int)MatchUI.Max;

    protected override void Load()
    {
        defenderCtrlUI = Take<DefenderControlUI>(MatchUI.DefenderControl, "DefenderControlUI");
        minimapUI = Take<MiniMapUI>(MatchUI.Minimap, "MinimapUI");
        stealUI = Take<StealStateUI>(MatchUI.StealThrow, "StealStateUI");
    }

    /// <summary>Shows or hides this group, then tells its parts about the new state, even while they are hidden.</summary>
    public override void OnEnter(GameStateType state)
    {
        SetActive(isMyDefense && state is GameStateType.Ready2Hit or >= GameStateType.ThrowWait and <= GameStateType.ThrowEnd
            or >= GameStateType.Hold and <= GameStateType.TurnEnd);
        stateUIs?.OnEnter(state);
    }
}
