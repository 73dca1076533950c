using System.Diagnostics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub.Tools;

/// <summary>Plays a match of two computer clubs without a window.</summary>
sealed class MatchCommand : ICommand
{
    const int Level = 3;

    public string Use => "match [--seed 1] [--clubs AWAY HOME] [--park PARK] [--log] [--until STATE]";
    public string About => "plays a whole match without a window: line score, box score and the hash of all that happened";

    public int Run(Arguments arguments)
    {
        int seed = arguments.Number("seed", 1);
        var (away, park, until) = (arguments.Option("clubs"), arguments.Option("park"), arguments.Option("until"));
        bool isLogged = arguments.Flag("log");
        string? home = away == null ? null : arguments.Word() ?? throw new UseException("--clubs wants two clubs");
        arguments.End();
        var last = until == null ? GameStateType.GameEnd : Enum.TryParse(until, out GameStateType state) ? state : throw new UseException($"no state '{until}'");

        using var log = Log.Listen((level, line) =>
        {
            if (isLogged || level == LogLevel.Error && !line.StartsWith("#GameStateType", StringComparison.Ordinal)) Console.WriteLine(line);
        });
        var host = new HeadlessHost();
        GameContent.Into(host);
        AppTables.Initialize();
        var watch = Stopwatch.StartNew();
        var match = new WatchedMatch(host, (ulong)seed, 3103, 3203, 220001);
        bool isPlayed = match.RunTo(last);
        Console.WriteLine($"{watch.Elapsed.TotalSeconds:f2} s, {match.Match.trace.Plays} plays, {Platform.Flow.Time.Ticks} ticks");
        Console.WriteLine($"state {match.Match.trace.Hash:x16}");
        return isPlayed ? 0 : 1;
    }
}
