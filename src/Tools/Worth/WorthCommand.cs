/*
 * Plays matches in shares and adds up their results. Without --tally, Run gives Jobs.Run the
 * argument lists of shares, which name this same command with --tally, a first seed and a number
 * of games. With --tally, Share plays those games and writes its Results as JSON to that file. Run
 * then reads the texts back, sums them and prints one row for each thing.
 */
using System.Text.Json;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub.Tools;

/// <summary>
/// Measures what everything that a player can change in his club is worth in whole matches. Clubs of the same difficulty play
/// each other, and one side differs in one thing.
/// </summary>
sealed class WorthCommand : ICommand
{
    public string Use => "worth [THING] [--seed 1] [--games 500] [--jobs 8] [--set TABLE:ROW=VALUE]...";
    public string About => "measures what levels, buffs, gear, rest and right positions are worth. A club that has them plays an equal one that lacks them";

    public int Run(Arguments arguments)
    {
        int seed = arguments.Number("seed", 1), games = arguments.Number("games", 500), jobs = arguments.Number("jobs", Environment.ProcessorCount);
        var (file, tries) = (arguments.Option("tally"), TableTries.Read(arguments));
        string? name = arguments.Word();
        arguments.End();
        var things = name == null ? Thing.All : [Thing.All.FirstOrDefault(thing => thing.Name == name) ?? throw new UseException($"there is no '{name}'; valid: {string.Join(", ", Thing.All.Select(static thing => thing.Name))}")];
        // A share plays a single thing, which the argument lists below always name.
        if (file != null) return Share(things[0], file, seed, games, tries);

        // Each change of a table becomes two arguments again, so that the shares play with the
        // same changed tables.
        string[] sets = [.. tries.SelectMany(static set => new[] { "--set", set })];
        bool isSound = true;
        Console.WriteLine($"{"",-34}{"wins",7}{"runs",8}{"against",9}");
        foreach (var thing in things)
        {
            var (texts, isWhole) = Jobs.Run(seed, games, jobs, (first, share, to) => ["worth", thing.Name, "--seed", $"{first}", "--games", $"{share}", "--tally", to, .. sets]);
            // One incomplete run makes the exit code 1, but the remaining things are still
            // measured.
            isSound &= isWhole;
            var all = texts.Select(static text => JsonSerializer.Deserialize<Results>(text)!).ToList();
            // Doubles keep the divisions below from cutting off fractions. Draws count as played
            // but not in the share of wins: 60 wins, 30 losses and 10 draws print 66.7%, while the
            // runs are divided by 100.
            double wins = all.Sum(static r => r.Wins), losses = all.Sum(static r => r.Losses), played = all.Sum(static r => r.Played);
            Console.WriteLine($"{thing.About,-34}{100 * wins / (wins + losses),6:f1}%{all.Sum(static r => r.Runs) / played,8:f2}{all.Sum(static r => r.Against) / played,9:f2}");
        }
        return isSound ? 0 : 1;
    }

    static int Share(Thing thing, string file, int seed, int games, List<string> tries)
    {
        using var log = Log.Listen(static (_, _) => { });
        GameContent.Into(new HeadlessHost());
        AppTables.Initialize();
        // The changes need the initialized tables, and must be in place before the first team is
        // built.
        TableTries.Apply(tries);
        var results = new Results();
        bool isSound = true;
        for (int number = seed; number < seed + games; number++)
        {
            // All clubs play each other, each as often at home as away.
            bool isHome = number % 2 == 0;
            // Two consecutive numbers share a pair: 6 and 7 both give pair 3, with the better side
            // at home in 6 and away in 7. An even seed and an even number of games therefore keep
            // the two sides balanced.
            var (first, second) = SeasonClubs.Pair(number / 2);
            var host = new HeadlessHost();
            GameContent.Into(host);
            // The seed is the number of the match, so it doesn't depend on how the games are
            // divided into shares.
            Chance.Seed((ulong)number);
            var (better, other) = (thing.Better(first), thing.Other(second));
            var match = new WatchedMatch(host, (isHome ? DataLoader.Between(other, better) : DataLoader.Between(better, other))!);
            if (!match.RunTo(GameStateType.GameEnd))
            {
                // A stopped match is left out of the results, so Played can be lower than the
                // number of games asked for.
                Console.WriteLine($"{Jobs.Again(number)} # stopped by {match.Failure}");
                isSound = false;
                continue;
            }
            var info = match.Match.gameInfo;
            results.Add(isHome ? info.homeScore : info.awayScore, isHome ? info.awayScore : info.homeScore);
        }
        File.WriteAllText(file, JsonSerializer.Serialize(results));
        return isSound ? 0 : 1;
    }

    /// <summary>The results, from the perspective of the club that should be better.</summary>
    sealed class Results
    {
        /// <summary>
        /// The serializer needs the public getters and setters to carry these numbers from a share
        /// to the sum.
        /// </summary>
        public int Played { get; set; }
        public int Wins { get; set; }
        public int Losses { get; set; }
        public int Runs { get; set; }
        public int Against { get; set; }

        public void Add(int runs, int against)
        {
            Played++;
            Runs += runs;
            Against += against;
            if (runs > against) Wins++;
            else if (runs < against) Losses++;
        }
    }
}
