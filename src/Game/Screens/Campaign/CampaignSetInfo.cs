using Ballclub.Campaign;
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>What the player has chosen in the campaign.</summary>
public sealed partial class CampaignSetInfo
{
    public CampaignSetInfo() => SetChapter(campaignMgr.currChapter);

    public ChapterBase? chapterBase { get; private set; }
    public StageBase? selStage { get; private set; }
    /// <summary>The card that the player controls, in stages that he plays with only one.</summary>
    public PlayerBase? selPlayer { get; private set; }

    public static CampaignManager campaignMgr => CampaignManager.Inst;
    public static DataManager? dataMgr => campaignMgr.matchDataMgr;
    public List<StageBase>? lstStages => chapterBase?.lstBase;
    public List<ChapterBase> lstChapters => campaignMgr.lstChapter;
    public CampaignStageSettingData? settingData => selStage?.settingData;

    public void SetChapter(int chapterID)
    {
        campaignMgr.SetCurrChapter(chapterID);
        chapterBase = campaignMgr.FindChapterBase(chapterID);
    }

    public void SetStage(int stageID)
    {
        if (chapterBase == null) return;
        campaignMgr.SetCurrStage(stageID);
        selStage = chapterBase.GetStageBase(stageID);
    }

    public void SetRoster(int roster) => campaignMgr.SetPlayRoster(roster);
    public void SetPlayer(PlayerBase? player) => selPlayer = player;
    public void SetIsOpenClient() => campaignMgr.SetIsOpenClient();
    public List<int> GetNoneOpenChapterList() => campaignMgr.GetNoneOpenChapterList();

    /// <summary>The first stage that was won and whose reward the player hasn't received yet; 0 for none.</summary>
    public int FindClearRewardStageID() => lstStages?.Find(static stage => stage is { isComplete: true, isClearReward: false })?.StageID ?? 0;

    /// <summary>Prepares the match of the chosen stage. The match server sends the teams.</summary>
    public void SetMatchData()
    {
        if (selStage == null || settingData == null || dataMgr is not { } match) return;
        match.SetCampaignInfo(selStage);
        PlayType? type = settingData.playRule switch
        {
            PlayRule.Play => PlayType.Play,
            PlayRule.Batter => PlayType.Batter,
            PlayRule.Pitcher => PlayType.Pitcher,
            _ => null,
        };
        if (type == null)
        {
            Log.Error($"[Error] PlayRule : {settingData.playRule}");
            return;
        }
        match.SetModuleType(GameSubMode.Single, type.Value);
        GameData.SetMatchData(match);
    }
}
