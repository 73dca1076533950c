using Ballclub.Campaign;
using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>A player's progress in the campaign, and which chapters and stages it opens.</summary>
static class Stages
{
    /// <summary>The player's values that the conditions of a chapter check.</summary>
    sealed class Standing(Call call, int chapter) : ITerms
    {
        readonly Lazy<int> rating = new(() => ClubRating.Of(call));

        public int chapterID => chapter;
        public int clearStage => Cleared(call, chapter);
        public int teamLv => LevelSteps.At(Tables.Levels.All, Goods.Experience(call)).Row?.level ?? 1;
        public int teamRating => rating.Value;
    }

    // --- Chapters

    public static List<ChapterProgress> Chapters(Call call) =>
        call.Db.Rows("SELECT chapter, cleared, rewarded FROM chapter WHERE account = ?1 ORDER BY chapter",
            static r => new ChapterProgress(r.GetInt32(0), r.GetInt32(1), r.GetBoolean(2)), call.Account);

    public static bool IsEntered(Call call, int chapter) =>
        call.Db.Value<long>("SELECT 1 FROM chapter WHERE account = ?1 AND chapter = ?2", call.Account, chapter) == 1;

    public static int Cleared(Call call, int chapter) =>
        (int)call.Db.Value<long>("SELECT cleared FROM chapter WHERE account = ?1 AND chapter = ?2", call.Account, chapter);

    /// <summary>Returns true if the chapter is open and the team is good enough for it.</summary>
    public static bool MayEnter(Call call, CampaignChapterData chapter) =>
        chapter.lstOpenTerms.TrueForAll(terms => terms.termsType switch
        {
            OpenTermsType.Chapter => Tables.Chapters.Find(terms.termsValue) is { } before && Cleared(call, before.chapterID) >= before.completeCount,
            OpenTermsType.TotalStage => Chapters(call).Sum(static progress => progress.Cleared) >= terms.termsValue,
            _ => true,
        }) && chapter.IsEnterSatisfy(new Standing(call, chapter.chapterID));

    public static void Enter(Call call, int chapter) => call.Db.Run("INSERT OR IGNORE INTO chapter (account, chapter) VALUES (?1, ?2)", call.Account, chapter);

    // --- Stages

    public static List<StageProgress> Of(Call call, int chapter) =>
        Tables.Stages.All.FindAll(row => row.chapterID == chapter)
            .ConvertAll(row => Find(call, row.stageID) ?? new StageProgress(row.stageID, false, false, false));

    /// <summary>Returns null if the stage hasn't been won yet.</summary>
    public static StageProgress? Find(Call call, int stage) => call.Db.Rows("SELECT clear_rewarded, rewarded FROM stage WHERE account = ?1 AND stage = ?2",
        r => new StageProgress(stage, true, r.GetBoolean(0), r.GetBoolean(1)), call.Account, stage) is [var found] ? found : null;

    /// <summary>
    /// The first stage of a chapter is always open. Each other stage opens when the reward of the one before has been taken.
    /// </summary>
    public static bool IsOpen(Call call, CampaignStageData stage) => IsEntered(call, stage.chapterID) && Cleared(call, stage.chapterID) >= stage.StepNo - 1;

    /// <summary>Stores that the stage was won. Returns false if it had been won before.</summary>
    public static bool Complete(Call call, int stage)
    {
        if (call.Db.Run("INSERT OR IGNORE INTO stage (account, stage) VALUES (?1, ?2)", call.Account, stage) == 0) return false;
        Mark(call, stage);
        return true;
    }

    /// <summary>Marks the stage as long as one of its rewards can be taken.</summary>
    public static void Mark(Call call, int stage) => call.Mark(NType.nCAMPAIGN_STAGE, stage,
        Find(call, stage) is { } won && (!won.IsClearRewarded || !won.IsRewarded && Tables.StageRewards.Find(stage) is { addRewardItem.isValid: true }));

    /// <summary>Gives the player the reward for his first win, and opens the next stage.</summary>
    public static ResultCode ClearReward(Call call, CampaignStageData stage)
    {
        if (Find(call, stage.stageID) is not { } progress) return ResultCode.NotOpen;
        if (progress.IsClearRewarded) return ResultCode.AlreadyDone;
        var reward = Tables.StageRewards[stage.stageID];
        call.Db.Run("UPDATE stage SET clear_rewarded = 1 WHERE account = ?1 AND stage = ?2", call.Account, stage.stageID);
        call.Db.Run("UPDATE chapter SET cleared = cleared + 1 WHERE account = ?1 AND chapter = ?2", call.Account, stage.chapterID);
        Goods.Earn(call, reward.costType, reward.costValue);
        Goods.GainExperience(call, reward.teamExp);
        foreach (var item in reward.lstRewardItems) Goods.Give(call, item.itemTID, item.itemCount);
        Mark(call, stage.stageID);
        if (Cleared(call, stage.chapterID) == Tables.Chapters[stage.chapterID].completeCount)
        {
            call.Notify(NType.nCAMPAIGN_CHAPTER, stage.chapterID);
            Missions.Count(call, MissionType.CampaignChapterClear);
            Offers.Make(call, ShopProductData.CRMType.CAMPAIGN_COMPLETE, stage.chapterID);
        }
        return ResultCode.Success;
    }
}
