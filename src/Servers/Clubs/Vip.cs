using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>VIP levels, which open products and give a reward each week.</summary>
static class Vip
{
    public static int Points(Call call) => (int)call.Db.Value<long>("SELECT vip_points FROM account WHERE id = ?1", call.Account);

    static VIPLevelData LevelOf(Call call) => LevelSteps.At(Tables.VipLevels.All, Points(call)).Row!;

    public static int Level(Call call) => LevelOf(call).level;

    public static void AddPoints(Call call, int points) => call.Db.Run("UPDATE account SET vip_points = vip_points + ?2 WHERE id = ?1", call.Account, points);

    /// <summary>Returns the seconds until the next reward; 0 if it can be taken now.</summary>
    public static int SecondsToReward(Call call) =>
        call.Db.Value<long>("SELECT vip_rewarded FROM account WHERE id = ?1", call.Account) < Days.Week(call.Today) ? 0 : Days.SecondsToNextWeek(call);

    /// <summary>Gives the player the weekly reward of his level.</summary>
    public static VIPLevelData Reward(Call call)
    {
        int week = Days.Week(call.Today);
        if (call.Db.Run("UPDATE account SET vip_rewarded = ?2 WHERE id = ?1 AND vip_rewarded < ?2", call.Account, week) == 0) throw new RefusedException(ResultCode.AlreadyDone);
        var level = LevelOf(call);
        Goods.Give(call, level.rewardItemID, level.rewardItemCount);
        call.NotifyCount(NType.nVIP_REWARD, 1, SecondsToReward(call));
        return level;
    }
}
