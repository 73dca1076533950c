using System.Diagnostics;
using System.Numerics;
using Ballclub.Desktop;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;

namespace Ballclub.Tools.Bench;

/// <summary>
/// A list in its window, scrolled from end to end by a finger: what the main thread does before the picture is shown, and what
/// it allocates once every row has been seen.
/// </summary>
sealed class ScrolledFrames : IDisposable
{
    const int Way = 60, Warm = 280, Frames = 300;

    readonly GameHost host;
    readonly GameWindow window;
    readonly List<double> times = new(Frames);
    long drawing;

    /// <summary>Milliseconds of the median frame, and of one that only 1 in 20 exceeds.</summary>
    public double Usual => times[times.Count / 2];
    public double Slow => times[times.Count * 95 / 100];
    public long Bytes { get; private set; }
    /// <summary>The largest number of rows that the list had at the same time.</summary>
    public int Rows { get; private set; }

    public ScrolledFrames(GameHost host)
    {
        this.host = host;
        // Added before the window's own handler, which begins to paint.
        host.Loop.Draw += () => drawing = Stopwatch.GetTimestamp();
        window = new GameWindow(host, Screen.Reference, "bench");
        window.Painters.Add(new CanvasPainter(host.World));
    }

    public void Dispose() => window.Dispose();

    /// <summary>
    /// Milliseconds that the main thread works from <paramref name="start"/> to the end of the next frame. The rest of the
    /// frame is the work of the graphics card, or of the processor in its place.
    /// </summary>
    public double FrameSince(long start)
    {
        host.Frame(1 / 60.0);
        return (Stopwatch.GetElapsedTime(start, drawing) + window.PaintTime).TotalMilliseconds;
    }

    public void Scroll(ScrollView view)
    {
        void Move(float step)
        {
            long start = Stopwatch.GetTimestamp();
            view.SetContentPosition(view.Content!.Position + new Vector2(0, step));
            double time = FrameSince(start);
            if (times.Count < Frames) times.Add(time);
            Rows = Math.Max(Rows, view.Content!.Object.Children.Count);
        }

        // First, the list is scrolled to its end and back. After that, all photos and letters have been drawn once, and each
        // row has shown all four kinds of cards.
        while (view.Beyond(1).Behind > Warm) Move(Warm);
        while (view.Beyond(1).Before > Warm) Move(-Warm);
        times.Clear();
        Bytes = Clock.Bytes(() => { for (int i = 0; i < Frames; i++) Move(Way); });
        times.Sort();
    }
}
