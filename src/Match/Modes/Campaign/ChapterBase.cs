namespace Ballclub.Campaign;

/// <summary>A chapter: its row, its stages, and how far the player got with them.</summary>
public partial class ChapterBase(CampaignChapterData? chapterData) : ITerms
{
    public CampaignChapterData? chapterData { get; } = chapterData;
    public List<StageBase> lstBase { get; } =
        chapterData == null ? [] : CampaignStageTBL.GetDataList(chapterData.chapterID)?.lstStages.ConvertAll(static stage => new StageBase(stage)) ?? [];

    /// <summary>Stages cleared, as the server counts them.</summary>
    public int clearStage { get; private set; }
    public bool isRewardRecv { get; private set; }
    /// <summary>What opens it has happened.</summary>
    public bool isOpenClient { get; private set; }
    /// <summary>The server lets the player in.</summary>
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

    /// <summary>The team is good enough for it.</summary>
    public bool IsEnter() => chapterData?.IsEnterSatisfy(this) ?? false;

    public void SetClearStage(int count) => clearStage = count;
    public void SetIsReward(bool value) => isRewardRecv = value;
    public void SetIsEnterServer(bool value) => isEnterServer = value;
    public void SetIsOpenClient(bool value) => isOpenClient = value;
}
