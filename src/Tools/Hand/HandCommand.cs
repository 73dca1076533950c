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

    /// <summary>Seconds off are a standard deviation.</summary>
    static readonly (string Name, string About, PlayingHand.Skill Skill)[] hands =
    [
        ("steady", "a steady hand", new(PlayingHand.Kind.Steady)),
        ("practised", "a practised hand, 30 ms off", new(PlayingHand.Kind.Steady, 0.03f)),
        ("beginner", "a beginner's hand, 80 ms off", new(PlayingHand.Kind.Steady, 0.08f)),
        ("random", "random presses", new(PlayingHand.Kind.Wild)),
        ("idle", "no swing and no release", new(PlayingHand.Kind.Idle)),
    ];

    public string Use => "hand [steady | practised | beginner | random | idle] [--bat HAND] [--mound HAND] [--difficulty 3] [--club 3] [--games 8] [--seed 1] [--jobs 8] [--set TABLE:ROW=VALUE]...";
    public string About => "plays whole matches by the player's controls, with good and bad hands, or one of them; another hand may bat or pitch for all. Difficulty is that of the season's clubs he meets, club that of his own";

    public int Run(Arguments arguments)
    {
        int seed = arguments.Number("seed", 1), games = arguments.Number("games", 8), jobs = arguments.Number("jobs", Math.Max(1, Environment.ProcessorCount / 2));
        int difficulty = Level("difficulty"), club = Level("club");
        var (file, tries) = (arguments.Option("tally"), TableTries.Read(arguments));
        PlayingHand.Skill? bat = Skill(arguments.Option("bat")), mound = Skill(arguments.Option("mound"));
        string? only = arguments.Word();
        var skill = Skill(only);
        arguments.End();
        if (file != null) return Share(file, bat!.Value, mound!.Value, difficulty, club, seed, games, tries);

        string[] sets = [.. tries.SelectMany(static set => new[] { "--set", set })];
        bool isSound = true;
        var tallies = hands.Where(hand => skill == null || hand.Skill == skill).ToDictionary(static hand => hand.Name, Play);
        if (skill != null || bat != null || mound != null || difficulty != SeasonClubs.Average || club != SeasonClubs.Average) return isSound ? 0 : 1;
        var (steady, practised, beginner, wild, idle) = (tallies["steady"], tallies["practised"], tallies["beginner"], tallies["random"], tallies["idle"]);
        bool isGood = isSound & Hold("steady hits", steady.Average, SteadyLeast, 1) & Hold("random hits", wild.Average, 0, WildMost)
            & Hold("practice in runs", practised.Lead - beginner.Lead, PracticeLeast, 99) & Hold("lead without a hand", idle.Lead, -99, -PracticeLeast);
        return isGood ? 0 : 1;

        int Level(string option) => arguments.Number(option, SeasonClubs.Average) is var level && level <= SeasonClubs.Levels ? level : throw new UseException($"--{option} wants a number up to {SeasonClubs.Levels}");

        HandTally Play((string Name, string About, PlayingHand.Skill Skill) hand)
        {
            string Name(PlayingHand.Skill? other) => other == null ? hand.Name : hands.First(hand => hand.Skill == other).Name;
            var all = new HandTally();
            var (texts, isWhole) = Jobs.Run(seed, games, jobs, (first, share, to) => ["hand", "--seed", $"{first}", "--games", $"{share}", "--tally", to,
                "--bat", Name(bat), "--mound", Name(mound), "--difficulty", $"{difficulty}", "--club", $"{club}", .. sets]);
            isSound &= isWhole;
            foreach (var text in texts) all.Add(JsonSerializer.Deserialize<HandTally>(text)!);
            Console.WriteLine($"{hand.About}:");
            foreach (var line in all.Lines()) Console.WriteLine($"  {line}");
            return all;
        }
    }

    static PlayingHand.Skill? Skill(string? name) => name == null ? null
        : hands.FirstOrDefault(hand => hand.Name == name) is { Name: not null } hand ? hand.Skill
        : throw new UseException($"no hand '{name}' among: {string.Join(", ", hands.Select(static hand => hand.Name))}");

    static bool Hold(string name, double value, double least, double most)
    {
        bool isHeld = value >= least && value <= most;
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name,-20} {value,7:f3} {least,8:f2} {most,8:f2}  {(isHeld ? "ok" : "out")}"));
        return isHeld;
    }

    static int Share(string file, PlayingHand.Skill bat, PlayingHand.Skill mound, int difficulty, int club, int seed, int games, List<string> tries)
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
                var match = DataLoader.BetweenClubs(SeasonClubs.Team(away, difficulty), SeasonClubs.Team(home, club))!;
                match.teamMgr.homeTeam!.myTeam = true;
                match.SetModule(PlayModuleType.SeasonSinglePlay);
                return match;
            }, tally.Look, bat, mound);
            if (failure == null) continue;
            faults++;
            Console.WriteLine($"seed {number}: {failure}");
        }
        File.WriteAllText(file, JsonSerializer.Serialize(tally));
        return faults == 0 ? 0 : 1;
    }
}
