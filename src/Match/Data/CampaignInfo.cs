namespace Ballclub.Match;

/// <summary>What a match must know of its campaign stage.</summary>
public sealed class CampaignInfo(Campaign.StageBase stage)
{
    public CampaignStageData? stageData { get; } = stage.stageData;
    public CampaignStageTypeDefineData? defineData { get; } = stage.defineData;
    /// <summary>Seconds to reach the goals; none with 0.</summary>
    public int expireSec { get; } = stage.stageData?.expireSec ?? 0;
}
