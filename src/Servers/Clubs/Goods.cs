using Ballclub.Development;
using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>What goes into an account and out of it. Each operation is part of the request that asks for it.</summary>
static class Goods
{
    /// <summary>More of anything doesn't fit into a message. Who is there already gets nothing on top.</summary>
    const int Most = int.MaxValue;

    /// <summary>Money and experience are items too, but nobody keeps them in a bag.</summary>
    public static void Give(Call call, int item, int count)
    {
        if (count < 1) return;
        var kind = Tables.Items[item];
        switch ((ItemEffectType)kind.itemEffectType)
        {
            case ItemEffectType.Gold: Earn(call, MoneyType.Gold, count); break;
            case ItemEffectType.Cash: Earn(call, MoneyType.Cash, count); break;
            case ItemEffectType.AccountExp: GainExperience(call, count); break;
            default:
                call.Db.Run("INSERT INTO item VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET count = min(count + ?3, ?4)", call.Account, item, count, Most);
                call.Notify(NoticeOf(item), item);
                break;
        }
    }

    /// <summary>False, and nothing taken, when there aren't enough. What somebody uses isn't new to him, so its mark goes.</summary>
    public static bool Take(Call call, int item, int count)
    {
        switch ((ItemEffectType)Tables.Items[item].itemEffectType)
        {
            case ItemEffectType.Gold: return Pay(call, MoneyType.Gold, count);
            case ItemEffectType.Cash: return Pay(call, MoneyType.Cash, count);
        }
        if (call.Db.Run("DELETE FROM item WHERE account = ?1 AND item = ?2 AND count = ?3", call.Account, item, count) == 0
            && call.Db.Run("UPDATE item SET count = count - ?3 WHERE account = ?1 AND item = ?2 AND count > ?3", call.Account, item, count) == 0) return false;
        call.Forget(NoticeOf(item), item);
        return true;
    }

    /// <summary>How many of an item there are.</summary>
    public static int Held(Call call, int item) => Number(call.Db.Value<long>("SELECT count FROM item WHERE account = ?1 AND item = ?2", call.Account, item));

    static NType NoticeOf(int item) => NType.nINVEN_1 + Tables.Items[item].itemCategory - 1;

    /// <summary>Copies of a card; somebody new knows his first skill.</summary>
    public static void GiveCard(Call call, int card, int copies)
    {
        Missions.Count(call, MissionType.NormalPlayerGet + Tables.Players[card].cardKind - (int)CardKindType.Normal, copies);
        if (call.Db.Run("UPDATE card SET copies = min(copies + ?3, ?4) WHERE account = ?1 AND card = ?2", call.Account, card, copies, Most) == 1) return;
        if (FreeCards(call) < 1) throw new RefusedException(ResultCode.Full);
        call.Db.Run("INSERT INTO card (account, card, copies, obtained) VALUES (?1, ?2, ?3, ?4)", call.Account, card, copies, call.Now.Date.ToOADate());
        call.Notify(NType.nPLAYER_NEW, card);
    }

    /// <summary>The cards that an account has and the tables still know.</summary>
    public static HashSet<int> Cards(Call call) =>
        [.. call.Db.Rows("SELECT card FROM card WHERE account = ?1", static r => r.GetInt32(0), call.Account)
            .Where(static card => Tables.Players.Find(card) != null)];

    /// <summary>So many cards that the player doesn't have yet find room.</summary>
    public static int FreeCards(Call call) => Capacity(call, GameCommonType.PlayerInven_Default, TeamUpgradeType.PlayerInvenSlotCount) - Cards(call).Count;

    /// <summary>So many pieces of equipment find room.</summary>
    public static int FreeStuff(Call call) =>
        Capacity(call, GameCommonType.PlayerStuffInven_Default, TeamUpgradeType.StuffInvenCount)
        - (int)call.Db.Value<long>("SELECT count(*) FROM stuff WHERE account = ?1", call.Account);

    /// <summary>
    /// What every account has room for, and what its upgrades add. The tables keep it within the 255 that a message can
    /// list: one more, and the account couldn't be signed in any longer.
    /// </summary>
    static int Capacity(Call call, GameCommonType basis, TeamUpgradeType upgrade) => Tables.Common(basis) + Upgraded(call, upgrade);

    /// <summary>What the finished upgrades of a type come to.</summary>
    public static int Upgraded(Call call, TeamUpgradeType type)
    {
        int sum = 0;
        foreach (int id in call.Db.Rows("SELECT upgrade FROM upgrade WHERE account = ?1 AND ready IS NULL", static r => r.GetInt32(0), call.Account))
            if (Tables.Upgrades.Find(id) is { } upgrade && upgrade.type == (int)type) sum += upgrade.value;
        return sum;
    }

    /// <summary>With the percent that finished upgrades of a type add to it.</summary>
    public static int Raised(Call call, int amount, TeamUpgradeType type) => amount + amount * Upgraded(call, type) / 100;

    public static void Earn(Call call, MoneyType money, int amount)
    {
        call.Db.Run(money == MoneyType.Cash
            ? "UPDATE account SET cash = min(cash + ?2, ?3) WHERE id = ?1"
            : "UPDATE account SET gold = min(gold + ?2, ?3) WHERE id = ?1", call.Account, amount, Most);
        Missions.Count(call, money == MoneyType.Cash ? MissionType.CashGet : MissionType.GoldGet, amount);
    }

    /// <summary>Experience of the club itself.</summary>
    public static void GainExperience(Call call, int experience) =>
        call.Db.Run("UPDATE account SET experience = min(experience + ?2, ?3) WHERE id = ?1", call.Account, experience, Most);

    /// <summary>False, and nothing taken, when there isn't enough.</summary>
    public static bool Pay(Call call, MoneyType money, int amount)
    {
        bool isPaid = money switch
        {
            MoneyType.Gold => call.Db.Run("UPDATE account SET gold = gold - ?2 WHERE id = ?1 AND gold >= ?2", call.Account, amount) == 1,
            MoneyType.Cash => call.Db.Run("UPDATE account SET cash = cash - ?2 WHERE id = ?1 AND cash >= ?2", call.Account, amount) == 1,
            _ => false,
        };
        if (isPaid) Missions.Count(call, money == MoneyType.Cash ? MissionType.CashUse : MissionType.GoldUse, amount);
        return isPaid;
    }

    /// <summary>One kind of money with its new total, as answers tell it.</summary>
    public static MoneyNow Now(Call call, MoneyType money) => new(money, money == MoneyType.Cash ? Cash(call) : Gold(call));

    /// <summary>For a message. Accounts from before there was a limit may hold more.</summary>
    public static int Number(long amount) => (int)Math.Min(amount, Most);

    public static int Gold(Call call) => Number(call.Db.Value<long>("SELECT gold FROM account WHERE id = ?1", call.Account));
    public static int Cash(Call call) => Number(call.Db.Value<long>("SELECT cash FROM account WHERE id = ?1", call.Account));
    public static int Experience(Call call) => Number(call.Db.Value<long>("SELECT experience FROM account WHERE id = ?1", call.Account));
}
