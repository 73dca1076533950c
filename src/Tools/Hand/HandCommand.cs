using System.Globalization;
using System.Text.Json;
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tools.Hand;

/// <summary>Plays matches by the player's own controls: what a steady hand makes of them, and what pressing at random does.</summary>
sealed class HandCommand : ICommand
{
    const double SteadyLeast = 0.4, RandomMost = 0.15;

    public string Use => "hand [--games 8] [--seed 1] [--jobs 8] [--set TABLE:ROW=VALUE]...";
    public string About => "plays whole matches by the player's controls, with a steady hand and with random presses: batting averages";

    public int Run(Arguments arguments)
    {
        int seed = arguments.Number("seed", 1), games = arguments.Number("games", 8), jobs = arguments.Number("jobs", Math.Max(1, Environment.ProcessorCount / 2));
        var (file, isSteady, tries) = (arguments.Option("tally"), arguments.Flag("steady"), TableTries.Read(arguments));
        arguments.End();
        if (file != null) return Share(file, isSteady, seed, games, tries);

        string[] sets = [.. tries.SelectMany(static set => new[] { "--set", set })];
        bool isSound = true;
        var (steady, random) = (Play(steady: true), Play(steady: false));
        Tell("a steady hand", steady);
        Tell("random presses", random);
        bool isGood = isSound && steady.Average >= SteadyLeast && random.Average <= RandomMost;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"steady {steady.Average:f3} (at least {SteadyLeast:f3}), random {random.Average:f3} (at most {RandomMost:f3}): {(isGood ? "ok" : "out")}"));
        return isGood ? 0 : 1;

        HandTally Play(bool steady)
        {
            var all = new HandTally();
            var (texts, isWhole) = Jobs.Run(seed, games, jobs, (first, share, to) => ["hand", "--seed", $"{first}", "--games", $"{share}", "--tally", to, .. steady ? new[] { "--steady" } : [], .. sets]);
            isSound &= isWhole;
            foreach (var text in texts) all.Add(JsonSerializer.Deserialize<HandTally>(text)!);
            return all;
        }
    }

    static void Tell(string hand, HandTally tally)
    {
        Console.WriteLine($"{hand}:");
        foreach (var line in tally.Lines()) Console.WriteLine($"  {line}");
    }

    static int Share(string file, bool isSteady, int seed, int games, List<string> tries)
    {
        using var log = Log.Listen(static (_, _) => { });
        var tally = new HandTally();
        int faults = 0;
        for (int i = 0; i < games; i++)
        {
            int number = seed + i;
            var (home, away) = SeasonClubs.Pair(number);
            var failure = PlayedMatch.Play((ulong)number, () =>
            {
                TableTries.Apply(tries);
                var match = DataLoader.BetweenClubs(SeasonClubs.Team(away), SeasonClubs.Team(home))!;
                match.teamMgr.homeTeam!.myTeam = true;
                match.SetModule(PlayModuleType.SeasonSinglePlay);
                return match;
            }, tally.Look, isSteady);
            if (failure == null) continue;
            faults++;
            Console.WriteLine($"seed {number}: {failure}");
        }
        File.WriteAllText(file, JsonSerializer.Serialize(tally));
        return faults == 0 ? 0 : 1;
    }
}
