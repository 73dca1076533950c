namespace Ballclub.Match;

/// <summary>A campaign stage that the user plays in full.</summary>
public sealed class CampaignSinglePlayModule : CampaignStageModule
{
    public override PlayModuleType GetModuleType() => PlayModuleType.CampaignSinglePlay;

    protected override bool IsMatchOver() => StageReports.IsOver || base.IsMatchOver();
}
