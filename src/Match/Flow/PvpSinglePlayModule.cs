/*
 * Runs a match that the user plays and reports each finished turn and the end of the match.
 */
namespace Ballclub.Match;

/// <summary>A ranked game that the user plays.</summary>
public sealed class PvpSinglePlayModule : SinglePlayModule
{
    public override PlayModuleType GetModuleType() => PlayModuleType.PvpSinglePlay;

    public override void OnEnter(GameStateType state)
    {
        ModeReports.Enter(state);
        base.OnEnter(state);
    }

    /// <summary>
    /// isReported stays false here, so the base class doesn't send the same report again.
    /// </summary>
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
