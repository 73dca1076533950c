using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// A stage in which the user does one thing only: the same batter faces the same pitcher, turn after turn, with the bases
/// empty, until the goals are met or the time is up.
/// </summary>
public abstract class CampaignPracticeModule : SinglePlayModule
{
    readonly StageReports stage = new();

    public override void OnEnter(GameStateType state)
    {
        ModeReports.Enter(state);
        base.OnEnter(state);
    }

    protected override void OnEnterReady2Hit()
    {
        stage.Begin();
        base.OnEnterReady2Hit();
    }

    protected override void OnEnterTurnEnd()
    {
        base.OnEnterTurnEnd();
        StageReports.EndTurn();
    }

    protected override void OnUpdateTurnEnd()
    {
        if (!IsOver(GameStateType.TurnEnd)) return;
        EndTurn();
        Offense(OFFENSE_EVENT_TYPE.ClearRunner);
        match.SetGameState(StageReports.IsOver ? GameStateType.GameEnd : GameStateType.Ready2Hit);
    }

    protected override void OnEnterGameEnd()
    {
        base.OnEnterGameEnd();
        ModeReports.EndMatch();
    }

    /// <summary>The result of the stage is shown until the user touches it.</summary>
    protected override void OnUpdateGameEnd() { }
}
