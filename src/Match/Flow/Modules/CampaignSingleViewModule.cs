namespace Ballclub.Match;

/// <summary>A campaign stage that the user watches. Its goals are only decided after the match.</summary>
public sealed class CampaignSingleViewModule : SingleViewModule
{
    readonly StageReports stage = new();

    public override PlayModuleType GetModuleType() => PlayModuleType.CampaignSingleView;

    public override void OnEnter(GameStateType state)
    {
        ModeReports.Enter(state);
        base.OnEnter(state);
    }

    protected override void OnEnterThrowWait()
    {
        stage.Begin();
        base.OnEnterThrowWait();
    }

    protected override void OnEnterTurnEnd()
    {
        base.OnEnterTurnEnd();
        StageReports.EndTurn();
        if (StageReports.IsTimeUp) match.SetGameState(GameStateType.GameEnd);
    }

    protected override void OnEnterGameEnd()
    {
        base.OnEnterGameEnd();
        ModeReports.EndMatch();
    }

    /// <summary>The result of the stage is shown until the user touches the screen.</summary>
    protected override void OnUpdateGameEnd() { }
}
