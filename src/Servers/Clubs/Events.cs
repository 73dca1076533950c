using Ballclub.EventContents;
using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// Events begin and end with the days of the league, as their table says. Each run of an event has its own number, made of its
/// first day. So a player can start from the beginning when the event comes back.
/// </summary>
static class Events
{
    const int Most = 1000;

    /// <summary>Returns the events that are running for this player.</summary>
    public static List<RunningEvent> Of(Call call)
    {
        var events = new List<RunningEvent>();
        var (kind, created) = call.Db.Rows("SELECT privilege, created FROM account WHERE id = ?1", static r => (r.GetInt32(0), r.GetDouble(1)), call.Account)[0];
        int today = call.Today;
        foreach (var run in Tables.EventRuns.All)
        {
            int userType = Tables.Events[run.eventID].userType;
            if (userType != (int)eUserType.AllUser && userType != kind) continue;
            int first = run.begin is { } date ? (int)date.ToOADate() : FirstDay(call, run.eventID, created);
            if (run.every > 0 && today > first) first += (today - first) / run.every * run.every;
            if (today < first || today >= first + run.days) continue;
            int end = first + run.days, left = Days.SecondsTo(call, end);
            events.Add(new RunningEvent(first * Most + run.eventID, run.eventID, TypeOf(run.eventID), Days.Begin(first).ToOADate(), Days.Begin(end).ToOADate(), 0, left, left));
        }
        return events;
    }

    /// <summary>
    /// The event for a new player began on the day on which he joined, by his clock at that time. If he has moved to another time
    /// zone, that may now look like the day before or after. In that case, the day counts that is stored with his gifts.
    /// </summary>
    static int FirstDay(Call call, int row, double created)
    {
        int day = Days.Number(call.Now with { Date = DateTime.FromOADate(created) });
        string table = TypeOf(row) == eEventType.Attend ? "attendance" : "exchange";
        long known = call.Db.Value<long>($"SELECT min(event) FROM {table} WHERE account = ?1 AND event % ?2 = ?3 AND abs(event / ?2 - ?4) <= 1", call.Account, Most, row, day);
        return known > 0 ? (int)known / Most : day;
    }

    static eEventType TypeOf(int row) => Tables.AttendanceDays.All.Exists(day => day.eventID == row) ? eEventType.Attend : eEventType.Exchange;

    /// <summary>Finds a running event and refuses all others. The player may have had its page open when the event ended.</summary>
    static RunningEvent Find(Call call, int uid, eEventType type) =>
        Of(call).Find(some => some.Uid == uid && some.Type == type) ?? throw new RefusedException(Tables.Events.Find(uid % Most) == null ? ResultCode.NotValid : ResultCode.TooLate);

    /// <summary>After this many days, nobody can come back to a run of an event, whatever his clock shows.</summary>
    const int Past = 366;

    /// <summary>Deletes what the player did in events that ended long ago.</summary>
    public static void Forget(Call call)
    {
        foreach (string table in (ReadOnlySpan<string>)["attendance", "exchange"]) call.Db.Run($"DELETE FROM {table} WHERE account = ?1 AND event < ?2", call.Account, (call.Today - Past) * Most);
    }

    // --- Attendance

    /// <summary>Returns how often the player has come, and the last day of the league on which he did.</summary>
    static (int Day, int Last) Attended(Call call, int uid) =>
        call.Db.Rows("SELECT day, last FROM attendance WHERE account = ?1 AND event = ?2", static r => (r.GetInt32(0), r.GetInt32(1)), call.Account, uid) is [var found] ? found : default;

    public static Attendance AttendanceOf(Call call, int uid)
    {
        var (day, last) = Attended(call, uid);
        return new Attendance(uid, last < call.Today ? 0 : Days.SecondsToNext(call), day);
    }

    /// <summary>Counts the player's visit and gives him the gift. This is possible once on each day of the league.</summary>
    public static AttendanceReward Attend(Call call, int uid, int day)
    {
        var running = Find(call, uid, eEventType.Attend);
        var (before, last) = Attended(call, uid);
        int today = call.Today;
        if (day <= before) throw new RefusedException(ResultCode.AlreadyDone);
        if (last >= today) throw new RefusedException(ResultCode.TooEarly);
        if (day != before + 1 || Tables.AttendanceDays.All.Find(row => row.eventID == running.Table && row.step == day) is not { } row) throw new RefusedException(ResultCode.NotValid);
        call.Db.Run("INSERT OR REPLACE INTO attendance VALUES (?1, ?2, ?3, ?4)", call.Account, uid, day, today);
        Goods.Give(call, row.rewardItemID, row.rewardItemCount);
        return new AttendanceReward(uid, day, Days.SecondsToNext(call), row.rewardItemID, row.rewardItemCount);
    }

    // --- Exchanges

    /// <summary>
    /// Returns how often each offer was taken. An offer of an emblem that the player already has counts as used up, so that he
    /// can't pay for something useless.
    /// </summary>
    public static ExchangeCounts Exchanged(Call call, int uid)
    {
        var taken = call.Db.Rows("SELECT offer, count FROM exchange WHERE account = ?1 AND event = ?2", static r => (r.GetInt32(0), r.GetInt32(1)), call.Account, uid);
        var counts = new SortedDictionary<int, int>(taken.ToDictionary());
        foreach (var row in Tables.ExchangeOffers.All)
            if (row.eventID == uid % Most && row.lstRewardItem.Exists(unit => HasEmblem(call, unit.itemTID))) counts[row.sequence] = row.buyMaxCount;
        return new(uid, [.. counts.Select(static offer => (offer.Key, offer.Value))]);
    }

    /// <summary>Returns true if the emblem is in the collection or still among the items.</summary>
    static bool HasEmblem(Call call, int item) => Tables.Items[item] is { itemEffectType: (int)ItemEffectType.Badge, itemEffectValue: var badge }
        && (Goods.Held(call, item) > 0 || call.Db.Value<long>("SELECT count(*) FROM badge WHERE account = ?1 AND badge = ?2", call.Account, badge) > 0);

    /// <summary>Takes an offer several times at once. If that isn't possible, nothing is taken.</summary>
    public static ExchangeOutcome Exchange(Call call, int uid, int offer, int times)
    {
        var running = Find(call, uid, eEventType.Exchange);
        if (times < 1 || Tables.ExchangeOffers.All.Find(row => row.eventID == running.Table && row.sequence == offer) is not { } row) throw new RefusedException(ResultCode.NotValid);
        int before = Exchanged(call, uid).Offers.Find(some => some.Sequence == offer).Count;
        if (times > row.buyMaxCount - before) throw new RefusedException(ResultCode.AlreadyDone);
        var paid = Times(row.lstNeedItem);
        foreach (var unit in paid)
            if (!Goods.Take(call, unit.itemTID, unit.itemCount)) throw new RefusedException(ResultCode.NotEnoughItems);
        var received = Times(row.lstRewardItem);
        foreach (var unit in received) Goods.Give(call, unit.itemTID, unit.itemCount);
        call.Db.Run("INSERT OR REPLACE INTO exchange VALUES (?1, ?2, ?3, ?4)", call.Account, uid, offer, before + times);
        return new ExchangeOutcome(uid, offer, paid, received);

        // This can't overflow, as offers are limited to small numbers.
        List<ItemUnit> Times(List<ItemUnit> units) => units.ConvertAll(unit => new ItemUnit(unit.itemTID, unit.itemCount * times));
    }
}
