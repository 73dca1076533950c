/*
 * Joins a stage's rows from the tables with the progress that the setters store. The rows are
 * looked up once, when the object is created, so the tables must be loaded before that. Without
 * stage data they are null and StageID is 0.
 */
namespace Ballclub.Campaign;

/// <summary>A stage with its rows from the tables and the player's progress.</summary>
public partial class StageBase(CampaignStageData? stageData)
{
    public CampaignStageData? stageData { get; } = stageData;
    public CampaignStageRewardData? rewardData { get; } = stageData == null ? null : CampaignStageRewardTBL.GetData(stageData.stageID);
    public CampaignStageSettingData? settingData { get; } = stageData == null ? null : CampaignStageSettingTBL.GetData(stageData.stageID);
    public CampaignStageTypeDefineData? defineData { get; } = stageData == null ? null : CampaignStageTypeDefineTBL.GetData(stageData.stageType);
    public bool isComplete { get; private set; }
    public bool isReward { get; private set; }
    public bool isClearReward { get; private set; }

    public int StageID => stageData?.stageID ?? 0;
    /// <summary>
    /// Needs both flags; isReward has no influence on it.
    /// </summary>
    public bool isClear => isComplete && isClearReward;

    public void SetIsComplete(bool value) => isComplete = value;
    public void SetIsReward(bool value) => isReward = value;
    public void SetIsClearReward(bool value) => isClearReward = value;
}
