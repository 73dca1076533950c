using Ballclub.Development;
using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>Everything that an account gets or pays. Each operation is part of the request that needs it.</summary>
static class Goods
{
    /// <summary>The most that a field in a message can hold. An account that has this many gets nothing more.</summary>
    const int Most = int.MaxValue;

    /// <summary>Gives an item to the player. Money and experience are items too, but they are added to the account's totals.</summary>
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

    /// <summary>
    /// Takes items away. Returns false and takes nothing if there aren't enough. Also removes the mark for a new item, as
    /// the player obviously knows it.
    /// </summary>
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

    /// <summary>Returns how many of an item the player has.</summary>
    public static int Held(Call call, int item) => Number(call.Db.Value<long>("SELECT count FROM item WHERE account = ?1 AND item = ?2", call.Account, item));

    static NType NoticeOf(int item) => NType.nINVEN_1 + Tables.Items[item].itemCategory - 1;

    /// <summary>Gives copies of a card to the player. A new card starts with its first skill.</summary>
    public static void GiveCard(Call call, int card, int copies)
    {
        Missions.Count(call, MissionType.NormalPlayerGet + Tables.Players[card].cardKind - (int)CardKindType.Normal, copies);
        if (call.Db.Run("UPDATE card SET copies = min(copies + ?3, ?4) WHERE account = ?1 AND card = ?2", call.Account, card, copies, Most) == 1) return;
        if (FreeCards(call) < 1) throw new RefusedException(ResultCode.Full);
        call.Db.Run("INSERT INTO card (account, card, copies, obtained) VALUES (?1, ?2, ?3, ?4)", call.Account, card, copies, call.Now.Date.ToOADate());
        call.Notify(NType.nPLAYER_NEW, card);
    }

    /// <summary>Returns the account's cards, without those that are no longer in the tables.</summary>
    public static HashSet<int> Cards(Call call) =>
        [.. call.Db.Rows("SELECT card FROM card WHERE account = ?1", static r => r.GetInt32(0), call.Account)
            .Where(static card => Tables.Players.Find(card) != null)];

    /// <summary>Returns how many new cards the account has room for.</summary>
    public static int FreeCards(Call call) => Capacity(call, GameCommonType.PlayerInven_Default, TeamUpgradeType.PlayerInvenSlotCount) - Cards(call).Count;

    /// <summary>Returns how many pieces of equipment the account has room for.</summary>
    public static int FreeStuff(Call call) =>
        Capacity(call, GameCommonType.PlayerStuffInven_Default, TeamUpgradeType.StuffInvenCount)
        - (int)call.Db.Value<long>("SELECT count(*) FROM stuff WHERE account = ?1", call.Account);

    /// <summary>
    /// Returns the usual capacity plus what upgrades add. The tables limit it to 255, the most entries that a message can have.
    /// With more, the player couldn't sign in.
    /// </summary>
    static int Capacity(Call call, GameCommonType basis, TeamUpgradeType upgrade) => Tables.Common(basis) + Upgraded(call, upgrade);

    /// <summary>Returns the total of all complete upgrades of a type.</summary>
    public static int Upgraded(Call call, TeamUpgradeType type)
    {
        int sum = 0;
        foreach (int id in call.Db.Rows("SELECT upgrade FROM upgrade WHERE account = ?1 AND ready IS NULL", static r => r.GetInt32(0), call.Account))
            if (Tables.Upgrades.Find(id) is { } upgrade && upgrade.type == (int)type) sum += upgrade.value;
        return sum;
    }

    /// <summary>Returns an amount with the percentage that complete upgrades of a type add.</summary>
    public static int Raised(Call call, int amount, TeamUpgradeType type) => amount + amount * Upgraded(call, type) / 100;

    public static void Earn(Call call, MoneyType money, int amount)
    {
        call.Db.Run(money == MoneyType.Cash
            ? "UPDATE account SET cash = min(cash + ?2, ?3) WHERE id = ?1"
            : "UPDATE account SET gold = min(gold + ?2, ?3) WHERE id = ?1", call.Account, amount, Most);
        Missions.Count(call, money == MoneyType.Cash ? MissionType.CashGet : MissionType.GoldGet, amount);
    }

    /// <summary>Gives experience to the club itself, not to a card.</summary>
    public static void GainExperience(Call call, int experience) =>
        call.Db.Run("UPDATE account SET experience = min(experience + ?2, ?3) WHERE id = ?1", call.Account, experience, Most);

    /// <summary>Takes money away. Returns false and takes nothing if there isn't enough.</summary>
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

    /// <summary>Returns the account's total of one kind of money, for an answer.</summary>
    public static MoneyNow Now(Call call, MoneyType money) => new(money, money == MoneyType.Cash ? Cash(call) : Gold(call));

    /// <summary>Limits a number to what a message can hold. Old accounts may have more.</summary>
    public static int Number(long amount) => (int)Math.Min(amount, Most);

    public static int Gold(Call call) => Number(call.Db.Value<long>("SELECT gold FROM account WHERE id = ?1", call.Account));
    public static int Cash(Call call) => Number(call.Db.Value<long>("SELECT cash FROM account WHERE id = ?1", call.Account));
    public static int Experience(Call call) => Number(call.Db.Value<long>("SELECT experience FROM account WHERE id = ?1", call.Account));
}
