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

    /// <summary>Milliseconds of the middle frame, and of the one that only 1 in 20 exceeds.</summary>
    public double Usual => times[times.Count / 2];
    public double Slow => times[times.Count * 95 / 100];
    public long Bytes { get; private set; }
    /// <summary>Rows that the list has ever had at once.</summary>
    public int Rows { get; private set; }

    public ScrolledFrames(GameHost host)
    {
        this.host = host;
        // Before the window hears of it and begins to paint.
        host.Loop.Draw += () => drawing = Stopwatch.GetTimestamp();
        window = new GameWindow(host, Screen.Reference, "bench");
        window.Painters.Add(new CanvasPainter(host.World));
    }

    public void Dispose() => window.Dispose();

    /// <summary>Milliseconds from there to the end of the next frame. The rest of it is the graphics card's, or here the processor in its place.</summary>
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

        // There and back: photos are painted, letters drawn, and each place has had all four kinds.
        while (view.Beyond(1).Behind > Warm) Move(Warm);
        while (view.Beyond(1).Before > Warm) Move(-Warm);
        times.Clear();
        Bytes = Clock.Bytes(() => { for (int i = 0; i < Frames; i++) Move(Way); });
        times.Sort();
    }
}
