namespace Ballclub.Campaign;

/// <summary>A chapter with its stages and the player's progress.</summary>
public partial class ChapterBase(CampaignChapterData? chapterData) : ITerms
{
    public CampaignChapterData? chapterData { get; } = chapterData;
    public List<StageBase> lstBase { get; } =
        chapterData == null ? [] : CampaignStageTBL.GetDataList(chapterData.chapterID)?.lstStages.ConvertAll(static stage => new StageBase(stage)) ?? [];

    /// <summary>How many stages have been cleared, as counted by the server.</summary>
    public int clearStage { get; private set; }
    public bool isRewardRecv { get; private set; }
    /// <summary>True if the conditions that open the chapter are met.</summary>
    public bool isOpenClient { get; private set; }
    /// <summary>True if the server lets the player enter.</summary>
    public bool isEnterServer { get; private set; }

    public int chapterID => chapterData?.chapterID ?? 0;
    public int chapterName => chapterData?.nameID ?? 0;
    public int completeCount => chapterData?.completeCount ?? 0;
    public string chapterIcon => chapterData?.icon ?? "";
    public List<OpenTerms>? lstOpenTerms => chapterData?.lstOpenTerms;
    public List<EnterTerms>? lstEnterTerms => chapterData?.lstEnterTerms;
    public bool isComplete => clearStage >= completeCount;
    public int teamLv => UserInfo.Inst.accountLevel;
    public int teamRating => Manage.Rating.Utility.GetRatingByTeamManage();

    public StageBase? GetStageBase(int stageID) => lstBase.Find(stage => stage.StageID == stageID);

    /// <summary>True if the player's team is good enough for the chapter.</summary>
    public bool IsEnter() => chapterData?.IsEnterSatisfy(this) ?? false;

    public void SetClearStage(int count) => clearStage = count;
    public void SetIsReward(bool value) => isRewardRecv = value;
    public void SetIsEnterServer(bool value) => isEnterServer = value;
    public void SetIsOpenClient(bool value) => isOpenClient = value;
}
