/*
 * Plays one or more matches in this process, or leaves them to ManyGames. Run loads the tables
 * once, and its local function Play then gives each seed a host of its own and runs the match to
 * the wanted state. Trace, play-by-play and tally are hooked to the steps of the match through
 * Stepped. Play and the log listener share the text in again, the command that repeats the current
 * match, and the faults of all matches decide the exit code.
 */
using System.Diagnostics;
using System.Text.Json;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Motion;

namespace Ballclub.Tools;

/// <summary>Plays a match of two computer clubs without a window.</summary>
sealed class MatchCommand : ICommand
{
    public string Use => "match [--seed 1] [--clubs AWAY HOME] [--park PARK] [--plays] [--log] [--until STATE] [--twice] [--games 1 [--jobs 8] [--set TABLE:ROW=VALUE]...]";
    public string About => "plays a whole match without a window. It prints the line score, the box score and a hash of everything that happened. --plays also prints each plate appearance, --log each step; --twice checks that a seed repeats the match exactly. With --games it plays many matches and compares their figures with those of real leagues";

    public int Run(Arguments arguments)
    {
        int seed = arguments.Number("seed", 1), games = arguments.Number("games", 1);
        var (away, park, until) = (arguments.Option("clubs"), arguments.Option("park"), arguments.Option("until"));
        var (isLogged, isTwice, isTold) = (arguments.Flag("log"), arguments.Flag("twice"), arguments.Flag("plays"));
        int jobs = arguments.Number("jobs", Math.Max(1, Environment.ProcessorCount / 2));
        var (tallyFile, tries) = (arguments.Option("tally"), TableTries.Read(arguments));
        // The option holds only the away club; the home club is the next free word and can't be
        // left out.
        string? home = away == null ? null : arguments.Word() ?? throw new UseException("--clubs needs two clubs");
        arguments.End();
        // Upper and lower case are the same here, and without --until the match runs to GameEnd.
        var last = until == null ? GameStateType.GameEnd : Enum.TryParse(until, true, out GameStateType state) ? state : throw new UseException($"there is no state '{until}'");

        // The processes of ManyGames get --tally, which keeps them from starting further processes
        // here. --twice and --log also stay in this process.
        if (games > 1 && !isTwice && !isLogged && tallyFile == null)
            return ManyGames.Play(seed, games, jobs, [.. away == null ? [] : new[] { "--clubs", away, home! }, .. park == null ? [] : new[] { "--park", park }, .. tries.SelectMany(static set => new[] { "--set", set })]);

        // Captured by the listener and set by Play before each match, so that a logged fault names
        // the match it belongs to.
        string again = "";
        using var log = Log.Listen((level, line) =>
        {
            // State lines are dropped without --log. With it, the word after the first blank is
            // the state that Moment describes.
            if (line.StartsWith("#GameStateType", StringComparison.Ordinal))
            {
                if (isLogged) Console.WriteLine(Moment(line[(line.IndexOf(' ') + 1)..]));
            }
            else if (isLogged && line.StartsWith("[COMMENT]", StringComparison.Ordinal)) Console.WriteLine($"{Platform.Flow.Time.Now,8:f2} {line}");
            else if (level == LogLevel.Error && line.StartsWith("[MATCH]", StringComparison.Ordinal)) Console.WriteLine($"{again} # {line}");
            else if (isLogged) Console.WriteLine(line);
        });
        GameContent.Into(new HeadlessHost());
        MotionLibrary.Main.ReadLater();
        AppTables.Initialize();
        // The tries change values in the tables, so they come after the tables are initialized and
        // before any match.
        TableTries.Apply(tries);
        int stadium = LocalMatch.Park(park);
        var tally = tallyFile == null ? null : new GameTally();

        int faults = 0;
        var views = new ViewTrace();
        for (int i = 0; i < games; i++)
        {
            var match = Play(seed + i);
            var trace = match.Match.trace;
            if (games == 1 && match.Match.GetGameState() == GameStateType.GameEnd) BoxScore.Write(match.Match);
            // The second run differs in isSeen, so this also checks that being seen doesn't change
            // the match. Difference returns null for equal traces.
            if (isTwice) Console.WriteLine(MatchTrace.Difference(trace, Play(seed + i, isSeen: true).Match.trace) ?? "both runs are the same");
            if (games == 1) Console.WriteLine($"state {trace.Hash:x16}, views {views.Hash:x16}");
        }
        // The process that started this one reads the file and adds it to the others.
        if (tally != null) File.WriteAllText(tallyFile!, JsonSerializer.Serialize(tally));
        return faults == 0 ? 0 : 1;

        WatchedMatch Play(int number, bool isSeen = false)
        {
            // Unless clubs are named, all clubs play each other, in all ballparks.
            var (first, second) = SeasonClubs.Pair(tallyFile == null ? 0 : number);
            int awayTeam = away == null ? SeasonClubs.Team(first) : LocalMatch.Team(away), homeTeam = home == null ? SeasonClubs.Team(second) : LocalMatch.Team(home);
            // Again leaves out --tally, and without it Play would always take pair 0. The clubs
            // are therefore written out, or the command would repeat another match.
            again = Jobs.Again(number) + (away == null ? $" --clubs {awayTeam} {homeTeam}" : "");
            var watch = Stopwatch.StartNew();
            var host = new HeadlessHost();
            GameContent.Into(host);
            var match = new WatchedMatch(host, (ulong)number, awayTeam, homeTeam, stadium) { IsSeen = isSeen };
            // Only one of these watches, and --log goes before --plays and the tally.
            if (isLogged) match.Stepped = new PlayLog().Look;
            else if (isTold) match.Stepped = new PlayByPlay(match.Match, Console.Out).Look;
            else if (tally != null) match.Stepped = () => tally.Look(match.Match);
            // Added to the watcher above, not in its place. The second run of --twice is left out,
            // so the hash covers one match.
            if (games == 1 && !isSeen) match.Stepped += views.Look;
            if (!match.RunTo(last)) Say($"stopped by {match.Failure}");
            // Faults noticed during the match count even when it reached its last state.
            faults += match.Match.watch.Faults;
            tally?.AddBooks(match.Match);
            var info = match.Match.gameInfo;
            if (isTwice || games > 1 && tally == null) Console.WriteLine($"seed {number}: {info.awayScore}-{info.homeScore} in {info.inning}, {match.Match.trace.Plays} pitches, {Platform.Flow.Time.Now / 60:f0} minutes, {watch.Elapsed.TotalSeconds:f2} s, state {match.Match.trace.Hash:x16}");
            return match;

            void Say(string fault)
            {
                faults++;
                Console.WriteLine($"{again} # {fault}");
            }
        }
    }

    /// <summary>A line for the beginning of a state: its time, the result of the pitch, the count, and who is on base.</summary>
    static string Moment(string state)
    {
        var info = TheMatch.gameInfo!;
        // Runners on first and third give "1-3", empty bases "---".
        string bases = string.Concat(Enumerable.Range(1, 3).Select(static i => Engine.OFFENSE_MANAGER.GetRunner(i) != null ? $"{i}" : "-"));
        string hit = info.isHit ? $" {info.hitForce:f2} {info.LHValue:f0} {info.LRValue:f0}, {info.impactDistance:f0} m" : "";
        // Only the line for Throw names the type of pitch.
        string pitch = state == nameof(GameStateType.Throw) ? $" {Manage.Utility.GetPitchTypeEngString(info.pitchTID)}" : "";
        return $"{Platform.Flow.Time.Now,8:f2} {state,-14} {info.hitResult,-11} {info.ballCount}-{info.strikeCount} {info.outCount} out {bases}{hit}{pitch}";
    }
}
