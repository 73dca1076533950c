/*
 * Stores a season in two tables: season_game has a row for each game with its result sheet in the
 * wire format, and season_line has running counters for each team and card. The players column of
 * season_game also tells the state of the reward: it lists the card numbers while a reward waits,
 * and is NULL if the player's club didn't play or the reward was taken. After a regular round,
 * SeasonMatches calls AddLines for both teams before Add, because the sheet takes the pitcher's
 * wins and losses from season_line. SeasonPay later gets the waiting cards from Waiting.
 */
using System.Runtime.InteropServices;
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Season;
using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Seasons;

/// <summary>The stored results of a season: the result sheet of each game, and the statistics of each player.</summary>
static class SeasonBook
{
    // --- Games

    public static List<RoundResult> Games(Call call, SeriesType series) =>
        call.Db.Rows("""
            SELECT round, match, away, home, away_score, home_score, seconds, players IS NULL
            FROM season_game WHERE account = ?1 AND series = ?2 ORDER BY round, match
            """, static r => new RoundResult(r.GetInt32(0), r.GetInt32(1), r.GetInt32(2), r.GetInt32(3), r.GetInt32(4), r.GetInt32(5), r.GetInt32(6), r.GetBoolean(7)),
            call.Account, (int)series);

    /// <summary>
    /// The stored bytes are the body that Add wrote, so reading must use the same isRanked value,
    /// false, as writing.
    /// </summary>
    public static List<MatchSheet> Sheets(Call call, SeriesType series, int round) =>
        call.Db.Rows("SELECT sheet FROM season_game WHERE account = ?1 AND series = ?2 AND round = ?3 ORDER BY match",
            static r => MatchSheet.Read(new PacketRead(SERVER_TYPE.GSERVER, (ushort)PROTOCOL_TYPE.A_SEASON_ROUND_MATCHRESULT, (byte[])r[0]), isRanked: false), call.Account, (int)series, round);

    /// <summary>
    /// Stores a game. If the player's club was in it, its reward can now be taken, with experience for the cards that played.
    /// </summary>
    public static void Add(Call call, ClubSeason season, int round, int number, FinishedMatch match)
    {
        // The game needs a result, so a day off must not be passed here.
        var result = match.Result!;
        // Gives one side at most. For a game between two other clubs it is empty, so players stays
        // empty too.
        var own = new[] { FieldType.Away, FieldType.Home }.Where(side => match.Match.Setup.Team(side).Team == season.Team);
        var players = own.SelectMany(match.Lines).Select(static line => line.Player).ToList();
        var sheet = new BodyWriter(new WireBuffer());
        MatchSheet.Of(number, result, SheetOf(call, result.Away, result), SheetOf(call, result.Home, result)).Write(sheet, isRanked: false);
        // Dates count in days: a game of 0.01 days is stored as 864 seconds. A negative duration
        // becomes 0.
        int seconds = (int)Math.Max(0, (match.Date - match.Match.Setup.StartDate) * 86400);
        // The statement names no columns, so the values must keep the order of the table.
        call.Db.Run("INSERT INTO season_game VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8, ?9, ?10, ?11)",
            call.Account, (int)season.Series, round, number, result.Away.Team, result.Home.Team, result.Away.Runs, result.Home.Runs, seconds,
            players.Count == 0 ? null : string.Join(',', players), sheet.Written.ToArray());
        if (players.Count > 0) call.Notify(NoticeOf(season.Series), round);
    }

    /// <summary>Returns the type of notices about rewards for rounds of a series.</summary>
    static NType NoticeOf(SeriesType series) => series switch
    {
        SeriesType.POSTSEASON_PLAYOFF => NType.nSEASON_PLAYOFF,
        SeriesType.POSTSEASON_FINAL => NType.nSEASON_FINAL,
        _ => NType.nSEASON_PENNANTRACE,
    };

    static SheetTeam SheetOf(Call call, MatchSide side, ReckonedMatch match)
    {
        // The wins and losses are season totals, not those of this game. They include it only if
        // its lines were added before.
        int pitcher = match.PitcherFor(side);
        int[] line = Line(call, side.Team, pitcher);
        return new SheetTeam(0, side.Team, side.Runs, pitcher, (byte)line[(int)PitcherRecord.Type.Win], (byte)line[(int)PitcherRecord.Type.Lose], side.Hits, side.Errors, side.Walks);
    }

    // --- Rewards

    /// <summary>Returns the cards that get experience for a round; null if there is no reward, or if it has been taken.</summary>
    public static List<int>? Waiting(Call call, SeriesType series, int round, out RoundResult game)
    {
        // If nothing matches, Find gives a default value with round 0. Stored rounds begin at 1,
        // because SeasonMatches raises the round before it stores a game.
        game = Games(call, series).Find(game => game.Round == round && !game.IsRewarded);
        if (game.Round == 0) return null;
        string players = call.Db.Value<string>("SELECT players FROM season_game WHERE account = ?1 AND series = ?2 AND round = ?3 AND match = ?4",
            call.Account, (int)series, round, game.Match)!;
        return [.. players.Split(',').Select(int.Parse)];
    }

    /// <summary>
    /// Call this after the cards have been read with Waiting, because their list is deleted here.
    /// The round's other games already have NULL, so they needn't be excluded.
    /// </summary>
    public static void SetRewarded(Call call, SeriesType series, int round)
    {
        call.Db.Run("UPDATE season_game SET players = NULL WHERE account = ?1 AND series = ?2 AND round = ?3", call.Account, (int)series, round);
        call.Forget(NoticeOf(series), round);
    }

    // --- Statistics

    static int[] Line(Call call, int team, int card) =>
        Clubs.Careers.Counters(call.Db.Value<byte[]>("SELECT counters FROM season_line WHERE account = ?1 AND team = ?2 AND card = ?3", call.Account, team, card));

    /// <summary>
    /// Leaves out cards that are no longer in the player table. Records relies on this when it
    /// looks up each card.
    /// </summary>
    public static List<SeasonLine> Lines(Call call) =>
        call.Db.Rows("SELECT team, card, counters FROM season_line WHERE account = ?1 ORDER BY team, card",
            static r => new SeasonLine(r.GetInt32(0), new PlayerLine(r.GetInt32(1), Clubs.Careers.Counters((byte[])r[2]))), call.Account)
            .FindAll(static line => Clubs.Tables.Players.Find(line.Line.Player) != null);

    /// <summary>
    /// Adds to the stored totals, so a second call for the same game would count it twice.
    /// </summary>
    public static void AddLines(Call call, int team, List<PlayerLine> lines)
    {
        foreach (var (card, values) in lines)
        {
            int[] sum = Line(call, team, card);
            for (int i = 0; i < sum.Length; i++) sum[i] += values[i];
            // The row is replaced by the full sum, which is why the old counters are read first.
            call.Db.Run("INSERT OR REPLACE INTO season_line VALUES (?1, ?2, ?3, ?4)", call.Account, team, card, MemoryMarshal.AsBytes<int>(sum).ToArray());
        }
    }

    /// <summary>Returns the statistics of all players, in the form that leader boards and goals need.</summary>
    public static (List<BatterRecord> Batters, List<PitcherRecord> Pitchers) Records(Call call)
    {
        var all = Lines(call).ConvertAll(static line => line.ToRecord(Clubs.Tables.Players[line.Line.Player].IsPitcher));
        return ([.. all.OfType<BatterRecord>()], [.. all.OfType<PitcherRecord>()]);
    }
}
