/*
 * Adds read-only shortcuts through the scene or the stage, which give null where an optional link
 * is missing.
 */
namespace Ballclub;

public sealed partial class CampaignSceneManager
{
    public CampaignSceneUI? sceneUI => scene?.sceneUI;
}

public abstract partial class CampaignSubScene
{
    protected CampaignSceneManager? sceneMgr => scene.sceneMgr;
}

public sealed partial class StageBoxSetInfo
{
    public CampaignStageRewardData? rewardData => stageBase?.rewardData;
}
