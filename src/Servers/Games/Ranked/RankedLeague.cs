using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Pvp;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Games;

/// <summary>
/// The ranked league of players and the computer's managers. It has no timer: whenever somebody needs it, it is first brought up
/// to date. All rounds that are due are played, and the rewards of an ended season are given.
/// </summary>
static class RankedLeague
{
    /// <summary>Entries of a page of the ranking.</summary>
    public const int Page = 50;

    /// <summary>The number of a day that was a Monday.</summary>
    const int FirstMonday = 2;

    static readonly Lazy<int[]> rules = new(static () =>
    {
        TableReader.Of("PvPConfig", Tables.Bytes("PvPConfig")).ReadLine(out Cells cells);
        var values = new int[(int)PvpConfigType.Max];
        for (int i = 0; i < values.Length; i++) values[i] = cells.Int();
        return values;
    });

    public static int Rule(PvpConfigType rule) => rules.Value[(int)rule];

    // --- The calendar. A day begins when the daily rewards are given, in local time.

    static double Clock(Moment now) => now.Local.AddSeconds(-Rule(PvpConfigType.PVP_DAILY_RANK_REWARD_TIME)).ToOADate();
    static double DateOf(Moment now, int day) => now.DateOf(DateTime.FromOADate(day).AddSeconds(Rule(PvpConfigType.PVP_DAILY_RANK_REWARD_TIME))).ToOADate();

    public static int Day(Moment now) => (int)Math.Floor(Clock(now));
    /// <summary>Returns the last Monday up to this day.</summary>
    public static int Monday(int day) => day - (day - FirstMonday) % 7;
    public static WeekDay WeekDayOf(int day) => WeekDay.Monday + (day - FirstMonday) % 7;

    static int SeasonOf(Moment now) => (Day(now) - FirstMonday) / RankedRules.SeasonDays;
    static int Begin(int season) => season * RankedRules.SeasonDays + FirstMonday;

    /// <summary>Returns the seconds until the season ends, but at least 1.</summary>
    public static int SecondsLeft(Moment now) => Math.Max(1, now.SecondsTo(DateOf(now, Begin(SeasonOf(now) + 1))));

    // --- The season

    /// <summary>Brings the league up to date.</summary>
    public static void Advance(Call call)
    {
        int now = SeasonOf(call.Now);
        if (call.Db.Rows("SELECT season, rounds FROM ranked_season", static r => (Season: r.GetInt32(0), Rounds: r.GetInt32(1))) is not [var on])
        {
            EnterRivals(call);
            call.Db.Run("INSERT INTO ranked_season VALUES (?1, 0)", now);
            on = (now, 0);
        }
        // If the clock was set back, the season isn't over a second time.
        if (on.Season > now) return;
        if (on.Season < now)
        {
            PlayRounds(call, on.Season, on.Rounds, RankedRules.SeasonDays * ComputerManagers.RoundsInDay);
            Close(call);
            on = (now, 0);
        }
        int rounds = RoundsBy(call.Now);
        PlayRounds(call, now, on.Rounds, rounds);
        call.Db.Run("UPDATE ranked_season SET season = ?1, rounds = ?2", now, Math.Max(on.Rounds, rounds));
    }

    static int RoundsBy(Moment now) => (int)((Clock(now) - Begin(SeasonOf(now))) * ComputerManagers.RoundsInDay);

    /// <summary>If the stored season is in the future, the clock was wrong. Then it continues as the current season.</summary>
    public static void ForgetLater(Call call) =>
        call.Db.Run("UPDATE ranked_season SET season = ?1, rounds = ?2 WHERE season > ?1", SeasonOf(call.Now), RoundsBy(call.Now));

    /// <summary>Stores the results of the season, and resets the scores of all managers.</summary>
    static void Close(Call call)
    {
        call.Matches.Field = null;
        call.Db.Run("DELETE FROM ranked_club");
        foreach (var club in RankedField.Of(call).Clubs)
            call.Db.Run("INSERT INTO ranked_club VALUES (?1, ?2, ?3, ?4, ?5, ?6)", club.Club, club.Rank, club.Score, club.Win, club.Loss, club.Draw);
        call.Db.Run("UPDATE ranked SET owed = place FROM ranking WHERE user = account");
        call.Db.Run("UPDATE ranked SET score = ?1, win = 0, lose = 0, draw = 0", Rule(PvpConfigType.PVP_DEFAULT_SCORE));
        EnterRivals(call);
        call.Db.Run("DELETE FROM opponent");
        call.Matches.Field = null;
    }

