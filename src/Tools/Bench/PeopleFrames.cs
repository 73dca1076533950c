using System.Diagnostics;
using System.Numerics;
using Ballclub.Desktop;
using Ballclub.Desktop.People;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Tools.Bench;

/// <summary>Seventeen dressed people from behind the batter: their bodies, their shadows on clothes and on the ground.</summary>
sealed class PeopleFrames : IMeasurement
{
    const int Frames = 100;

    public IEnumerable<Figure> Measure()
    {
        var host = new HeadlessHost();
        using var window = new GameWindow(host, new Vector2(1280, 720), "bench");
        Screen.FrameRate = 0;
        FieldPreview.Look("batter");
        var actors = Nine.Enter();
        host.Frame(1 / 60.0);
        Nine.Ready(actors);
        var painter = new FieldPainter(alone: true);
        painter.Settle();
        window.Painters.Add(painter);
        yield return new("people-frame", Frame(), "ms");
        // One of them fills the picture, as in the window of a card.
        Camera.Main!.Object.DestroyNow();
        FieldPreview.Look("face");
        yield return new("person-near-frame", Frame(), "ms");
        yield return new("people-garbage", Clock.Bytes(() => { for (int i = 0; i < 60; i++) host.Frame(1 / 60.0); }), "bytes", 0);

        // The mean of many frames. A frame is drawn while the next one is being prepared, so the time of a single one means little.
        double Frame()
        {
            for (int i = 0; i < 20; i++) host.Frame(1 / 60.0);
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < Frames; i++) host.Frame(1 / 60.0);
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
        }
    }
}
