/*
 * Builds a canvas full of rows in a window and measures what it costs to draw, touch and paint it.
 * Fill makes the rows once, thirty frames follow, and then the same layer serves all the figures
 * in turn, so each starts from the state that the one before left. Clock times the canvas calls
 * alone, while Paint runs whole frames and collects the window's own PaintTime.
 */
using System.Numerics;
using Ballclub.Desktop;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Tools.Bench;

/// <summary>Measures a screen of 5,000 quads: 200 rows, each with a background of nine quads, two texts and a mark.</summary>
sealed class CanvasQuads : IMeasurement
{
    const int Quads = 5000;

    public IEnumerable<Figure> Measure()
    {
        var host = new GameHost(DateTime.Now);
        using var window = new GameWindow(host, Screen.Reference, "bench");
        window.Painters.Add(new CanvasPainter(host.World));
        var layer = new SceneObject("root").Add<CanvasLayer>();
        Fill(layer.Object);
        for (int i = 0; i < 30; i++) host.Frame(1 / 60.0);
        int quads = layer.Draw(out _).Vertices.Length / 4;

        yield return new("canvas-quads", quads, "quads");
        // Clock gives microseconds for one call; divided by 1000 they become milliseconds, the
        // unit of the limit.
        yield return new("canvas-changed", Clock.Microseconds(100, () => { layer.Redraw(); layer.Draw(out _); }) / 1000, "ms", 2);
        // Child 0 is the list from Fill. Each call shifts it one more unit, so Draw doesn't meet
        // the position of the call before.
        yield return new("canvas-moved", Clock.Microseconds(100, () => { layer.Object.Children[0].Rect!.Position += Vector2.UnitX; layer.Draw(out _); }) / 1000, "ms", 2);
        yield return new("canvas-touched", Clock.Microseconds(200, () => Canvases.Of(host.World).Hit(new Vector2(30, 3))) / 1000, "ms", 0.2);
        yield return new("canvas-changed-and-painted", Paint(host, window, layer.Redraw), "ms");
        yield return new("canvas-painted", Paint(host, window, static () => { }), "ms", 2);
        void Rest()
        {
            for (int i = 0; i < 200; i++) host.Frame(1 / 60.0);
        }
        // One run before the count, so that allocations of the first frames at rest don't count
        // against the limit of 0.
        Rest();
        yield return new("canvas-garbage", Clock.Bytes(Rest), "bytes", 0);
    }

    /// <summary>The time of the main thread until the picture could be shown: the median of many frames.</summary>
    static double Paint(GameHost host, GameWindow window, Action change)
    {
        var times = new List<double>();
        for (int i = 0; i < 200; i++)
        {
            change();
            host.Frame(1 / 60.0);
            times.Add(window.PaintTime.TotalMilliseconds);
        }
        times.Sort();
        // With 200 samples this is index 100, the upper of the two middle ones. A few very slow
        // frames hardly move it.
        return times[times.Count / 2];
    }

    static void Fill(SceneObject root)
    {
        var atlas = BuiltIn.Main.Load<SpriteAtlas>("SpriteAtlas/Common_New")!;
        var list = new SceneObject("list", root);
        list.Rect!.Fill();
        // Each row counts as 22 quads, so the loop ends after 228 rows, at 5,016. The figure
        // canvas-quads is counted from the vertices instead.
        for (int i = 0, quads = 0; quads < Quads; i++, quads += 22)
        {
            var row = new SceneObject("row", list);
            row.Rect!.Anchor(Vector2.Zero);
            // Five rows lie side by side: row 7 is at (500, 17).
            row.Rect.Position = new Vector2(i % 5 * 250, i / 5 * 17);
            row.Rect.Size = new Vector2(240, 17);
            row.Add<Image>().Sprite = atlas["row"];
            Text("Saltmarch", Align.Left);
            Text($"{i:0000000}", Align.Right);

            void Text(string text, Align align)
            {
                var label = new SceneObject("text", row).Add<Label>();
                label.Rect.Fill();
                (label.Text, label.Align, label.FontSize) = (text, align, 16);
            }
        }
    }
}
