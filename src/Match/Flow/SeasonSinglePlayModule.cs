/*
 * Ties a played season game to ModeReports: a state is reported before the base class handles it,
 * while the end of a turn or of the match is reported after the base handling.
 */
namespace Ballclub.Match;

/// <summary>A game of the season that the user plays.</summary>
public sealed class SeasonSinglePlayModule : SinglePlayModule
{
    public override PlayModuleType GetModuleType() => PlayModuleType.SeasonSinglePlay;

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
