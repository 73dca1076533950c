/*
 * Runs a match played by the computer and reports each finished turn and the end of the match.
 */
namespace Ballclub.Match;

/// <summary>A ranked game that the user watches.</summary>
public sealed class PvpSingleViewModule : SingleViewModule
{
    public override PlayModuleType GetModuleType() => PlayModuleType.PvpSingleView;

    public override void OnEnter(GameStateType state)
    {
        ModeReports.Enter(state);
        base.OnEnter(state);
    }

    protected override void OnEnterTurnEnd()
    {
        base.OnEnterTurnEnd();
        // Sent after the base class has finished its own work, and only if MatchLink.Turn has a
        // listener.
        ModeReports.EndTurn();
    }

    protected override void OnEnterGameEnd()
    {
        base.OnEnterGameEnd();
        ModeReports.EndMatch();
    }
}
