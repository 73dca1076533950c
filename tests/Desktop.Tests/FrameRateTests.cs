/*
 * Measures how long a window takes for a second's worth of frames; the ordinary test starts the
 * explicit one through Windowed.RunTest.
 */
using System.Diagnostics;
using Ballclub.Desktop;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;

namespace Ballclub.Tests;

/// <summary>The window itself waits between two frames. If it didn't, the game would keep the processor busy.</summary>
public sealed class FrameRateTests
{
    [Fact(Explicit = true)]
    public void Draws_frames_in_a_window()
    {
        const int second = 30;
        var host = new HeadlessHost();
        using var window = new GameWindow(host, new(640, 360));
        window.Painters.Add(new CanvasPainter(host.World));
        Screen.FrameRate = second;
        // The first frame stays outside the measurement.
        host.Frame(0.1);
        var watch = Stopwatch.StartNew();
        for (int i = 0; i < second; i++) host.Frame(0.1);
        // 30 frames at 30 a second take about 1 second. Slower machines pass too, as there is no
        // upper limit.
        Assert.True(watch.Elapsed.TotalSeconds > 0.95);
    }

    [Fact(DisableParallelization = true)]
    public void A_window_is_not_faster_than_the_chosen_frame_rate() => Windowed.RunTest(typeof(FrameRateTests), nameof(Draws_frames_in_a_window));
}
