/*
 * Loads the game's tables once from scratch, then ten times more, and compares the repeated load
 * with merely decoding and splitting the same files. The first load goes through a wrapped
 * TableReader.Source that notes which files are asked for. That list is the input for the
 * comparison, so the first load must come before it.
 */
using System.Diagnostics;
using System.Text;
using Ballclub.Platform.Base;

namespace Ballclub.Tools.Bench;

/// <summary>
/// Measures how the game loads all data tables at its start: the first time, and again in comparison with only splitting their files.
/// </summary>
sealed class Tables : IMeasurement
{
    public IEnumerable<Figure> Measure()
    {
        var source = TableReader.Source;
        using var quiet = Log.Capture(out _);
        var files = new HashSet<(string Folder, string File)>();
        TableReader.Source = (folder, file) =>
        {
            files.Add((folder, file));
            return source(folder, file);
        };
        AppTables.Destroy();
        long start = Stopwatch.GetTimestamp();
        AppTables.Initialize();
        yield return new("tables-first-load", Stopwatch.GetElapsedTime(start).TotalMilliseconds, "ms", 250);

        // The plain source returns before the repeated loads, so noting the files adds nothing to
        // their time.
        TableReader.Source = source;
        double again = Clock.Microseconds(10, static () => { AppTables.Destroy(); AppTables.Initialize(); });
        double split = Clock.Microseconds(10, () =>
        {
            foreach (var (folder, file) in files)
                if (source(folder, file) is { } data)
                    foreach (var line in Encoding.UTF8.GetString(data).Split('\n')) _ = line.Split(',');
        });
        yield return new("tables-load-again", again / 1000, "ms");
        // Both times are in microseconds, so the unit cancels out: 60,000 against 40,000 gives
        // 1.5.
        yield return new("tables-load-to-split", again / split, "times", 2);
    }
}
