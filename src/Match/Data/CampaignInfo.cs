namespace Ballclub.Match;

/// <summary>The data of a campaign stage that its match needs.</summary>
public sealed class CampaignInfo(Campaign.StageBase stage)
{
    public CampaignStageData? stageData { get; } = stage.stageData;
    public CampaignStageTypeDefineData? defineData { get; } = stage.defineData;
    /// <summary>Time limit for the goals in seconds. 0 means that there is none.</summary>
    public int expireSec { get; } = stage.stageData?.expireSec ?? 0;
}
