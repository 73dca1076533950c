using System.Diagnostics;
using System.Numerics;
using Ballclub.Desktop;
using Ballclub.Desktop.People;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;

namespace Ballclub.Tools.Bench;

/// <summary>
/// Measures frames of each ballpark without people, from behind the batter and from the stands. Without a graphics card, the
/// processor draws them.
/// </summary>
sealed class ParkFrames : IMeasurement
{
    const int Rounds = 6, Frames = 8;

    public IEnumerable<Figure> Measure()
    {
        foreach (var park in (string[])["Quillport", "Orrinvale", "Saltmarch", "Moonwick", "Tarnholm"])
            foreach (var view in (string[])["batter", "stand"])
            {
                var host = new HeadlessHost();
                using var window = new GameWindow(host, new Vector2(1280, 720), "bench");
                Library.Main.Build($"Stadiums/{park}")!.Wake();
                FieldPreview.Look(view);
                var painter = new FieldPainter();
                painter.Settle();
                window.Painters.Add(painter);
                var (time, work) = Best(host);
                yield return new($"park-{park}-{view}", time, "ms");
                yield return new($"park-{park}-{view}-work", work, "ms of one core");
                if (view == "stand") yield return new($"park-{park}-garbage", Clock.Bytes(() => { for (int i = 0; i < 60; i++) host.Frame(1 / 60.0); }), "bytes", 0);
            }
    }

    /// <summary>
    /// The best of several rounds. A frame is drawn while the next one is being prepared, so the times of single frames mean
    /// little. A busy machine makes a round slower, but hardly changes the work of all cores together.
    /// </summary>
    static (double Time, double Work) Best(GameHost host)
    {
        double time = double.MaxValue, work = double.MaxValue;
        for (int round = 0; round < Rounds; round++)
        {
            long start = Stopwatch.GetTimestamp();
            var before = Environment.CpuUsage.TotalTime;
            for (int i = 0; i < Frames; i++) host.Frame(1 / 60.0);
            time = Math.Min(time, Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames);
            work = Math.Min(work, (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Frames);
        }
        return (time, work);
    }
}
