/*
 * Pays out level rewards one level at a time, with the account's rewarded_level as the record of
 * how far the player has got. Run compares the requested level with it and with the level reached
 * by experience, then gives the goods and moves the record up.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Gives the reward for a level of the account. The rewards must be taken in order.</summary>
[Serves(PROTOCOL_TYPE.R_TEAM_LEVELUP_REWARD)]
sealed class TeamLevelupReward : Request
{
    byte level;

    public override void Read(PacketRead body) => level = body.ReadByte();

    public override ResultCode Run(Call call)
    {
        long rewarded = call.Db.Value<long>("SELECT rewarded_level FROM account WHERE id = ?1", call.Account);
        if (level <= rewarded) return ResultCode.AlreadyDone;
        int reached = LevelSteps.At(Tables.Levels.All, Goods.Experience(call)).Row!.level;
        // With 4 rewarded and 6 reached, only 5 passes; 6 has to wait until 5 is taken.
        if (level != rewarded + 1 || level > reached) return ResultCode.NotOpen;

        // Indexing by level - 1 needs the table to list levels from 1 upwards without gaps.
        var rewards = Tables.Levels.All[level - 1].lstRewards;
        foreach (var reward in rewards) Goods.Give(call, reward.itemTID, reward.itemCount);
        call.Db.Run("UPDATE account SET rewarded_level = ?2 WHERE id = ?1", call.Account, level);

        Missions.Count(call, MissionType.TeamLevelUp);
        Offers.Make(call, ShopProductData.CRMType.TEAM_LEVELUP, level);

        new LevelReward(level, rewards).Write(call.Answer);
        return ResultCode.Success;
    }
}
