using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// A campaign stage in which the user only bats or only pitches. The same batter faces the same pitcher again and again, with
/// empty bases, until the goals are met or the time is up.
/// </summary>
public abstract class CampaignPracticeModule : CampaignStageModule
{
    protected override void OnUpdateTurnEnd()
    {
        if (!IsOver(GameStateType.TurnEnd)) return;
        EndTurn();
        Offense(OFFENSE_EVENT_TYPE.ClearRunner);
        // The player who congratulates him after a home run isn't the next batter here. Without this, he would stay beside him.
        foreach (var other in attackTeam.batters)
            if (other != attackTeam.curBatter) Engine.SetActorActive(other?.actor, false);
        if (StageReports.IsOver)
        {
            match.SetGameState(GameStateType.GameEnd);
            return;
        }
        // The batter may have left as a runner. Skills and his name card only work if he is there.
        ShowBatter();
        // An error in his last turn must not help the pitcher in this one.
        GameRecorder.OnEnterAtBat(batter, pitcher);
        match.SetGameState(GameStateType.Ready2Hit);
    }
}
