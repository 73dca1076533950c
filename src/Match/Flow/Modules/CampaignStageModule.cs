namespace Ballclub.Match;

/// <summary>
/// A campaign stage that the user plays himself. Its goals are reported after each turn, and its result is shown until he
/// touches the screen.
/// </summary>
public abstract class CampaignStageModule : SinglePlayModule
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

    protected override void OnEnterGameEnd()
    {
        base.OnEnterGameEnd();
        ModeReports.EndMatch();
    }

    protected override void OnUpdateGameEnd() { }
}
