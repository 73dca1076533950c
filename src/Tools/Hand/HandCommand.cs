using System.Globalization;
using System.Text.Json;
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tools.Hand;

/// <summary>Plays matches by the player's own controls, with hands that are more or less good at it: practice must pay.</summary>
sealed class HandCommand : ICommand
{
    const double SteadyLeast = 0.4, WildMost = 0.15;
    /// <summary>Runs that a practised hand is better than a beginner's, by game.</summary>
    const double PracticeLeast = 2;

    /// <summary>Milliseconds off are a standard deviation.</summary>
    static readonly (string Name, PlayingHand.Kind Kind, int Off)[] hands =
    [
        ("a steady hand", PlayingHand.Kind.Steady, 0),
        ("a practised hand, 30 ms off", PlayingHand.Kind.Steady, 30),
        ("a beginner's hand, 80 ms off", PlayingHand.Kind.Steady, 80),
        ("random presses", PlayingHand.Kind.Wild, 0),
        ("no swing and no release", PlayingHand.Kind.Idle, 0),
    ];

    public string Use => "hand [--games 8] [--seed 1] [--jobs 8] [--set TABLE:ROW=VALUE]...";
    public string About => "plays whole matches by the player's controls, with good and bad hands: batting averages and runs";

    public int Run(Arguments arguments)
    {
        int seed = arguments.Number("seed", 1), games = arguments.Number("games", 8), jobs = arguments.Number("jobs", Math.Max(1, Environment.ProcessorCount / 2));
        var (file, hand, tries) = (arguments.Option("tally"), arguments.Number("hand", 1) - 1, TableTries.Read(arguments));
        arguments.End();
        if (file != null) return Share(file, hand, seed, games, tries);

        string[] sets = [.. tries.SelectMany(static set => new[] { "--set", set })];
        bool isSound = true;
        var tallies = new HandTally[hands.Length];
        for (int i = 0; i < hands.Length; i++) Tell(hands[i].Name, tallies[i] = Play(i));
        var (steady, practised, beginner, wild, idle) = (tallies[0], tallies[1], tallies[2], tallies[3], tallies[4]);
        bool isGood = isSound & Hold("steady hits", steady.Average, SteadyLeast, 1) & Hold("random hits", wild.Average, 0, WildMost)
            & Hold("practice in runs", practised.Lead - beginner.Lead, PracticeLeast, 99) & Hold("lead without a hand", idle.Lead, -99, -PracticeLeast);
        return isGood ? 0 : 1;

        HandTally Play(int which)
        {
            var all = new HandTally();
            var (texts, isWhole) = Jobs.Run(seed, games, jobs, (first, share, to) => ["hand", "--seed", $"{first}", "--games", $"{share}", "--tally", to, "--hand", $"{which + 1}", .. sets]);
            isSound &= isWhole;
            foreach (var text in texts) all.Add(JsonSerializer.Deserialize<HandTally>(text)!);
            return all;
        }
    }

    static bool Hold(string name, double value, double least, double most)
    {
        bool isHeld = value >= least && value <= most;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-20} {value,7:f3} {least,8:f2} {most,8:f2}  {(isHeld ? "ok" : "out")}"));
        return isHeld;
    }

    static void Tell(string hand, HandTally tally)
    {
        Console.WriteLine($"{hand}:");
        foreach (var line in tally.Lines()) Console.WriteLine($"  {line}");
    }

    static int Share(string file, int hand, int seed, int games, List<string> tries)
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
            }, tally.Look, hands[hand].Kind, hands[hand].Off / 1000f);
            if (failure == null) continue;
            faults++;
            Console.WriteLine($"seed {number}: {failure}");
        }
        File.WriteAllText(file, JsonSerializer.Serialize(tally));
        return faults == 0 ? 0 : 1;
    }
}
