using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// Long-term goals. The player's actions are counted by type and not by goal, so a goal that is added later includes everything
/// that he did before. Requests must call <see cref="Missions"/>, which passes the counts on to this class.
/// </summary>
static class Achievements
{
    public static int Done(Call call, MissionType what) => (int)call.Db.Value<long>("SELECT count FROM tally WHERE account = ?1 AND what = ?2", call.Account, (int)what);

    static int Claimed(Call call, int goal) => (int)call.Db.Value<long>("SELECT steps FROM achievement WHERE account = ?1 AND goal = ?2", call.Account, goal);

    public static void Count(Call call, MissionType what, int times)
    {
        int before = Done(call, what);
        long after = what switch
        {
            // For these types, the level that was reached counts, not how often something was done. So winning the
            // same stage again doesn't help.
            MissionType.TeamLevelUp => LevelSteps.At(Tables.Levels.All, Goods.Experience(call)).Row?.level ?? 1,
            MissionType.TeamRatingUp => ClubRating.Of(call),
            MissionType.CampaignStageClear => call.Db.Value<long>("SELECT count(*) FROM stage WHERE account = ?1", call.Account),
            _ => (long)before + times,
        };
        if (after <= before) return;
        int count = (int)Math.Min(after, int.MaxValue);
        call.Db.Run("INSERT OR REPLACE INTO tally VALUES (?1, ?2, ?3)", call.Account, (int)what, count);
        bool isAny = false;
        foreach (var goal in Tables.Achievements.All)
        {
            if (goal.type != (int)what || Steps(goal.groupTID).FindLast(step => step.needCount > before && step.needCount <= count) is not { } reached) continue;
            call.Achieve(new AchievementProgress(goal.groupTID, (byte)(reached.step - 1), count));
            isAny = true;
        }
        if (isAny) call.NotifyCount(NType.nACHIEVEMENT, Waiting(call));
    }

    static List<AchievementStepData> Steps(int goal) => Tables.AchievementSteps.All.FindAll(step => step.groupID == goal);

    public static List<AchievementProgress> All(Call call)
    {
        // The rating changes with every card and every level, but these changes aren't reported one by one. So it is updated here.
        Count(call, MissionType.TeamRatingUp, 0);
        return Tables.Achievements.All.ConvertAll(goal => new AchievementProgress(goal.groupTID, (byte)Claimed(call, goal.groupTID), Done(call, (MissionType)goal.type)));
    }

    /// <summary>Returns how many goals have a reward that the player can take now.</summary>
    public static int Waiting(Call call) => Tables.Achievements.All.Count(goal =>
    {
        int next = Claimed(call, goal.groupTID) + 1;
        return Steps(goal.groupTID).Find(step => step.step == next) is { } row && Done(call, (MissionType)goal.type) >= row.needCount;
    });

    /// <summary>Gives the player the reward of a step. The rewards must be taken in order.</summary>
    public static AchievementReward Reward(Call call, int goal, byte step)
    {
        if (Tables.Achievements.Find(goal) is not { } about || Steps(goal).Find(row => row.step == step) is not { } row) throw new RefusedException(ResultCode.NotValid);
        int claimed = Claimed(call, goal);
        if (step <= claimed) throw new RefusedException(ResultCode.AlreadyDone);
        if (step > claimed + 1 || Done(call, (MissionType)about.type) < row.needCount) throw new RefusedException(ResultCode.NotOpen);
        call.Db.Run("INSERT OR REPLACE INTO achievement VALUES (?1, ?2, ?3)", call.Account, goal, step);
        Goods.Give(call, row.rewardItemID, row.rewardItemCount);
        call.NotifyCount(NType.nACHIEVEMENT, Waiting(call));
        return new AchievementReward(goal, step, row.rewardItemID, row.rewardItemCount);
    }
}
