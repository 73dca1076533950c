/*
 * Tests whether skill pays by letting simulated hands play whole matches and comparing their
 * figures with wanted ranges. The command runs in two roles: the parent goes through the hands,
 * starts jobs that call it again with --tally, and adds up the HandTally that each wrote. A job
 * plays its matches one after another, with seeds counting up, and feeds a single tally after each
 * step. The parent always names both the batting and the pitching hand for its jobs. The word
 * "anything" leads to RestlessGames instead.
 */
using System.Text.Json;
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tools.Hand;

/// <summary>
/// Plays matches through the player's own controls, with simulated hands that are more or less skilled. The better ones must
/// have better results.
/// </summary>
sealed class HandCommand : ICommand
{
    /// <summary>A simulated hand, and the figures that it should reach against a club as good as its own.</summary>
    sealed record Hand(string Name, string About, PlayingHand.Skill Skill, params (string Figure, double Least, double Most)[] Wanted);

    /// <summary>How far a hand is off in time is given as a standard deviation in seconds.</summary>
    static readonly Hand[] hands =
    [
        new("steady", "a steady hand", new(PlayingHand.Kind.Steady), ("average", 0.38, 0.45), ("home runs", 0, 2), ("won", 0.85, 0.95)),
        new("practised", "a practised hand, 30 ms off", new(PlayingHand.Kind.Steady, 0.03f), ("average", 0.3, 0.35), ("home runs", 1, 1.6), ("runs", 6, 8), ("runs against", 3, 4), ("won", 0.7, 0.8)),
        new("patient", "the same one, waiting for good pitches until it has two strikes", new(PlayingHand.Kind.Patient, 0.03f), ("average", 0.34, 0.39), ("home runs", 1, 1.6), ("walks", 8.5, 12), ("won", 0.8, 0.95)),
        new("beginner", "a beginner's hand, 80 ms off", new(PlayingHand.Kind.Steady, 0.08f), ("average", 0.2, 0.25), ("home runs", 0.5, 1), ("runs", 3, 4.5), ("runs against", 4, 5), ("won", 0.35, 0.5)),
        new("random", "random presses", new(PlayingHand.Kind.Wild), ("average", 0, 0.1), ("runs", 0, 1), ("won", 0, 0.05)),
        new("idle", "no swing and no release", new(PlayingHand.Kind.Idle), ("won", 0, 0.05)),
    ];

    public string Use => "hand [steady | practised | patient | beginner | random | idle] [--bat HAND] [--mound HAND] [--difficulty 3] [--club 3] [--levels MORE] [--games 8] [--seed 1] [--jobs 8] [--set TABLE:ROW=VALUE]... | hand anything [--games 8] [--seed 1] [--jobs 8] [--log [--men SECOND]]";
    public string About => "plays whole matches through the player's controls, with skilled and unskilled hands. It reports whether skill pays. HAND is one of them; --bat and --mound give all of them another hand for batting or pitching. --difficulty sets how strong the opponents are, --club how strong his own club is, and --levels makes his cards so many levels higher. \"hand anything\" presses any control at any moment and looks for faults; --log prints everything that happens, and --men where everybody is in each tick of that second";

