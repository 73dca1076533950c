using Ballclub.Development;
using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// Things that a club develops. Only one of each kind is developed at a time, and some need another one first. One kind of money
/// starts a development; the other kind finishes it at once.
/// </summary>
/// <param name="table">
/// The database table with the developments, and the name of its column with their numbers. A row without a date is complete.
/// </param>
/// <param name="notice">The notice with the number of developments that the player can complete.</param>
abstract class Developments(string table, NType notice)
{
    public static readonly TeamUpgrades Upgrades = new();
    public static readonly TeamBuffs Buffs = new();

    /// <param name="Before">What must be complete first, or 0.</param>
    protected readonly record struct Terms(int Before, MoneyType Money, int Price, int Seconds, MoneyType FastMoney, int FastPrice);

    /// <summary>Returns what this club needs for a development. Refuses what it can't develop.</summary>
    protected abstract Terms TermsOf(Call call, int id);

    /// <summary>Returns the duration in seconds without any reduction; 0 for something that is no longer in the tables.</summary>
    protected abstract int LongestOf(int id);

    /// <summary>Called when a development has been completed and takes effect.</summary>
    protected abstract void OnComplete(Call call, int id);

    public Begun Begin(Call call, Begin begin)
    {
        var terms = TermsOf(call, begin.Id);
        if (begin.Money != terms.Money && begin.Money != terms.FastMoney) throw new RefusedException(ResultCode.NotValid);
        bool isBegun = call.Db.Value<long>($"SELECT count(*) FROM {table} WHERE account = ?1 AND {table} = ?2", call.Account, begin.Id) > 0;
        if (isBegun) throw new RefusedException(ResultCode.AlreadyDone);
        if (terms.Before > 0 && !IsComplete(call, terms.Before)) throw new RefusedException(ResultCode.NotOpen);
        double now = call.Now.Date.ToOADate();
        bool isFast = begin.Money == terms.FastMoney;
        bool isBusy = call.Db.Value<long>($"SELECT count(*) FROM {table} WHERE account = ?1 AND ready > ?2", call.Account, now) > 0;
        if (!isFast && isBusy) throw new RefusedException(ResultCode.TooEarly);
        if (!Goods.Pay(call, begin.Money, isFast ? terms.FastPrice : terms.Price)) throw new RefusedException(ResultCode.NotEnoughMoney);
        int seconds = isFast ? 0 : terms.Seconds;
        call.Db.Run($"INSERT INTO {table} VALUES (?1, ?2, ?3)", call.Account, begin.Id, now + seconds / 86400.0);
        Tell(call);
        return new(begin.Id, Goods.Now(call, begin.Money), seconds);
    }

    public Hurried Hurry(Call call, Hurry hurry)
    {
        int left = call.Now.SecondsTo(ReadyAt(call, hurry.Id)), perMinute = Tables.Common(GameCommonType.BasicAccelProgressValue), used = 0;
        var terms = TermsOf(call, hurry.Id);
        var money = hurry.Item == 0 ? terms.FastMoney : MoneyType.Cash;
        // The time ran out just before the player pressed the button, so it costs nothing.
        if (left == 0) return new(hurry.Id, hurry.Item, 0, Goods.Now(call, money), 0);
        if (hurry.Item == 0)
        {
            if (!Goods.Pay(call, money, Hurrying.FinishPrice(left, perMinute))) throw new RefusedException(ResultCode.NotEnoughMoney);
            left = 0;
        }
        else
        {
            if (hurry.Count < 1 || Tables.Items.Find(hurry.Item) is not { itemEffectType: (int)ItemEffectType.AccelItem, itemEffectValue: > 0 and var seconds })
                throw new RefusedException(ResultCode.NotValid);
            // Time has passed since the player chose. Items that would no longer save any time aren't used up.
            int count = Math.Min(hurry.Count, Hurrying.MostItems(left, seconds));
            used = Math.Min(count, Goods.Held(call, hurry.Item));
            if (used > 0) Goods.Take(call, hurry.Item, used);
            if (!Goods.Pay(call, money, Hurrying.MissingPrice(seconds, count - used, perMinute))) throw new RefusedException(ResultCode.NotEnoughMoney);
            Missions.Count(call, MissionType.ItemUseAccel, used);
            left = (int)Math.Max(0, left - (long)seconds * count);
        }
        call.Db.Run($"UPDATE {table} SET ready = ?3 WHERE account = ?1 AND {table} = ?2", call.Account, hurry.Id, call.Now.Date.ToOADate() + left / 86400.0);
        Tell(call);
        return new(hurry.Id, hurry.Item, used, Goods.Now(call, money), left);
    }

