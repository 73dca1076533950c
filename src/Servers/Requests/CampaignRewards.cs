/*
 * Pays out the rewards of the campaign: for a chapter, for the extra of a stage, and for a stage's
 * first win. Each request reads only an id and looks up the contents in the tables, so the client
 * can't choose what it gets. The first two claim their reward by changing a rewarded column from 0
 * to 1, while the third leaves its checks to Stages.ClearReward.
 */
using Ballclub.Campaign;
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Gives the reward of a chapter when enough of its stages are cleared.</summary>
[Serves(PROTOCOL_TYPE.R_CAMPAIGN_CHAPTER_REWARD)]
sealed class CampaignChapterReward : Request
{
    int id;

    public override void Read(PacketRead body) => id = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        if (Tables.Chapters.Find(id) is not { } chapter) return ResultCode.NotValid;
        if (!Stages.IsEntered(call, id) || Stages.Cleared(call, id) < chapter.completeCount) return ResultCode.NotOpen;
        // Checks and claims in one step: the first request changes a row, a repeated one changes
        // none and is refused before anything is given.
        int taken = call.Db.Run("UPDATE chapter SET rewarded = 1 WHERE account = ?1 AND chapter = ?2 AND rewarded = 0", call.Account, id);
        if (taken == 0) return ResultCode.AlreadyDone;
        call.Forget(NType.nCAMPAIGN_CHAPTER, id);
        Goods.Give(call, chapter.rewardItemID, chapter.rewardItemCount);
        new CampaignReward(id, chapter.rewardItemID, chapter.rewardItemCount).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Gives the extra reward of a stage that was won: an item or a card.</summary>
[Serves(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_REWARD)]
sealed class CampaignStageReward : Request
{
    int id;

    public override void Read(PacketRead body) => id = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        if (Tables.StageRewards.Find(id) is not { } row || row.addRewardItem is not { isValid: true } extra) return ResultCode.NotValid;
        if (Stages.Find(call, id) == null) return ResultCode.NotOpen;
        int taken = call.Db.Run("UPDATE stage SET rewarded = 1 WHERE account = ?1 AND stage = ?2 AND rewarded = 0", call.Account, id);
        if (taken == 0) return ResultCode.AlreadyDone;
        Stages.Mark(call, id);
        // For a Player reward, itemTID is the number of a card and not of an item, so it can't go
        // through Goods.Give.
        if (row.rewardType == CampaignStageRewardData.RewardType.Player) Goods.GiveCard(call, extra.itemTID, extra.itemCount);
        else Goods.Give(call, extra.itemTID, extra.itemCount);
        new CampaignReward(id, extra.itemTID, extra.itemCount).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Gives the reward for winning a stage for the first time. This also opens the next stage.</summary>
[Serves(PROTOCOL_TYPE.R_CAMPAIGN_STAGE_CLEARREWARD)]
sealed class CampaignStageClearReward : Request
{
    int id;

    public override void Read(PacketRead body) => id = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        if (Tables.Stages.Find(id) is not { } stage) return ResultCode.NotValid;
        if (Stages.ClearReward(call, stage) is var code and not ResultCode.Success) return code;
        // The balances and the number of cleared stages are read after ClearReward, so the client
        // gets the totals that include this reward.
        new StageClearReward(id, Tables.StageRewards[id].lstRewardItems, Goods.Gold(call), Goods.Cash(call), Goods.Experience(call), Stages.Cleared(call, stage.chapterID)).Write(call.Answer);
        return ResultCode.Success;
    }
}
