using Ballclub.Net;
using Ballclub.Pvp;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Games;

/// <summary>An account in the ranked league: its free matches and searches, its opponents, and the rewards for its rank.</summary>
static class RankedPlayer
{
    /// <summary>The state of the account, with the free matches and searches that are available by now.</summary>
    public sealed record State(int Roster, int Score, int Win, int Lose, int Draw, RankedStock Stock, int Paid, int? Owed)
    {
        public int Played => Win + Lose + Draw;
    }

    static int MostTickets(Call call) => RankedLeague.Rule(PvpConfigType.PVP_DEFAULT_TICKET_COUNT) + Goods.Upgraded(call, TeamUpgradeType.VersusPlayCount);
    static int MostRerolls => RankedLeague.Rule(PvpConfigType.PVP_MATCH_REROLL_COUNT);

    public static State Of(Call call)
    {
        double now = call.Now.Date.ToOADate();
        call.Db.Run("INSERT OR IGNORE INTO ranked (account, score, paid) VALUES (?1, ?2, ?3)", call.Account, RankedLeague.Rule(PvpConfigType.PVP_DEFAULT_SCORE), RankedLeague.Day(call.Now));
        double tickets = now + RankedLeague.Rule(PvpConfigType.PVP_TICKET_RESET_TIME) / 86400.0, rerolls = now + RankedLeague.Rule(PvpConfigType.PVP_REROLL_RESET_TIME) / 86400.0;
        call.Db.Run("UPDATE ranked SET tickets = max(tickets, ?2), tickets_due = ?3 WHERE account = ?1 AND tickets_due <= ?4", call.Account, MostTickets(call), tickets, now);
        call.Db.Run("UPDATE ranked SET rerolls = max(rerolls, ?2), rerolls_due = ?3 WHERE account = ?1 AND rerolls_due <= ?4", call.Account, MostRerolls, rerolls, now);
        // If these times are further away than possible, the clock was ahead.
        call.Db.Run("UPDATE ranked SET tickets_due = min(tickets_due, ?2), rerolls_due = min(rerolls_due, ?3) WHERE account = ?1", call.Account, tickets, rerolls);
        return call.Db.Row("SELECT roster, score, win, lose, draw, tickets, rerolls, tickets_due, rerolls_due, paid, owed FROM ranked WHERE account = ?1", r => new State(
            r.GetInt32(0), r.GetInt32(1), r.GetInt32(2), r.GetInt32(3), r.GetInt32(4),
            new RankedStock(r.GetInt32(5), r.GetInt32(6), Math.Max(1, call.Now.SecondsTo(r.GetDouble(7))), Math.Max(1, call.Now.SecondsTo(r.GetDouble(8)))),
            r.GetInt32(9), r.IsDBNull(10) ? null : r.GetInt32(10)), call.Account)!;
    }

    /// <summary>Corrects stored days that are in the future, after the clock was set right.</summary>
    public static void ForgetLater(Call call)
    {
        RankedLeague.ForgetLater(call);
        call.Db.Run("UPDATE ranked SET paid = min(paid, ?2) WHERE account = ?1", call.Account, RankedLeague.Day(call.Now));
    }

    /// <summary>Pays for a match: with a free match, or with an item.</summary>
    public static RankedTicket Pay(Call call, int item)
    {
        int tickets = Of(call).Stock.Tickets;
        if (item == 0)
        {
            if (tickets < 1) throw new RefusedException(ResultCode.NotEnoughItems);
            call.Db.Run("UPDATE ranked SET tickets = tickets - 1 WHERE account = ?1", call.Account);
            return new RankedTicket(tickets - 1, 0, 0);
        }
        if (Tables.Items.Find(item) is not { itemEffectType: (int)ItemEffectType.ChallengeTicket }) throw new RefusedException(ResultCode.NotValid);
        if (!Goods.Take(call, item, 1)) throw new RefusedException(ResultCode.NotEnoughItems);
        return new RankedTicket(tickets, item, 1);
    }

    // --- Opponents

    /// <summary>Where the five opponents come from: two are better than the player, two are worse, and one can be either.</summary>
    static readonly int[] sides = [-1, -1, 1, 1, 0];

    /// <summary>Opponents are at most this many places away from the player, if there are enough.</summary>
    const int Near = 12;

