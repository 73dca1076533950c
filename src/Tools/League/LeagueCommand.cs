/*
 * Plays many simulated seasons and checks their averages against fixed ranges; the exit code is 1
 * if a figure lies outside its range. Run loads the tables, applies the values of --set, and only
 * then builds ReckonedGames. Each season is a PennantRace with its own tally, from which the
 * leaders come, while a second LeagueTally adds up all seasons for the standings and means.
 * Strength and PlayersSeason then play further matches for the remaining figures.
 */
using System.Diagnostics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Tools.Economy;

namespace Ballclub.Tools;

/// <summary>Simulates seasons of the computer's clubs, and prints whether their figures are believable.</summary>
sealed class LeagueCommand : ICommand
{
    /// <summary>144 games for each club.</summary>
    const int Rounds = 180;
    /// <summary>The longest season for a player: 24 games for each club. In such a short season, luck matters more.</summary>
    const int PlayersRounds = 30, PlayersSeasons = 2000;
    /// <summary>The middle one of the five difficulties.</summary>
    const int Difficulty = 3, Difficulties = 5;
    /// <summary>The only statistic of the leaders in which a lower value is better.</summary>
    const string LowestFirst = "earned-run-average";

    public string Use => "league [--seasons 10] [--seed 1] [--set TABLE:ROW=VALUE]...";
    public string About => "simulates whole seasons and prints standings, leaders, and whether the figures of a game are believable";

    public int Run(Arguments arguments)
    {
        int seasons = arguments.Number("seasons", 10), seed = arguments.Number("seed", 1);
        var tries = TableTries.Read(arguments);
        arguments.End();
        using (Log.Capture(out _)) AppTables.Initialize();
        // This has to come before ReckonedGames is made. That class reads its rates from the
        // tables at once and keeps each team after its first use, so a later change wouldn't reach
        // them.
        TableTries.Apply(tries);

        var games = new ReckonedGames();
        // The seasons, Strength and PlayersSeason draw from this one generator in turn, so another
        // number of seasons also changes the later figures of the same seed.
        var luck = new Chance((ulong)seed);
        var all = new LeagueTally(PennantRace.Clubs);
        var leaders = new Dictionary<string, (float Value, int Card)>();
        var watch = Stopwatch.StartNew();
        for (int i = 0; i < seasons; i++)
        {
            var race = new PennantRace(games, club => games.SeasonTeamOf(Difficulty, club), luck);
            while (race.Rounds < Rounds)
                foreach (var (away, home, match) in race.PlayRound()) all.Add(match, away, home);
            // The race's own tally covers one season, so a leader's value is the best of any
            // single season and not a sum. If two are equal, the earlier one stays.
            foreach (var (name, value, card) in Leaders(race.Tally))
                if (!leaders.TryGetValue(name, out var best) || (name == LowestFirst ? value < best.Value : value > best.Value)) leaders[name] = (value, card);
        }
        // Taken before Strength and PlayersSeason run, so their matches don't count in the time of
        // a round.
        double round = watch.Elapsed.TotalMicroseconds / seasons / Rounds;

        Console.WriteLine($"{"",-28} {"won",5} {"lost",5} {"drawn",5} {"rate",7} {"runs",6} {"allowed",7}");
        // Index pairs each row with its club before the sorting, as a row doesn't hold its club's
        // number. Clubs count from 0 here and from 1 in the table.
        foreach (var (club, row) in all.Standings.Index().OrderByDescending(static entry => entry.Item.Rate))
            Console.WriteLine($"{Manage.Utility.GetString(TeamGroupTBL.GetData(club + 1)!.teamNameFullNo),-28} {row.Won,5} {row.Lost,5} {row.Drawn,5} {row.Rate,7:0.000} {row.Runs,6} {row.Allowed,7}");
        Console.WriteLine();
        foreach (var (name, (value, card)) in leaders) Console.WriteLine($"{name,-28} {value,7:0.###}  {PlayerTBL.GetData(card)?.fullName}");
        Console.WriteLine();
        bool isSound = true;
        // This list is complete before the loop starts, so all further matches are played before
        // the first figure is printed.
        foreach (var (name, value, least, most) in (IEnumerable<(string, float, float, float)>)[.. all.Means, ("won-by-legends", Strength(games, luck), 0.6f, 0.72f), .. PlayersSeason(games, luck)])
        {
            // Both limits belong to the range. A share of nothing, 0 / 0, is NaN, which fails both
            // comparisons and is printed as "out".
            bool isIn = value >= least && value <= most;
            isSound &= isIn;
            Console.WriteLine($"{name,-28} {value,7:0.000} {least,7:0.###} {most,7:0.###}  {(isIn ? "ok" : "out")}");
        }
        Console.WriteLine($"\na round takes {round:0} microseconds");
        return isSound ? 0 : 1;
    }

