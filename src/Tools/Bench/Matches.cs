using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub.Tools.Bench;

/// <summary>Ten whole games of two computer clubs, one after the other in this process: how long one takes, and what it leaves behind.</summary>
sealed class Matches : IMeasurement
{
    const int Games = 10;

    public IEnumerable<Figure> Measure()
    {
        using var quiet = Log.Listen(static (_, _) => { });
        // Lines below this level aren't even created.
        Log.Least = LogLevel.Error;
        GameContent.Into(new HeadlessHost());
        AppTables.Initialize();
        var known = new List<WeakReference>();
        double fastest = double.MaxValue;
        long garbage = 0, plays = 0, busy = 0, first = 0, last = 0;
        for (int game = 0; game < Games; game++)
        {
            var (seconds, bytes, ticks, planning) = Play((ulong)game + 1, known);
            fastest = Math.Min(fastest, seconds);
            // The first game isn't counted: it creates data that all later ones share.
            if (game > 0) (garbage, plays, busy) = (garbage + bytes, plays + ticks, busy + planning);
            last = Heap();
            if (game == 0) first = last;
        }
        yield return new("match-game", fastest, "s", Most: 2);
        // A play allocates nothing itself. What is measured here is memory that the runtime needs when code runs for the first time.
        yield return new("match-play-planning", 100.0 * busy / plays, "% of ticks", Most: 0.02);
        yield return new("match-play-garbage", (double)garbage / plays, "bytes a tick", Most: 0.1);
        yield return new("match-heap-growth", (last - first) / 1024.0 / (Games - 1), "KB a game", Most: 10);
        yield return new("match-left-objects", known.SkipLast(2).Count(static o => o.IsAlive), "objects", Most: 0);
    }

    static long Heap()
    {
        // The last match lives until the next world begins.
        _ = new HeadlessHost();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return GC.GetTotalMemory(forceFullCollection: true);
    }

    static (double Seconds, long Bytes, long Ticks, long Busy) Play(ulong seed, List<WeakReference> known)
    {
        var host = new HeadlessHost();
        GameContent.Into(host);
        var match = new WatchedMatch(host, seed, 3103, 3203, 0);
        long bytes = 0, ticks = 0, busy = 0, before = GC.GetAllocatedBytesForCurrentThread();
        match.Stepped = () =>
        {
            long now = GC.GetAllocatedBytesForCurrentThread();
            if (match.Match.GetGameState() is GameStateType.Control or GameStateType.Hit or GameStateType.Throw)
            {
                (bytes, ticks) = (bytes + now - before, ticks + 1);
                if (now > before) busy++;
            }
            before = GC.GetAllocatedBytesForCurrentThread();
        };
        var clock = System.Diagnostics.Stopwatch.StartNew();
        match.RunTo(GameStateType.GameEnd);
        var seconds = clock.Elapsed.TotalSeconds;
        known.Add(new(match.Match));
        known.Add(new(host.World));
        return (seconds, bytes, ticks, busy);
    }
}