    public static List<RankedOpponent> Opponents(Call call)
    {
        var known = call.Db.Rows("SELECT slot, user, state FROM opponent WHERE account = ?1 ORDER BY slot", static r => (Slot: r.GetInt32(0), User: r.GetInt64(1), State: (OpponentState)r.GetInt32(2)), call.Account);
        var found = new List<RankedOpponent>();
        foreach (var (slot, user, state) in known)
            if (RankedLeague.Find(call, user) is { } ranker) found.Add(new RankedOpponent(slot, ranker, state));
        if (found.Count == RankedRules.Opponents) return found;
        Draw(call);
        return Opponents(call);
    }

    /// <summary>Picks new opponents.</summary>
    public static void Draw(Call call)
    {
        int played = Of(call).Played;
        // Refuses a player who hasn't chosen a club yet.
        Founding.ClubOf(call);
        var (order, own) = RankedField.Of(call).Around(RankedLeague.Find(call, call.Account)!.Value, played);
        var last = call.Db.Rows("SELECT user FROM opponent WHERE account = ?1", static r => r.GetInt64(0), call.Account);
        call.Db.Run("DELETE FROM opponent WHERE account = ?1", call.Account);
        order.RemoveAll(last.Contains);
        own = Math.Min(own, order.Count);
        var chosen = new SortedSet<int>();
        foreach (int side in sides)
        {
            // Near the top or the bottom of the ranking, there aren't enough managers on one side. Then the others are used.
            int from = side > 0 && order.Count - own > Near ? own : own - Near, to = side < 0 && own > Near ? own : own + Near;
            from = Math.Clamp(from, 0, order.Count - RankedRules.Opponents);
            to = Math.Clamp(to, from + RankedRules.Opponents, order.Count);
            int place;
            do place = call.Luck.Range(from, to);
            while (!chosen.Add(place));
        }
        int slot = 0;
        foreach (int place in chosen) call.Db.Run("INSERT INTO opponent VALUES (?1, ?2, ?3, ?4)", call.Account, ++slot, order[place], (int)OpponentState.Play);
    }

    // --- Rewards for the player's rank

    /// <summary>
    /// Gives the reward that is due: for the end of a season, otherwise for the week if a Monday has passed, otherwise for the
    /// last day. Days on which the player didn't come aren't rewarded later.
    /// </summary>
    public static void PayRank(Call call, State state)
    {
        int today = RankedLeague.Day(call.Now), monday = RankedLeague.Monday(today);
        if (state.Owed is { } owed)
        {
            int club = Founding.ClubOf(call);
            var clubs = call.Db.Rows("SELECT place, club, score, win, lose, draw FROM ranked_club ORDER BY place",
                static r => new ClubStanding(r.GetInt32(0), r.GetInt32(1), r.GetInt32(2), r.GetInt32(3), r.GetInt32(4), r.GetInt32(5)));
            int clubRank = clubs.Find(standing => standing.Club == club).Rank;
            var items = Items(owed, RewardType.Week);
            var clubItems = Real(Tables.ClubRankRewards.Find(clubRank)?.lstItemUnit);
            Give(call, items);
            Give(call, clubItems);
            call.Db.Run("UPDATE ranked SET owed = NULL, paid = ?2 WHERE account = ?1", call.Account, today);
            new RankedSeasonEnd(owed, items, clubRank, clubItems, clubs).Write(call.Push(PROTOCOL_TYPE.E_PVP_SEASON_REWARD));
            return;
        }
        if (state.Played == 0 || state.Paid >= today) return;
        bool isWeek = state.Paid < monday;
        int day = isWeek ? monday : today, rank = RankedLeague.RankOf(call, call.Account);
        var reward = Items(rank, isWeek ? RewardType.Week : RewardType.Day);
        Give(call, reward);
        call.Db.Run("UPDATE ranked SET paid = ?2 WHERE account = ?1", call.Account, day);
        if (reward.Count > 0) new RankReward(rank, RankedLeague.WeekDayOf(day), reward).Write(call.Push(PROTOCOL_TYPE.E_PVP_DAY_REWARD));
    }

    static List<ItemUnit> Items(int rank, RewardType type) => Real(Tables.RankRewards.All.Find(row => row.rewardType == type && row.rankMin <= rank && rank <= row.rankMax)?.lstItemUnit);
    static List<ItemUnit> Real(List<ItemUnit>? items) => items?.FindAll(static item => item is { itemTID: > 0, itemCount: > 0 }) ?? [];

    static void Give(Call call, List<ItemUnit> items)
    {
        foreach (var item in items) Goods.Give(call, item.itemTID, item.itemCount);
    }
}
