using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Begins an upgrade of the team; paid with the dearer kind of money it has its time behind it at once.</summary>
[Serves(PROTOCOL_TYPE.R_TEAM_UPGRADE_NEW)]
sealed class TeamUpgradeNew : Request
{
    int upgrade;
    byte money;

    public override void Read(PacketRead body) => (upgrade, money) = (body.ReadInt32(), body.ReadByte());

    public override ResultCode Run(Call call)
    {
        if (Tables.Upgrades.Find(upgrade) is not { } row || money != row.upgradeCostType && money != row.ImmediateCostType) return ResultCode.NotValid;
        if (call.Db.Value<long>("SELECT count(*) FROM upgrade WHERE account = ?1 AND upgrade = ?2", call.Account, upgrade) > 0) return ResultCode.AlreadyDone;
        if (row.prevUID > 0 && call.Db.Value<long>("SELECT count(*) FROM upgrade WHERE account = ?1 AND upgrade = ?2 AND ready IS NULL", call.Account, row.prevUID) == 0) return ResultCode.NotOpen;
        bool atOnce = money == row.ImmediateCostType;
        double now = call.Now.Date.ToOADate();
        if (!atOnce && call.Db.Value<long>("SELECT count(*) FROM upgrade WHERE account = ?1 AND ready > ?2", call.Account, now) > 0) return ResultCode.TooEarly;
        int reduction = Development.Reduction(call), seconds = atOnce ? 0 : row.RemainTimeAfter(reduction);
        if (!Goods.Pay(call, (MoneyType)money, atOnce ? row.CompleteCostAfter(reduction) : row.upgradeCostValue)) return ResultCode.NotEnoughMoney;
        call.Db.Run("INSERT INTO upgrade VALUES (?1, ?2, ?3)", call.Account, upgrade, now + seconds / 86400.0);
        call.Answer.Serialize(upgrade);
        Goods.WriteMoney(call, (MoneyType)money);
        call.Answer.Serialize(seconds);
        return ResultCode.Success;
    }
}

/// <summary>Buys off the time that an upgrade still needs: so much for each begun minute.</summary>
[Serves(PROTOCOL_TYPE.R_TEAM_UPGRADE_FAST_PRODUCT)]
sealed class TeamUpgradeFastProduct : Request
{
    int upgrade, item, count;

    public override void Read(PacketRead body) => (upgrade, item, count) = (body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public override ResultCode Run(Call call)
    {
        if (item != 0 || count != 0 || Tables.Upgrades.Find(upgrade) is not { } row) return ResultCode.NotValid;
        if (Development.ReadyAt(call, upgrade) is not { } ready) return ResultCode.AlreadyDone;
        int minutes = (call.Now.SecondsTo(ready) + 59) / 60;
        if (!Goods.Pay(call, (MoneyType)row.ImmediateCostType, minutes * Tables.Common(GameCommonType.BasicAccelProgressValue))) return ResultCode.NotEnoughMoney;
        call.Db.Run("UPDATE upgrade SET ready = ?3 WHERE account = ?1 AND upgrade = ?2", call.Account, upgrade, call.Now.Date.ToOADate());
        call.Answer.Serialize(upgrade);
        call.Answer.Serialize(0);
        call.Answer.Serialize(0);
        Goods.WriteMoney(call, (MoneyType)row.ImmediateCostType);
        call.Answer.Serialize(0);
        return ResultCode.Success;
    }
}

/// <summary>Completes an upgrade whose time is over: from now on it counts.</summary>
[Serves(PROTOCOL_TYPE.R_TEAM_UPGRADE_UPDATE)]
sealed class TeamUpgradeUpdate : Request
{
    int upgrade;

    public override void Read(PacketRead body) => upgrade = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        if (Development.ReadyAt(call, upgrade) is not { } ready) return ResultCode.AlreadyDone;
        if (call.Now.SecondsTo(ready) > 0) return ResultCode.TooEarly;
        call.Db.Run("UPDATE upgrade SET ready = NULL WHERE account = ?1 AND upgrade = ?2", call.Account, upgrade);
        Development.Apply(call, Tables.Upgrades[upgrade]);
        Missions.Count(call, MissionType.TeamUpgradeDevelop);
        call.Answer.Serialize(upgrade);
        call.Answer.Serialize((byte)0);
        call.Answer.Serialize(0);
        return ResultCode.Success;
    }
}
