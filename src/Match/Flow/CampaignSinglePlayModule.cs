namespace Ballclub.Match;

/// <summary>A campaign stage that the user plays in full.</summary>
public sealed class CampaignSinglePlayModule : SinglePlayModule
{
    readonly StageReports stage = new();

    public override PlayModuleType GetModuleType() => PlayModuleType.CampaignSinglePlay;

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

    protected override bool IsMatchOver() => StageReports.IsOver || base.IsMatchOver();

    protected override void OnEnterGameEnd()
    {
        base.OnEnterGameEnd();
        ModeReports.EndMatch();
    }

    /// <summary>The result of the stage is shown until the user touches it.</summary>
    protected override void OnUpdateGameEnd() { }
}
