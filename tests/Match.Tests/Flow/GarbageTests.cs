using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub.Tests;

public sealed class GarbageTests : MatchTest
{
    readonly MatchTick.Stage[] stages = [.. MatchTick.Stages];
    /// <summary>
    /// For each stage of a tick, the bytes that it has allocated and the ticks in which it did. The last place is for everything
    /// after the stages: animators, hands and feet.
    /// </summary>
    readonly long[] bytes, ticks;

    public GarbageTests()
    {
        TestTables.Load();
        (bytes, ticks) = (new long[stages.Length + 1], new long[stages.Length + 1]);
    }

    /// <summary>
    /// Whatever a play needs has to be allocated before it begins. The runtime itself allocates some memory when code runs for
    /// the first time, so the same match is played once before.
    /// </summary>
    [Fact]
    public void A_running_play_allocates_no_memory()
    {
        // Without this, the match would create texts for the log, though nobody reads them.
        var least = Log.Least;
        Log.Least = LogLevel.Error;
        using var quiet = Log.Listen(static (_, _) => { });
        long plays = 0, busy = 0;
        try
        {
            Assert.True(Begin().RunTo(GameStateType.GameEnd));
            for (int i = 0; i < stages.Length; i++) MatchTick.Stages[i] = Measured(i);
            // If a match has allocated memory, it is played again: allocations of the game repeat, and those of the runtime don't.
            for (int attempt = 0; attempt == 0 || busy > 0 && attempt < 3; attempt++)
            {
                (plays, busy) = (0, 0);
                Array.Clear(bytes);
                Array.Clear(ticks);
                var run = Begin();
                while (run.Match.GetGameState() != GameStateType.GameEnd && run.Failure == null)
                {
                    Array.Clear(now);
                    // If a runner is just about to steal, a pick-off becomes a play in the tick in which it
                    // is decided. This tick doesn't count.
                    bool isDecided = run.Match.GetGameState() == GameStateType.Ready2Hit;
                    long before = GC.GetAllocatedBytesForCurrentThread();
                    run.Step();
                    long made = GC.GetAllocatedBytesForCurrentThread() - before;
                    if (isDecided || run.Match.GetGameState() is not (GameStateType.Control or GameStateType.Hit or GameStateType.Throw)) continue;
                    plays++;
                    if (made == 0) continue;
                    busy++;
                    now[^1] = made - now.Sum();
                    for (int i = 0; i < now.Length; i++)
                        if (now[i] > 0) (bytes[i], ticks[i]) = (bytes[i] + now[i], ticks[i] + 1);
                }
                Assert.Null(run.Failure);
            }
        }
        finally
        {
            stages.CopyTo(MatchTick.Stages, 0);
            Log.Least = least;
        }
        Assert.True(plays > 10000, $"only {plays} ticks of running plays");
        Assert.True(busy == 0, $"{busy} of {plays} ticks took new memory: " + string.Join(", ", Enumerable.Range(0, now.Length).Where(i => ticks[i] > 0)
            .OrderByDescending(i => ticks[i]).Select(i => $"{(i < stages.Length ? stages[i].Name : "motions")} {ticks[i]} times, {bytes[i]} bytes")));
    }

    static WatchedMatch Begin()
    {
        var host = new HeadlessHost();
        GameContent.Into(host);
        return new WatchedMatch(host, 6, 3103, 3203, 0);
    }

    readonly long[] now = new long[MatchTick.Stages.Length + 1];

    MatchTick.Stage Measured(int index)
    {
        var stage = stages[index];
        return stage with
        {
            Run = match =>
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                stage.Run(match);
                now[index] += GC.GetAllocatedBytesForCurrentThread() - before;
            },
        };
    }
}
