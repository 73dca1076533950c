using Ballclub.Match;
using Ballclub.Season;
using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Seasons;

namespace Ballclub.Tests;

/// <summary>What all matches of an account have come to, worked out a second time from its rows.</summary>
static class MatchBooks
{
    const int StartGold = 50000, Tickets = 1000;

    /// <summary>The servers forget old rounds and seasons, these books don't. There are tickets and rubies for all that a test does.</summary>
    public static void Open(Call call)
    {
        call.Db.Run("CREATE TABLE old_round (level INTEGER, outcome INTEGER, rewarded INTEGER)");
        call.Db.Run("CREATE TRIGGER keep BEFORE DELETE ON ranked_round BEGIN INSERT INTO old_round VALUES (old.level, old.outcome, old.rewarded); END");
        call.Db.Run("CREATE TABLE old_game (away INTEGER, home INTEGER, away_score INTEGER, home_score INTEGER, players TEXT)");
        call.Db.Run("CREATE TRIGGER keep_too BEFORE DELETE ON season_game BEGIN INSERT INTO old_game VALUES (old.away, old.home, old.away_score, old.home_score, old.players); END");
        call.Db.Run("UPDATE ranked SET tickets = ?2, tickets_due = 99999 WHERE account = ?1", call.Account, Tickets);
        call.Db.Run("UPDATE account SET cash = 100000 WHERE id = ?1", call.Account);
    }

    /// <summary>After whatever has happened to matches: each has ended once, and has counted and paid once wherever it counts and pays.</summary>
    public static void Check(Call call, List<string> log, IEnumerable<int> begun)
    {
        long Count(string sql) => call.Db.Value<long>($"SELECT {sql} WHERE account = 1");
        if (Matches.Find(call, GameMode.Campaign) is { } left) Matches.Leave(call, left);
        var still = call.Db.Rows("SELECT mode, state, since, pace FROM running", r => $"{(GameMode)r.GetInt32(0)}, {(MatchState)r.GetInt32(1)}, since {DateTime.FromOADate(r.GetDouble(2)):T} at {r.GetDouble(3):0.0} s a step");
        if (still.Count > 0) Assert.Fail($"at {call.Now.Date:T} there is still {string.Join(" and ", still)}");

        // Each match has one end.
        var ended = log.FindAll(static line => line.Contains("[MATCH]")).ConvertAll(static line => int.Parse(line.Split("[MATCH] ")[1].Split(' ')[0]));
        Assert.Equal(ended.Count, ended.Distinct().Count());
        Assert.Empty(begun.Except(ended));

        // The season: every round whole, its games counted once wherever they count.
        var season = ClubSeason.Of(call);
        int gold = StartGold, own = 0;
        foreach (var series in (ReadOnlySpan<SeriesType>)[SeriesType.PANNENT_RACE, SeriesType.POSTSEASON_PLAYOFF, SeriesType.POSTSEASON_FINAL])
        {
            var games = SeasonBook.Games(call, series);
            Assert.Equal(Enumerable.Range(1, games.Count == 0 ? 0 : games.Max(static game => game.Round)), games.Select(static game => game.Round).Distinct());
            if (series == SeriesType.PANNENT_RACE) Assert.All(games.GroupBy(static game => game.Round), static round => Assert.Equal(2, round.Count()));
        }
        foreach (var (by, isRewarded) in call.Db.Rows("""
            SELECT (away_score - home_score) * (CASE away WHEN ?1 THEN 1 ELSE -1 END), players IS NULL
            FROM (SELECT away, home, away_score, home_score, players FROM season_game UNION ALL SELECT * FROM old_game) WHERE ?1 IN (away, home)
            """, static r => (r.GetInt32(0), r.GetBoolean(1)), season.Team))
        {
            own++;
            if (isRewarded) gold += SeasonAmounts.Game(1, by > 0).Gold;
        }
        Assert.Equal(own, call.Db.Value<long>("SELECT coalesce(sum(win + lose + draw), 0) FROM difficulty WHERE account = 1"));

        // Ranked matches: a ticket for each, a line in the history, and the points of all of them.
        int rounds = (int)Count("win + lose + draw FROM ranked");
        Assert.Equal(Tickets - rounds, Count("tickets FROM ranked"));
        Assert.Equal(rounds, Count("coalesce(max(round), 0) FROM ranked_round"));
        foreach (var (level, outcome) in call.Db.Rows("SELECT level, outcome FROM ranked_round WHERE rewarded UNION ALL SELECT level, outcome FROM old_round WHERE rewarded", static r => (r.GetInt32(0), (MatchOutcome)r.GetInt32(1))))
            gold += SeasonAmounts.Game((level + 1) / 2, outcome == MatchOutcome.Win).Gold;

        // The campaign: what was won has opened the next stage when it was paid for, and not before.
        var paid = call.Db.Rows("SELECT stage FROM stage WHERE account = 1 AND clear_rewarded = 1", static r => r.GetInt32(0));
        Assert.Equal(paid.Count, Count("coalesce(sum(cleared), 0) FROM chapter"));
        foreach (int stage in paid)
            if (Servers.Clubs.Tables.StageRewards[stage] is { costType: MoneyType.Gold } reward) gold += reward.costValue;
        // What all that experience has brought.
        const int Gold = 901;
        gold += Servers.Clubs.Tables.Levels.All.Take((int)call.Db.Value<long>("SELECT rewarded_level FROM account WHERE id = 1")).Skip(1).Sum(static level => level.lstRewards.Where(static reward => reward.itemTID == Gold).Sum(static reward => reward.itemCount));
        Assert.Equal(gold, call.Db.Value<long>("SELECT gold FROM account WHERE id = 1"));
    }
}
