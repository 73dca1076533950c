using Ballclub.Desktop;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public sealed class FramePaceTests
{
    /// <summary>Whoever sees the finer picture go sees it go once.</summary>
    [Fact]
    public void A_slow_while_counts_until_the_match_ends_and_no_longer()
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