    /// <summary>Completes a development. Refuses the request if its time isn't over.</summary>
    public Standing Complete(Call call, int id)
    {
        if (call.Now.SecondsTo(ReadyAt(call, id)) > 0) throw new RefusedException(ResultCode.TooEarly);
        call.Db.Run($"UPDATE {table} SET ready = NULL WHERE account = ?1 AND {table} = ?2", call.Account, id);
        OnComplete(call, id);
        Tell(call);
        return new(id, Standing.Complete, 0);
    }

    /// <summary>Corrects a development that was started while the clock was ahead. Otherwise it would take longer than it should.</summary>
    public void SetRight(Call call)
    {
        double now = call.Now.Date.ToOADate();
        foreach (int id in call.Db.Rows($"SELECT {table} FROM {table} WHERE account = ?1 AND ready > ?2", static r => r.GetInt32(0), call.Account, now))
            call.Db.Run($"UPDATE {table} SET ready = min(ready, ?3) WHERE account = ?1 AND {table} = ?2", call.Account, id, now + LongestOf(id) / 86400.0);
    }

    /// <summary>
    /// Returns how many developments the player can complete. If there are none, returns when the next one will be ready, so that
    /// the client can show its mark by itself.
    /// </summary>
    public (NType Type, int Count, int Seconds) Waiting(Call call)
    {
        var left = call.Db.Rows($"SELECT ready FROM {table} WHERE account = ?1 AND ready IS NOT NULL ORDER BY ready", r => call.Now.SecondsTo(r.GetDouble(0)), call.Account);
        int ready = left.Count(static seconds => seconds == 0);
        return ready > 0 || left.Count == 0 ? (notice, ready, 0) : (notice, 1, left[0]);
    }

    void Tell(Call call)
    {
        var (type, count, seconds) = Waiting(call);
        call.NotifyCount(type, count, seconds);
    }

    public bool IsComplete(Call call, int id) => call.Db.Value<long>($"SELECT count(*) FROM {table} WHERE account = ?1 AND {table} = ?2 AND ready IS NULL", call.Account, id) > 0;

    /// <summary>Returns when a development ends. Refuses the request if there is no such development.</summary>
    double ReadyAt(Call call, int id) =>
        call.Db.Rows($"SELECT ready FROM {table} WHERE account = ?1 AND {table} = ?2", static r => r.IsDBNull(0) ? (double?)null : r.GetDouble(0), call.Account, id) is [var ready]
            ? ready ?? throw new RefusedException(ResultCode.AlreadyDone) : throw new RefusedException(ResultCode.NotOwned);
}

sealed class TeamUpgrades() : Developments("upgrade", NType.nTEAM_UPGRADE)
{
    protected override Terms TermsOf(Call call, int id)
    {
        if (Tables.Upgrades.Find(id) is not { } row) throw new RefusedException(ResultCode.NotValid);
        int reduction = Goods.Upgraded(call, TeamUpgradeType.TeamEffectTimeReduction);
        return new(row.prevUID, (MoneyType)row.upgradeCostType, row.upgradeCostValue, row.RemainTimeAfter(reduction), (MoneyType)row.ImmediateCostType, row.CompleteCostAfter(reduction));
    }

    protected override int LongestOf(int id) => Tables.Upgrades.Find(id)?.upgradeTime ?? 0;

    /// <summary>Opens new places. They must be opened in the same order as in the client.</summary>
    protected override void OnComplete(Call call, int id)
    {
        var row = Tables.Upgrades[id];
        switch ((TeamUpgradeType)row.type)
        {
            case TeamUpgradeType.SubBatterSlotCount: OpenPlaces(call, 0, LineupRules.FirstPitcher, row.value); break;
            case TeamUpgradeType.SubPitcherSlotCount: OpenPlaces(call, LineupRules.FirstPitcher, LineupRules.Slots, row.value); break;
            case TeamUpgradeType.VersusPlayCount: call.Db.Run("UPDATE ranked SET tickets = tickets + ?2 WHERE account = ?1", call.Account, row.value); break;
            case TeamUpgradeType.TeamBuffSlotCount:
                for (int i = 0; i < row.value; i++)
                    call.Db.Run("""
                        UPDATE roster SET
                            buff3 = CASE WHEN buff3 < 0 THEN 0 ELSE buff3 END,
                            buff4 = CASE WHEN buff3 >= 0 AND buff4 < 0 THEN 0 ELSE buff4 END
                        WHERE account = ?1
                        """, call.Account);
                break;
        }
        Missions.Count(call, MissionType.TeamUpgradeDevelop);
    }

    static void OpenPlaces(Call call, int from, int to, int count)
    {
        for (int roster = 0; roster < LineupRules.Rosters; roster++)
            call.Db.Run("""
                UPDATE lineup SET card = 0 WHERE account = ?1 AND roster = ?2 AND slot IN
                    (SELECT slot FROM lineup WHERE account = ?1 AND roster = ?2 AND card < 0 AND slot >= ?3 AND slot < ?4 ORDER BY slot LIMIT ?5)
                """, call.Account, roster, from, to, count);
    }
}

