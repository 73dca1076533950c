using System.Diagnostics;
using System.Numerics;
using Ballclub.Desktop;
using Ballclub.Desktop.People;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;

namespace Ballclub.Tools.Bench;

/// <summary>Pictures of each park without people, from behind the batter and from the stands. Without a graphics card the processor draws them.</summary>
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
                yield return new($"park-{park}-{view}", Best(host), "ms");
                if (view == "stand") yield return new($"park-{park}-garbage", Clock.Bytes(() => { for (int i = 0; i < 60; i++) host.Frame(1 / 60.0); }), "bytes", 0);
            }
    }

    /// <summary>Pictures are drawn while the next one is made, so single frames say little; a busy machine makes a round only slower.</summary>
    static double Best(GameHost host)
    {
        double best = double.MaxValue;
        for (int round = 0; round < Rounds; round++)
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < Frames; i++) host.Frame(1 / 60.0);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames);
        }
        return best;
    }
}