    public int Run(Arguments arguments)
    {
        if (arguments.Rest() is ["anything", ..])
        {
            // Takes the word off, so that only the options are left for RestlessGames.
            arguments.Word();
            return RestlessGames.Play(arguments);
        }
        int seed = arguments.Number("seed", 1), games = arguments.Number("games", 8), jobs = arguments.Number("jobs", Math.Max(1, Environment.ProcessorCount / 2));
        int difficulty = Level("difficulty"), club = Level("club"), levels = arguments.Number("levels", 0);
        // The table changes are read here, but a job applies them only once a match has loaded its
        // tables.
        var (file, tries) = (arguments.Option("tally"), TableTries.Read(arguments));
        PlayingHand.Skill? bat = Skill(arguments.Option("bat")), mound = Skill(arguments.Option("mound"));
        string? only = arguments.Word();
        // Null when no hand is named, which means all of them. An unknown name throws.
        var skill = Skill(only);
        arguments.End();
        // A job needs both --bat and --mound, as a missing one makes Value throw. The parent
        // passes both.
        if (file != null) return Share(file, bat!.Value, mound!.Value, difficulty, club, levels, seed, games, tries);

        string[] sets = [.. tries.SelectMany(static set => new[] { "--set", set })], higher = levels > 0 ? ["--levels", $"{levels}"] : [];
        bool isSound = true;
        // The wanted figures hold for an average club against its equal, with the same hand at bat
        // and on the mound. Any option that changes this turns the judgement off; --set doesn't.
        bool isJudged = bat == null && mound == null && difficulty == SeasonClubs.Average && club == SeasonClubs.Average && levels == 0;
        // The &= always calls Play, so the later hands are played even after one has failed.
        foreach (var hand in hands.Where(hand => skill == null || hand.Skill == skill)) isSound &= Play(hand);
        return isSound ? 0 : 1;

        // Without the option the level is the average one; a number above the highest level is
        // refused.
        int Level(string option) => arguments.Number(option, SeasonClubs.Average) is var level && level <= SeasonClubs.Levels ? level : throw new UseException($"--{option} needs a number up to {SeasonClubs.Levels}");

        bool Play(Hand hand)
        {
            // Turns a skill back into its name for the job's command line. Two hands with the same
            // skill would both get the first one's name, so skills in the table must differ.
            string Name(PlayingHand.Skill? other) => other == null ? hand.Name : hands.First(hand => hand.Skill == other).Name;
            var all = new HandTally();
            // The options say who plays. The first name is for the command that is printed with a fault, which would play all hands without it.
            var (texts, isWhole) = Jobs.Run(seed, games, jobs, (first, share, to) => ["hand", hand.Name, "--seed", $"{first}", "--games", $"{share}", "--tally", to,
                "--bat", Name(bat), "--mound", Name(mound), "--difficulty", $"{difficulty}", "--club", $"{club}", .. higher, .. sets]);
            // Adds sums, not averages, so each job weighs as much as the games and at bats that it
            // played.
            foreach (var text in texts) all.Add(JsonSerializer.Deserialize<HandTally>(text)!);
            Console.WriteLine($"{hand.About}:");
            foreach (var line in all.Lines()) Console.WriteLine($"  {line}");
            if (isJudged)
                foreach (var (figure, least, most) in hand.Wanted) isWhole &= Hold(figure, all[figure], least, most);
            return isWhole;
        }
    }

    internal static PlayingHand.Skill? Skill(string? name) => name == null ? null
        : hands.FirstOrDefault(hand => hand.Name == name) is { } hand ? hand.Skill
        : throw new UseException($"there is no hand '{name}'; valid: {string.Join(", ", hands.Select(static hand => hand.Name))}");

    /// <summary>
    /// Both limits belong to the range: 0.95 still passes for a most of 0.95.
    /// </summary>
    static bool Hold(string name, double value, double least, double most)
    {
        bool isHeld = value >= least && value <= most;
        Console.WriteLine($"  {name,-20} {value,7:f3} {least,8:f2} {most,8:f2}  {(isHeld ? "ok" : "out")}");
        return isHeld;
    }

    static int Share(string file, PlayingHand.Skill bat, PlayingHand.Skill mound, int difficulty, int club, int levels, int seed, int games, List<string> tries)
    {
        int faults = 0;
        // Holds the command that repeats the present match. The listener below reads it when an
        // error comes, so it must be set before each match starts.
        string again = "";
        using var log = Log.Listen((level, line) =>
        {
            if (level != LogLevel.Error || !line.StartsWith("[MATCH]", StringComparison.Ordinal)) return;
            faults++;
            Console.WriteLine($"{again} # {line}");
        });
        var tally = new HandTally();
        for (int i = 0; i < games; i++)
        {
            // One number decides both the clubs and the course of the match, so it is enough to
            // repeat it.
            int number = seed + i;
            again = Jobs.Again(number);
            var (home, away) = SeasonClubs.Pair(number);
            var failure = PlayedMatch.Play((ulong)number, () =>
            {
                // PlayedMatch calls this after loading the tables, for each match anew. The
                // changes must come before the sides are built, or the cards would be made from
                // the old values.
                TableTries.Apply(tries);
                var (theirs, own) = (SeasonClubs.Side(away, difficulty), SeasonClubs.Side(home, club));
                // Raises only the player's club; the opponents keep the strength that --difficulty
                // gave them.
                if (levels > 0) SeasonClubs.Raise(own, level => level + levels);
                var match = DataLoader.Between(theirs, own)!;
                // The player always has the home club.
                match.teamMgr.homeTeam!.myTeam = true;
                match.SetModule(PlayModuleType.SeasonSinglePlay);
                return match;
            }, tally.Look, bat, mound);
            if (failure == null) continue;
            // One match may be counted here and by the listener too; only whether the count is
            // zero matters.
            faults++;
            Console.WriteLine($"{again} # {failure}");
        }
        File.WriteAllText(file, JsonSerializer.Serialize(tally));
        return faults == 0 ? 0 : 1;
    }
}
