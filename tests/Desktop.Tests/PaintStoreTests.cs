using Ballclub.Desktop.People;
using Ballclub.Platform.Host;
using Ballclub.Platform.Motion;

namespace Ballclub.Tests;

public sealed class PaintStoreTests
{
    readonly HeadlessHost host = new();
    readonly PaintStore store = new();

    /// <summary>Paints the clothes of both teams and the umpires, one person in each frame.</summary>
    Paintwork[] PaintMatch(string name) => [.. Enumerable.Range(0, 42).Select(number =>
    {
        host.Step();
        return store.Of(new Look(new Kit()) { Name = name, Number = $"{number}" }, isNear: false);
    })];

    /// <summary>
    /// Nobody wears the clothes of the next batters yet. Without their paint, these batters would come to the plate invisible.
    /// </summary>
    [Fact]
    public void The_next_batters_keep_their_paint_when_that_of_the_last_match_is_dropped()
    {
        var last = PaintMatch("LAST");
        Assert.All(PaintMatch("NEXT"), static work => Assert.False(work.IsGone));
        Assert.Equal(4, last.Count(static work => work.IsGone));
    }
}