    /// <summary>Creates the computer's managers from the current tables. Last season, they may have had other teams.</summary>
    static void EnterRivals(Call call)
    {
        call.Db.Run("DELETE FROM rival");
        foreach (var rival in Rivals.All())
            call.Db.Run("INSERT INTO rival (id, team, name, club, badge, rating, score) VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7)",
                rival.Id, rival.Team, rival.Name, rival.Club, rival.Badge, rival.Rating, Rule(PvpConfigType.PVP_DEFAULT_SCORE));
    }

    // --- Matches between the computer's managers

    static void PlayRounds(Call call, int season, int from, int to)
    {
        if (from >= to) return;
        var managers = call.Db.Rows("SELECT id, team, score, win, lose, draw FROM rival ORDER BY id",
            static r => new ComputerManager { Id = r.GetInt32(0), Team = r.GetInt32(1), Score = r.GetInt32(2), Win = r.GetInt32(3), Lose = r.GetInt32(4), Draw = r.GetInt32(5) });
        for (int round = from; round < to; round++)
        {
            var luck = new Chance((ulong)(season * 1000 + round));
            ComputerManagers.PlayRound(managers, luck, (away, home) =>
            {
                var match = Rivals.Play(away.Team, home.Team, round, luck);
                return match.Away.Runs > match.Home.Runs ? MatchOutcome.Win : match.Away.Runs < match.Home.Runs ? MatchOutcome.Loss : MatchOutcome.Draw;
            });
        }
        foreach (var manager in managers)
            call.Db.Run("UPDATE rival SET score = ?2, win = ?3, lose = ?4, draw = ?5, rating = ?6 WHERE id = ?1",
                manager.Id, manager.Score, manager.Win, manager.Lose, manager.Draw, Rivals.RatingOf(manager.Id, manager.Team));
    }

    // --- Rankings. PERF: the view "ranking" calculates all places, which takes a second with 100,000 managers. These queries
    // use an index in the same order.

    /// <param name="page">The number of the page, from 1.</param>
    public static List<RankerEntry> Ranking(Call call, int page)
    {
        long place = (page - 1L) * Page;
        if (place < 0) return [];
        var users = call.Db.Rows("SELECT user, score, win FROM contender ORDER BY score DESC, win DESC, user LIMIT ?1 OFFSET ?2", static r => r.GetInt64(0), Page, place);
        return users.ConvertAll(user => Manager(call, user)!.Value with { Rank = (int)++place });
    }

    /// <summary>Returns a manager with his current rank; null if there is none with this number.</summary>
    public static RankerEntry? Find(Call call, long user) => Manager(call, user) is { } found ? found with { Rank = RankOf(call, user) } : null;

    static RankerEntry? Manager(Call call, long user) => call.Db.Rows("SELECT user, rating, score, name, club, badge FROM manager WHERE user = ?1",
        static r => new RankerEntry(0, r.GetInt32(0), r.GetInt32(1), r.GetInt32(2), r.GetString(3), r.GetInt32(4), r.GetInt32(5)), user) is [var found] ? found : null;

    /// <summary>Returns 0 if the manager hasn't played this season.</summary>
    public static int RankOf(Call call, long user)
    {
        var found = call.Db.Rows("SELECT score, win FROM manager WHERE user = ?1 AND win + lose + draw > 0", static r => (Score: r.GetInt32(0), Win: r.GetInt32(1)), user);
        if (found is not [var own]) return 0;
        return 1 + CountBetter(call, "ranked", "account", user, own.Score, own.Win) + CountBetter(call, "rival", "id", user, own.Score, own.Win);
    }

    /// <summary>Returns how many managers of a table are ahead of him.</summary>
    static int CountBetter(Call call, string table, string key, long user, int score, int win) => (int)call.Db.Value<long>($"""
        SELECT (SELECT count(*) FROM {table} WHERE win + lose + draw > 0 AND score > ?1) + (SELECT count(*) FROM {table} WHERE win + lose + draw > 0 AND score = ?1 AND win > ?2)
            + (SELECT count(*) FROM {table} WHERE win + lose + draw > 0 AND score = ?1 AND win = ?2 AND {key} < ?3)
        """, score, win, user);
}
