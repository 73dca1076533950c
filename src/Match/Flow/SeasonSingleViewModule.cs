/*
 * Ties a watched season game to ModeReports: Enter gets each new state ahead of the base handling,
 * and EndTurn and EndMatch run once the base handling has returned.
 */
namespace Ballclub.Match;

/// <summary>A game of the season that the user watches.</summary>
public sealed class SeasonSingleViewModule : SingleViewModule
{
    public override PlayModuleType GetModuleType() => PlayModuleType.SeasonSingleView;

    public override void OnEnter(GameStateType state)
    {
        ModeReports.Enter(state);
        base.OnEnter(state);
    }

    protected override void OnEnterTurnEnd()
    {
        base.OnEnterTurnEnd();
        ModeReports.EndTurn();
    }

    protected override void OnEnterGameEnd()
    {
        base.OnEnterGameEnd();
        ModeReports.EndMatch();
    }
}
