/*
 * Keeps the client's campaign in step with the server: chapter and stage progress, newly entered
 * chapters, rewards and the start of a match. Each request method sends ids, and its answer method
 * closes the request, reads the reply and writes it into the campaign manager. Answers that can be
 * refused go through Answer first and return early, before any state changes. Rewards also reach
 * the item, card and money data, and some open a window that shows them.
 */
using Ballclub.Campaign;

namespace Ballclub.Net;

// The campaign: how far the player is, new chapters, rewards, and the start of a stage.
public static partial class GProtocol
{
    static CampaignManager campaignMgr => CampaignManager.Inst;

    // --- Progress. The server can't refuse these two requests.

    public static Result OnSend_R_CAMPAIGN() => Request(PROTOCOL_TYPE.R_CAMPAIGN);

    public static Result OnRecv_A_CAMPAIGN(PacketRead reader)
    {
        EndRequest(reader);
        foreach (var progress in reader.ReadList(ChapterProgress.Read))
        {
            // Progress for a chapter that the manager doesn't know is skipped, and the rest of the
            // list is still applied.
            if (campaignMgr.FindChapterBase(progress.Chapter) is not { } chapter) continue;
            chapter.SetClearStage(progress.Cleared);
            chapter.SetIsReward(progress.IsRewarded);
            // A listed chapter is already entered on the server, so it is marked as open on the
            // client too. The answer for new chapters sets only the first of these two flags.
            chapter.SetIsEnterServer(true);
            chapter.SetIsOpenClient(true);
        }
        return Result.OK;
    }

    public static Result OnSend_R_CAMPAIGN_STAGE(int nChapterID) => Request(PROTOCOL_TYPE.R_CAMPAIGN_STAGE, message => message.Serialize(nChapterID));

    public static Result OnRecv_A_CAMPAIGN_STAGE(PacketRead reader)
    {
        EndRequest(reader);
        // The current chapter must be set before the next line asks for it. The stages are then
        // looked up in that chapter alone; if it is null, every entry is skipped and the result is
        // still OK.
        campaignMgr.SetCurrChapter(reader.ReadInt32());
        var chapter = campaignMgr.GetCurrChapterBase();
        foreach (var progress in reader.ReadList(StageProgress.Read))
        {
            if (chapter?.GetStageBase(progress.Stage) is not { } stage) continue;
            stage.SetIsComplete(progress.IsComplete);
            stage.SetIsClearReward(progress.IsClearRewarded);
            stage.SetIsReward(progress.IsRewarded);
        }
        return Result.OK;
    }

    public static Result OnSend_R_CAMPAIGN_NEW_CHAPTER(List<int> lstNewChapterID) =>
        Request(PROTOCOL_TYPE.R_CAMPAIGN_NEW_CHAPTER, message => message.SerializeList(lstNewChapterID, static (to, chapter) => to.Serialize(chapter)));

    /// <summary>
    /// The chapters in the answer count, not those that were requested. Each one found is marked as
    /// entered and appended to the caller's lstChapter, which must not be null and isn't cleared
    /// here.
    /// </summary>
    public static Result OnRecv_A_CAMPAIGN_NEW_CHAPTER(PacketRead reader, List<ChapterBase> lstChapter)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        foreach (int id in reader.ReadList(static chapter => chapter.ReadInt32()))
        {
            if (campaignMgr.FindChapterBase(id) is not { } chapter) continue;
            chapter.SetIsEnterServer(true);
            lstChapter.Add(chapter);
        }
        return result;
    }

    // --- Rewards

    /// <summary>Searches all chapters, as the player may have opened another one since the request.</summary>
    static ChapterBase? ChapterOf(int stage) => campaignMgr.lstChapter.Find(chapter => chapter.GetStageBase(stage) != null);

    public static Result OnSend_R_CAMPAIGN_CHAPTER_REWARD(int nChapterID) => Request(PROTOCOL_TYPE.R_CAMPAIGN_CHAPTER_REWARD, message => message.Serialize(nChapterID));

    public static Result OnRecv_A_CAMPAIGN_CHAPTER_REWARD(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var reward = CampaignReward.Read(reader);
        // Makes the rewarded chapter the current one, so that the next line finds it. Other users
        // of the manager see this change as well.
        campaignMgr.SetCurrChapter(reward.Of);
        if (campaignMgr.GetCurrChapterBase() is not { } chapter) return result;
        ReceiveItem(reward.Id, reward.Count);
        chapter.SetIsReward(true);
        ItemReceiveBoxUI.Open([new ItemUnit(reward.Id, reward.Count)]);
        return result;
    }

    public static Result OnSend_R_CAMPAIGN_STAGE_REWARD(int nStageID) => Request(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_REWARD, message => message.Serialize(nStageID));

    public static Result OnRecv_A_CAMPAIGN_STAGE_REWARD(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var reward = CampaignReward.Read(reader);
        // This is null if no chapter has the stage. The flag and both windows are then skipped,
        // but the reward still goes through ReceiveItem.
        var stage = ChapterOf(reward.Of)?.GetStageBase(reward.Of);
        stage?.SetIsReward(true);
        // Here the reward's id is a card, not an item, so it goes to the card manager and the
        // method returns before ReceiveItem.
        if (stage?.rewardData?.rewardType == CampaignStageRewardData.RewardType.Player)
        {
            cardMgr.AddCard(reward.Id, reward.Count);
            ItemPackageOpenBoxUI.Open([new PackageContentInfo(PackageContentType.PlayerCard, reward.Id, reward.Count)], 0);
            return result;
        }
        ReceiveItem(reward.Id, reward.Count);
        // Only the Item type opens the box; a reward of another type is received without a window.
        if (stage?.rewardData?.rewardType == CampaignStageRewardData.RewardType.Item) ItemReceiveBoxUI.Open([new ItemUnit(reward.Id, reward.Count)]);
        return result;
    }

    public static Result OnSend_R_CAMPAIGN_STAGE_CLEARREWARD(int nStageID) => Request(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_CLEARREWARD, message => message.Serialize(nStageID));

    public static Result OnRecv_A_CAMPAIGN_STAGE_CLEARREWARD(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var reward = StageClearReward.Read(reader);
        var chapter = ChapterOf(reward.Stage);
        chapter?.GetStageBase(reward.Stage)?.SetIsClearReward(true);
        // Item counts are amounts to add. Gold, cash and experience below are set, so they must be
        // new totals: with 500 gold and 100 won, the answer has to say 600.
        foreach (var item in reward.Items) ReceiveItem(item.itemTID, item.itemCount);
        SetMoney(reward.Gold, reward.Cash);
        userInfo.SetExp(reward.Experience);
        chapter?.SetClearStage(reward.Cleared);
        return result;
    }

    // --- A stage

    /// <param name="playLineupIndex">The lineup place of the card that the player controls, in stages that he plays with
    /// only one.</param>
    public static Result OnSend_R_CAMPAIGN_MATCH_START(int nStageID, byte playRosterNo, byte playLineupIndex) =>
        Request(PROTOCOL_TYPE.R_CAMPAIGN_MATCH_START, message => new StageStart(nStageID, playRosterNo, playLineupIndex).Write(message));

    /// <summary>The server sends the match server's address next, in another message.</summary>
    public static Result OnRecv_A_CAMPAIGN_MATCH_START(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        // Reads the rest of the answer, which has the same layout as the request. Nothing here
        // needs its values.
        StageStart.Read(reader);
        // Reached only after the server agreed, so a refused start doesn't pause the notices.
        MissionNoticeUI.Pause();
        return result;
    }
}