/// <summary>The buffs of clubs whose trees the account has opened, and the buffs in its rosters.</summary>
sealed class TeamBuffs() : Developments("buff", NType.nTEAM_BUFF)
{
    protected override Terms TermsOf(Call call, int id)
    {
        if (Tables.Buffs.Find(id) is not { } row) throw new RefusedException(ResultCode.NotValid);
        if (!HasDeck(call, row.teamGroupTID) || Tables.BuffPanels.Find((row.teamGroupTID, row.cardKind))?.IsOpen(kind => Finished(call, row.teamGroupTID, kind)) != true)
            throw new RefusedException(ResultCode.NotOpen);
        int reduction = Goods.Upgraded(call, TeamUpgradeType.TeamBuffTimeReduction);
        return new(row.prevBuffTID, (MoneyType)row.upgradeCostType, row.upgradeCostValue, row.RemainTimeAfter(reduction), (MoneyType)row.completeCostType, row.CompleteCostAfter(reduction));
    }

    protected override int LongestOf(int id) => Tables.Buffs.Find(id)?.upgradeRemainTime ?? 0;

    protected override void OnComplete(Call call, int id) => Missions.Count(call, MissionType.TeamBuffDevelop);

    /// <summary>Returns the number of complete buffs for a kind of card.</summary>
    static int Finished(Call call, int club, int kind) =>
        call.Db.Rows("SELECT buff FROM buff WHERE account = ?1 AND ready IS NULL", static r => Tables.Buffs.Find(r.GetInt32(0)), call.Account).Count(row => row?.teamGroupTID == club && row.cardKind == kind);

    // --- Decks

    static bool HasDeck(Call call, int club) => call.Db.Value<long>("SELECT count(*) FROM deck WHERE account = ?1 AND deck = ?2", call.Account, club) > 0;

    public static DeckOpened OpenDeck(Call call, int club)
    {
        if (Tables.Decks.Find(club) is not { } deck) throw new RefusedException(ResultCode.NotValid);
        if (HasDeck(call, club)) throw new RefusedException(ResultCode.AlreadyDone);
        int level = LevelSteps.At(Tables.Levels.All, Goods.Experience(call)).Row!.level, open = (int)call.Db.Value<long>("SELECT count(*) FROM deck WHERE account = ?1", call.Account);
        if (!deck.IsPossible(level, open)) throw new RefusedException(ResultCode.NotOpen);
        var money = (MoneyType)deck.costType;
        if (!Goods.Pay(call, money, deck.costValue)) throw new RefusedException(ResultCode.NotEnoughMoney);
        call.Db.Run("INSERT INTO deck VALUES (?1, ?2)", call.Account, club);
        return new(club, Goods.Now(call, money));
    }

    // --- Places in rosters

    /// <summary>Puts a buff into a roster. Refuses it if the roster already has a buff for the same cards.</summary>
    public void Place(Call call, PlacedBuff placed)
    {
        var held = InPlaces(call, placed.Place);
        if (Tables.Buffs.Find(placed.Buff) is not { } buff) throw new RefusedException(ResultCode.NotValid);
        if (!IsComplete(call, placed.Buff)) throw new RefusedException(ResultCode.NotOwned);
        for (int i = 0; i < held.Length; i++)
            if (i != placed.Place.Slot && Tables.Buffs.Find(held[i]) is { } other && !buff.GoesWith(other, Tables.CardKinds.Find(other.cardKind))) throw new RefusedException(ResultCode.InUse);
        Put(call, placed);
    }

    public void Free(Call call, BuffPlace place)
    {
        InPlaces(call, place);
        Put(call, new(0, place));
    }

    /// <summary>Returns the buffs in a roster. Refuses the request if the place doesn't exist or isn't open.</summary>
    static int[] InPlaces(Call call, BuffPlace place)
    {
        var held = call.Db.Row("SELECT buff1, buff2, buff3, buff4 FROM roster WHERE account = ?1 AND roster = ?2",
            static r => Enumerable.Range(0, LineupRules.TeamBuffs).Select(r.GetInt32).ToArray(), call.Account, place.Roster);
        if (held == null || place.Slot >= held.Length) throw new RefusedException(ResultCode.NotValid);
        return held[place.Slot] >= 0 ? held : throw new RefusedException(ResultCode.NotOpen);
    }

    static void Put(Call call, PlacedBuff placed) => call.Db.Run("""
        UPDATE roster SET buff1 = iif(?3 = 0, ?4, buff1), buff2 = iif(?3 = 1, ?4, buff2), buff3 = iif(?3 = 2, ?4, buff3), buff4 = iif(?3 = 3, ?4, buff4)
        WHERE account = ?1 AND roster = ?2
        """, call.Account, placed.Place.Roster, placed.Place.Slot, placed.Buff);
}
