/*
 * Sells uniforms and puts them on rosters. Both handlers rely on the uniform table, where until is
 * a day number, or null for a uniform owned for good. Buying writes that value, and equipping
 * accepts only a row that hasn't run out.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Buys a uniform, for some days or for good. If it was bought before, the days are added to the remaining ones.</summary>
[Serves(PROTOCOL_TYPE.R_UNIFORM_BUY)]
sealed class UniformBuy : Request
{
    const int Forever = -1;

    int uniform, days;

    public override void Read(PacketRead body) => (uniform, days) = UniformOrder.Read(body);

    public override ResultCode Run(Call call)
    {
        if (Tables.Uniforms.Find(uniform)?.GetBuyDataByTime(days) is not { } offer) return ResultCode.NotValid;
        // The time of day is dropped, so terms are counted in whole days.
        double now = call.Now.Date.ToOADate();
        var owned = call.Db.Rows("SELECT until FROM uniform WHERE account = ?1 AND uniform = ?2",
            static r => r.IsDBNull(0) ? (double?)null : r.GetDouble(0), call.Account, uniform);
        // This matches one row whose until is null. No row at all gives an empty list, which goes
        // on to the payment.
        if (owned is [null]) return ResultCode.AlreadyDone;
        var money = (MoneyType)offer.costType;
        if (!Goods.Pay(call, money, offer.costValue)) return ResultCode.NotEnoughMoney;
        // An expired term counts from today. If today is 45000 and 7 days are bought, an end of
        // 45010 becomes 45017, but 44990 becomes 45007. Negative days mean for good.
        double? until = days < 0 ? null : Math.Max(now, owned is [{ } end] ? end : now) + days;
        call.Db.Run("INSERT INTO uniform VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET until = ?3", call.Account, uniform, until);
        var bought = until is { } last
            ? new UniformBought(uniform, UniformBought.ForAWhile, Goods.Now(call, money), call.Now.SecondsTo(last))
            : new UniformBought(uniform, UniformBought.ForGood, Goods.Now(call, money), Forever);
        bought.Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Changes the uniform of a roster; 0 means the club's own.</summary>
[Serves(PROTOCOL_TYPE.R_UNIFORM_EQUIP)]
sealed class UniformEquip : Request
{
    int uniform;
    byte roster;

    public override void Read(PacketRead body) => (uniform, roster) = UniformWorn.Read(body);

    public override ResultCode Run(Call call)
    {
        // The 0 is replaced by the real uniform before the checks, so the club's own one also
        // needs a row in the table, and the answer carries its real number.
        if (uniform == 0)
        {
            int club = Founding.ClubOf(call);
            uniform = Tables.Teams[Tables.OfferedClubs.All.Find(offer => offer.teamGroupTID == club)!.teamID].teamUniform;
        }
        if (call.Db.Value<long>("SELECT count(*) FROM uniform WHERE account = ?1 AND uniform = ?2 AND (until IS NULL OR until > ?3)",
            call.Account, uniform, call.Now.Date.ToOADate()) == 0)
            return ResultCode.NotOwned;
        // No updated row means the account has no such roster.
        if (call.Db.Run("UPDATE roster SET uniform = ?3 WHERE account = ?1 AND roster = ?2", call.Account, roster, uniform) == 0) return ResultCode.NotValid;
        new UniformWorn(uniform, roster).Write(call.Answer);
        return ResultCode.Success;
    }
}
