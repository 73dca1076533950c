/*
 * Loads the player's achievement progress, claims step rewards and announces steps just reached.
 * The request methods only send; the matching answer methods read the packet and write the outcome
 * into the shared achievement manager. The completion event ends no request and leaves the manager
 * as it is: it only builds notices.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Net;

// Long-term goals.
public static partial class GProtocol
{
    static AchievementManager achieveMgr => AchievementManager.Inst;

    public static Result OnSend_R_ACHIEVEMENT_LIST() => Request(PROTOCOL_TYPE.R_ACHIEVEMENT_LIST);

    /// <summary>The server can't refuse this request, so the answer has no result.</summary>
    public static Result OnRecv_A_ACHIEVEMENT_LIST(PacketRead reader)
    {
        EndRequest(reader);
        foreach (var goal in reader.ReadList(AchievementProgress.Read)) achieveMgr.UpdateAchievementBase(goal.Goal, goal.Steps, goal.Count);
        return Result.OK;
    }

    public static Result OnSend_R_ACHIEVEMENT_REWARD(int nAchievementID, byte btStep) => Request(PROTOCOL_TYPE.R_ACHIEVEMENT_REWARD, new AchievementClaim(nAchievementID, btStep).Write);

    /// <summary>Gives the player his reward. The goal continues with its next step, or is finished.</summary>
    public static Result OnRecv_A_ACHIEVEMENT_REWARD(PacketRead reader, out List<ItemBase> lstItem)
    {
        // Assigned before the answer is checked, so a refused claim gives the caller an empty
        // list, not null.
        lstItem = [];
        var result = Answer(reader);
        if (!result.isOK) return result;
        var reward = AchievementReward.Read(reader);
        if (achieveMgr.GetAchievementBase(reward.Goal) is { } goal)
        {
            // A goal on its last step keeps that step and is marked as received. Otherwise it
            // moves on by one row: at step 2 of 5 it gets the data of step 3.
            if (goal.currStep == goal.maxStep) goal.SetRecv(true);
            else goal.SetData(AchievementStepTBL.GetData(reward.Goal, goal.currStep + 1));
        }
        lstItem.Add(new ItemBase(new ItemUnit(reward.Item, reward.Count)));
        ReceiveItem(reward.Item, reward.Count);
        return result;
    }

    /// <summary>Shows a notice for each step that the player has just reached.</summary>
    public static Result OnRecv_E_ACHIEVEMENT_COMPLETE(PacketRead reader)
    {
        var notices = new List<MissionNoticeInfo>();
        foreach (var (goal, before, count) in reader.ReadList(AchievementProgress.Read))
        {
            Log.Info($"Achievement Complete : {goal}, {before}, {count}");
            // The second number is the step before this one, so the row looked up is the next:
            // with 2, the row of step 3 must exist and its needCount be no more than count.
            if (AchievementStepTBL.GetData(goal, before + 1) is { } row && count >= row.needCount)
                notices.Add(new MissionNoticeInfo(goal, row.needCount, row.needCount, row.step, NoticeType.Achievement));
        }
        if (notices.Count > 0) MissionNoticeUI.Open(notices);
        return Result.OK;
    }
}
