/*
 * Plays a whole match without a window, once for each seed. It has to reach GameEnd, or
 * match.Failure is shown, and the watch on its rules and statistics must have found nothing.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub.Tests;

public sealed class MatchTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_whole_match_ends_by_the_rules_and_its_statistics_add_up(int seed)
    {
        using var log = Log.Capture(out _);
        var host = new HeadlessHost();
        GameContent.Into(host);
        AppTables.Initialize();
        var match = new WatchedMatch(host, (ulong)seed, 3103, 3203, 0);
        Assert.True(match.RunTo(GameStateType.GameEnd), $"{match.Failure}");
        Assert.Empty(match.Match.watch.Found);
    }
}
