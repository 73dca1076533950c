using Ballclub.Match;
using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Seasons;

/// <summary>Two clubs that play each other in the post-season until one has enough wins.</summary>
sealed record Pairing(SeriesType Series, int Seed, PairingTeam First, PairingTeam Second)
{
    /// <summary>The number of games that have been played.</summary>
    public int Round => First.Win + First.Lose + First.Draw;
    public PairingTeam this[int place] => place == 1 ? First : Second;
    public bool Has(int team) => First.Team == team || Second.Team == team;

    public PostSeasonRuleData Rule => Tables.Series.All.Find(row => row.seriesType == Series && row.seedNo == Seed)!;
    /// <summary>0 as long as there is no winner.</summary>
    public int Winner => First.Win >= Rule.victoryPoint ? First.Team : Second.Win >= Rule.victoryPoint ? Second.Team : 0;

    public Pairing After(int away, int awayRuns, int homeRuns)
    {
        int by = Math.Sign(awayRuns - homeRuns) * (First.Team == away ? 1 : -1);
        return this with { First = Add(First, by), Second = Add(Second, -by) };

        static PairingTeam Add(PairingTeam team, int by) => by switch
        {
            > 0 => team with { Win = (byte)(team.Win + 1) },
            < 0 => team with { Lose = (byte)(team.Lose + 1) },
            _ => team with { Draw = (byte)(team.Draw + 1) },
        };
    }
}

/// <summary>The bracket of the post-season. Pairings without the player's club are simulated at the same pace as his own.</summary>
static class Bracket
{
    public static List<Pairing> Of(Call call) => call.Db.Rows("""
        SELECT one.series, one.seed, one.team, one.win, one.lose, one.draw, two.team, two.win, two.lose, two.draw
        FROM pairing one JOIN pairing two USING (account, series, seed) WHERE account = ?1 AND one.place = 1 AND two.place = 2 ORDER BY one.series, one.seed
        """, static r => new Pairing((SeriesType)r.GetInt32(0), r.GetInt32(1),
            new PairingTeam(r.GetInt32(2), r.GetByte(3), r.GetByte(4), r.GetByte(5)), new PairingTeam(r.GetInt32(6), r.GetByte(7), r.GetByte(8), r.GetByte(9))), call.Account);

    /// <summary>Returns the player's pairing in the current series; null if his club isn't in it.</summary>
    public static Pairing? OwnOf(Call call, ClubSeason season) => Of(call).Find(pairing => pairing.Series == season.Series && pairing.Has(season.Team));

    /// <summary>Fills in the teams of the play-offs from the standings.</summary>
    public static void Begin(Call call)
    {
        var ranks = Standings.Of(call);
        foreach (var row in Tables.Pairings.All)
            if (row.type == SeriesType.POSTSEASON_PLAYOFF) Enter(call, row.type, row.seedNo, row.primaryNo, ranks.Find(team => team.Rank == row.teamRank).Team);
    }

    static void Enter(Call call, SeriesType series, int seed, int place, int team) =>
        call.Db.Run("INSERT INTO pairing (account, series, seed, place, team) VALUES (?1, ?2, ?3, ?4, ?5)", call.Account, (int)series, seed, place, team);

    /// <summary>Stores the result of a game. After the last game of a pairing, the winner moves on.</summary>
    public static Pairing Add(Call call, Pairing before, int away, int awayRuns, int homeRuns)
    {
        var pairing = before.After(away, awayRuns, homeRuns);
        for (int place = 1; place <= 2; place++)
            call.Db.Run("UPDATE pairing SET win = ?5, lose = ?6, draw = ?7 WHERE account = ?1 AND series = ?2 AND seed = ?3 AND place = ?4",
                call.Account, (int)pairing.Series, pairing.Seed, place, (int)pairing[place].Win, (int)pairing[place].Lose, (int)pairing[place].Draw);
        if (pairing.Winner != 0 && pairing.Rule.nextSeriesType != SeriesType.INVALID)
            Enter(call, pairing.Rule.nextSeriesType, pairing.Rule.nextSeedNo, pairing.Rule.nextPrimaryNo, pairing.Winner);
        return pairing;
    }

    /// <summary>Simulates the next game of all other pairings in the series, or all their remaining games.</summary>
    public static void PlayOthers(Call call, ClubSeason season, SeriesType series, bool toEnd)
    {
        foreach (var found in Of(call))
            for (var pairing = found; pairing.Series == series && !pairing.Has(season.Team) && pairing.Winner == 0;)
            {
                var fixture = Fixture.OfPairing(pairing);
                var match = fixture.Reckon(call, season, 0, 0).Result!;
                pairing = Add(call, pairing, fixture.Away, match.Away.Runs, match.Home.Runs);
                if (!toEnd) break;
            }
    }

    /// <summary>Simulates the rest of the post-season when the player's club is out of it.</summary>
    public static void Finish(Call call, ClubSeason season)
    {
        PlayOthers(call, season, SeriesType.POSTSEASON_PLAYOFF, toEnd: true);
        PlayOthers(call, season, SeriesType.POSTSEASON_FINAL, toEnd: true);
    }

    /// <summary>Returns a team's result: 1: champion, 2: lost the final, 3: lost a play-off.</summary>
    public static int PlaceOf(Call call, int team) =>
        Of(call).Find(static pairing => pairing.Series == SeriesType.POSTSEASON_FINAL) is { } final && final.Has(team) ? final.Winner == team ? 1 : 2 : 3;

    public static PostSeasonState State(Call call)
    {
        var pairings = Of(call);
        // Only counts up to the first unfinished pairing, since the client takes this many from the start of the list.
        var ended = pairings.GroupBy(static pairing => pairing.Series).Select(static series => (series.Key, series.TakeWhile(static pairing => pairing.Winner != 0).Count())).ToList();
        return new PostSeasonState(ended, pairings.ConvertAll(static pairing => new PairingResult(pairing.Series, pairing.Seed, pairing.Round, pairing.Rule.victoryPoint, pairing.Winner)),
            [.. pairings.SelectMany(static pairing => Enumerable.Range(1, 2).Select(place =>
                new PairingPlace(pairing.Series, pairing.Seed, pairing[place].Team, (byte)place, pairing[place].Win, pairing[place].Lose, pairing[place].Draw)))]);
    }
}
