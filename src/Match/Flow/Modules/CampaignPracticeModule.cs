using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// A stage in which the user does one thing only: the same batter faces the same pitcher, turn after turn, with the bases
/// empty, until the goals are met or the time is up.
/// </summary>
public abstract class CampaignPracticeModule : CampaignStageModule
{
    protected override void OnUpdateTurnEnd()
    {
        if (!IsOver(GameStateType.TurnEnd)) return;
        EndTurn();
        Offense(OFFENSE_EVENT_TYPE.ClearRunner);
        match.SetGameState(StageReports.IsOver ? GameStateType.GameEnd : GameStateType.Ready2Hit);
    }
}