    /// <summary>The results of a player's seasons on average, and how often the better club wins at each difficulty.</summary>
    static IEnumerable<(string Name, float Value, float Least, float Most)> PlayersSeason(ReckonedGames games, Chance luck)
    {
        float best = 0, worst = 0, champion = 0;
        var betterWins = new float[Difficulties];
        for (int i = 0; i < PlayersSeasons; i++)
        {
            // Runs through 1 to 5 again and again, so 2000 seasons give 400 for each difficulty.
            int difficulty = 1 + i % Difficulties;
            var race = new PennantRace(games, club => games.SeasonTeamOf(difficulty, club), luck);
            int won = 0, lost = 0;
            while (race.Rounds < PlayersRounds)
                foreach (var (away, home, match) in race.PlayRound())
                {
                    // Both differences are away minus home, so their product is positive if the
                    // better club won: a gap of -2 and runs of -3 give 6, a win for the better
                    // home club. Draws count as neither won nor lost.
                    double gap = Ability.Of(games.SeasonTeamOf(difficulty, away)) - Ability.Of(games.SeasonTeamOf(difficulty, home));
                    int runs = match.Away.Runs - match.Home.Runs;
                    if (gap * runs > 0) won++;
                    else if (runs != 0) lost++;
                }
            best += race.Tally.Standings.Max(static club => club.Rate);
            worst += race.Tally.Standings.Min(static club => club.Rate);
            champion += race.Tally.Regulars.Max(static entry => entry.Line.AVG);
            betterWins[difficulty - 1] += (float)won / (won + lost);
        }
        yield return ("best-club-of-24-games", best / PlayersSeasons, 0.6f, 0.7f);
        yield return ("worst-club-of-24-games", worst / PlayersSeasons, 0.3f, 0.4f);
        yield return ("champion-of-24-games", champion / PlayersSeasons, 0.33f, 0.38f);
        // Each sum holds only a fifth of the seasons, hence the factor: a sum of 240 gives 240 * 5
        // / 2000 = 0.6, the mean of 400 seasons.
        for (int i = 0; i < Difficulties; i++) yield return ($"better-club-wins-at-{i + 1}", betterWins[i] * Difficulties / PlayersSeasons, 0.5f, 1);
    }

    /// <summary>
    /// Needs a tally in which somebody qualifies, since MaxBy and MinBy throw an exception for an
    /// empty sequence of these tuples.
    /// </summary>
    static IEnumerable<(string Name, float Value, int Card)> Leaders(LeagueTally season)
    {
        yield return Batter("average", static line => line.AVG);
        yield return Batter("home-runs", static line => line.GetRecord(BatterRecord.Type.Homerun));
        yield return Batter("runs-batted-in", static line => line.GetRecord(BatterRecord.Type.RBI));
        yield return Batter("steals", static line => line.GetRecord(BatterRecord.Type.StealSuccess));
        yield return Pitcher(LowestFirst, season.Rotation.MinBy(static entry => entry.Line.ERA).Line, static line => line.ERA);
        // These are sought among all pitchers, so a reliever can lead in saves. The earned run
        // average above is limited to Rotation, or a few innings without a run would win it.
        foreach (var (name, type) in ((string, PitcherRecord.Type)[])[("wins", PitcherRecord.Type.Win), ("saves", PitcherRecord.Type.Save), ("strikeouts", PitcherRecord.Type.PStrikeOut)])
            yield return Pitcher(name, season.Pitchers.MaxBy(entry => entry.Line.GetRecord(type)).Line, line => line.GetRecord(type));

        (string, float, int) Batter(string name, Func<BatterRecord, float> value)
        {
            var best = season.Regulars.MaxBy(entry => value(entry.Line)).Line;
            return (name, value(best), best.cardTID);
        }

        static (string, float, int) Pitcher(string name, PitcherRecord best, Func<PitcherRecord, float> value) => (name, value(best), best.TID);
    }

    /// <summary>How often a club of the highest difficulty beats one of the middle difficulty: legends against common cards.</summary>
    static float Strength(ReckonedGames games, Chance luck)
    {
        const int Matches = 4000;
        int won = 0, lost = 0;
        for (int i = 0; i < Matches; i++)
        {
            // All clubs, and all starters of each.
            var strong = new MatchSide(0, games.SeasonTeamOf(Difficulties, i % 5), i / 5 % 5);
            // Clubs and starters repeat after 125 matches, and home and away after two, so 4000
            // matches play each of the 250 cases 16 times. Match 37 has strong club 2 with starter
            // 2 at home against common club 3 with starter 1.
            var common = new MatchSide(1, games.SeasonTeamOf(Difficulty, (i + 1) % 5), i / 25 % 5);
            games.Play(i % 2 == 0 ? strong : common, i % 2 == 0 ? common : strong, luck);
            // Play works on the two sides that it is given, so the result is read from them.
            if (strong.Runs > common.Runs) won++;
            else if (strong.Runs < common.Runs) lost++;
        }
        return (float)won / (won + lost);
    }
}
