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
        // Whoever came to greet him after a home run isn't the next batter here, and would stand beside him from now on.
        foreach (var other in attackTeam.batters)
            if (other != attackTeam.curBatter) Engine.SetActorActive(other?.actor, false);
        if (StageReports.IsOver)
        {
            match.SetGameState(GameStateType.GameEnd);
            return;
        }
        // He may have left as a runner, and neither his skills nor his card know a batter who isn't there.
        ShowBatter();
        // An error in his last turn doesn't excuse the pitcher in this one.
        GameRecorder.OnEnterAtBat(batter, pitcher);
        match.SetGameState(GameStateType.Ready2Hit);
    }
}
