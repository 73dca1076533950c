using Ballclub.Desktop;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public sealed class FramePaceTests
{
    /// <summary>
    /// Effects that are left out on a slow machine don't come back during the match, so that a player sees them disappear only once.
    /// </summary>
    [Fact]
    public void A_match_that_was_slow_for_a_while_counts_as_slow_until_it_ends()
    {
        var pace = new FramePace();
        var match = new Scene("match");
        Assert.False(IsLateAfter(frames: 60, length: 3));
        Assert.True(IsLateAfter(frames: 60, length: 3));
        Assert.True(IsLateAfter(frames: 10_000, length: 1));
        match = new Scene("match");
        Assert.False(IsLateAfter(frames: 20, length: 3));
        Assert.False(IsLateAfter(frames: 10_000, length: 1));
        Assert.False(IsLateAfter(frames: 60, length: 3));

        bool IsLateAfter(int frames, double length)
        {
            bool isLate = false;
            for (int i = 0; i < frames; i++) isLate = pace.IsLateAfter(match, length);
            return isLate;
        }
    }
}
