using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Gives the reward for a finished step of the tutorial, and begins the next step.</summary>
[Serves(PROTOCOL_TYPE.R_TUTORIAL_NEXT)]
sealed class TutorialNext : Request
{
    int step;

    public override void Read(PacketRead body) => step = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        if (step != call.Db.Value<long>("SELECT tutorial FROM account WHERE id = ?1", call.Account)) return ResultCode.AlreadyDone;
        if (Tables.TutorialSteps.Find(step) is not { } row) return ResultCode.AlreadyDone;
        var kind = (UseItemResult.Type)row.addRewardType;
        if (kind == UseItemResult.Type.Item) Goods.Give(call, row.rewardID, row.rewardCount);
        else if (kind == UseItemResult.Type.Player) Goods.GiveCard(call, row.rewardID, row.rewardCount);

        int next = After(step);
        call.Db.Run("UPDATE account SET tutorial = ?2 WHERE id = ?1", call.Account, next);
        new TutorialDone(next, kind, row.rewardID, row.rewardCount, Goods.Experience(call), Goods.Gold(call), Goods.Cash(call)).Write(call.Answer);
        return ResultCode.Success;
    }

    /// <summary>
    /// Returns the next step. Two steps take place inside the match of the step before them, so they are skipped here. After the
    /// last step, the number has no row.
    /// </summary>
    static int After(int step) => step is 43 or 47 ? step + 2 : step + 1;
}

/// <summary>Ends the tutorial at once. The player doesn't get the rewards of the remaining steps.</summary>
[Serves(PROTOCOL_TYPE.R_TUTORIAL_SKIP)]
sealed class TutorialSkip : Request
{
    public override ResultCode Run(Call call)
    {
        int end = Tables.TutorialSteps.All[^1].tutorialIdx + 1;
        call.Db.Run("UPDATE account SET tutorial = ?2 WHERE id = ?1", call.Account, end);
        call.Answer.Serialize(end);
        return ResultCode.Success;
    }
}
