using System.Numerics;
using Ballclub.Match;
using SkiaSharp;

namespace Ballclub.Tools;

/// <summary>Draws the path of a ball through a ballpark: from above, and below that from the side with its height.</summary>
static class FieldDrawing
{
    const int Width = 900, Above = 900, Side = 220, Margin = 20;
    const float Far = 135, Behind = 28, Scale = (Above - 2f * Margin) / (Far + Behind);

    static readonly SKColor Board = SKColor.Parse("#13392F"), Grass = SKColor.Parse("#2C705F"), Earth = SKColor.Parse("#C79C5C"),
        Chalk = SKColor.Parse("#FFF6E3"), Lamp = SKColor.Parse("#FFAE2B"), Seam = SKColor.Parse("#DF4532");

    public static void Save(BallYard yard, string file)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Above + Side));
        var canvas = surface.Canvas;
        canvas.Clear(Board);
        Park(canvas, yard.Outline);
        Way(canvas, yard.Ball);
        Encode(surface, file);
    }

    /// <summary>
    /// Draws where everybody ran in a play. Each path begins with an open ring and ends with a dot. Fielders have their scoring
    /// numbers, runners those of their bases.
    /// </summary>
    public static void Save(ParkOutline outline, BattedPlay play, string file)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Above));
        var canvas = surface.Canvas;
        canvas.Clear(Board);
        Park(canvas, outline);
        using var font = new SKFont(SKTypeface.FromFile(Platform.Canvas.FontFiles.Locate("NanumSquareEB.ttf")), 18);
        for (int role = 0; role < play.Ways.Length; role++)
        {
            var way = play.Ways[role];
            if (way.Count == 0) continue;
            var colour = role == 0 ? Lamp : role < 10 ? Chalk : Seam;
            for (int i = 1; i < way.Count; i++) canvas.DrawLine(FromAbove(way[i - 1]), FromAbove(way[i]), Pen(colour, role == 0 ? 2 : 3));
            canvas.DrawCircle(FromAbove(way[0]), 5, Pen(colour, 2));
            canvas.DrawCircle(FromAbove(way[^1]), 5, Fill(colour));
            string name = role == 0 ? "" : role < 10 ? $"{role}" : role == 10 ? "B" : $"R{role - 10}";
            var at = FromAbove(way[^1]);
            canvas.DrawText(name, at.X + 8, at.Y - 6, SKTextAlign.Left, font, Fill(colour));
        }
        Encode(surface, file);
    }

    /// <summary>A hit, who had the ball first, after how many seconds, and whether somebody was out.</summary>
    public readonly record struct Fielded(float Speed, float Up, float Side, int Role, float Time, bool IsOut);

    /// <summary>
    /// Draws who fields which balls: from left to right grounders, line drives and flies, and pop-ups. The number of the
    /// fielder is in the direction in which the ball went, and higher up for a harder hit. The paler a number is, the sooner he
    /// had the ball. Red numbers are hits.
    /// </summary>
    public static void Save(List<Fielded> balls, string file)
    {
        const int wide = 620, high = 820;
        const float widest = 50, hardest = 48;
        using var surface = SKSurface.Create(new SKImageInfo(3 * wide, high));
        var canvas = surface.Canvas;
        canvas.Clear(Board);
        using var font = new SKFont(SKTypeface.FromFile(Platform.Canvas.FontFiles.Locate("NanumSquareEB.ttf")), 13);
        for (int chart = 1; chart < 3; chart++) canvas.DrawLine(chart * wide, 0, chart * wide, high, Pen(Chalk, 2));
        foreach (var (speed, up, side, role, time, isOut) in balls)
        {
            if (MathF.Abs(side) > widest) continue;
            int chart = up < 10 ? 0 : up < 45 ? 1 : 2;
            var colour = (isOut ? Chalk : Seam).WithAlpha((byte)(255 - Math.Clamp(time / 7, 0, 1) * 170));
            canvas.DrawText(role == 0 ? "-" : $"{role}", chart * wide + wide * (0.5f + side / 2 / widest), high * (1 - speed / hardest), SKTextAlign.Center, font, Fill(colour));
        }
        Encode(surface, file);
    }

    static void Encode(SKSurface surface, string file)
    {
        using var picture = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        picture.SaveTo(stream);
    }

    static SKPoint FromAbove(Vector3 p) => new(Width / 2f + p.X * Scale, Above - Margin - (p.Z + Behind) * Scale);

    /// <summary>Along the ground from home plate to the right, height upwards.</summary>
    static SKPoint FromSide(Vector3 p) => new(Margin + new Vector2(p.X, p.Z).Length() * Scale, Above + Side - Margin - p.Y * Scale);

    static SKPaint Pen(SKColor colour, float width) => new() { Color = colour, StrokeWidth = width, Style = SKPaintStyle.Stroke, IsAntialias = true };
    static SKPaint Fill(SKColor colour) => new() { Color = colour, IsAntialias = true };

    static void Park(SKCanvas canvas, ParkOutline outline)
    {
        using var wall = Shape(outline.Spots.Select(static s => s.Behind(0, 0)));
        canvas.DrawPath(wall, Fill(Grass));
        canvas.DrawPath(wall, Pen(Chalk, 3));

        using var infield = Shape([Vector3.Zero, new(19.4f, 0, 19.4f), new(0, 0, 38.8f), new(-19.4f, 0, 19.4f)]);
        canvas.DrawPath(infield, Pen(Earth, 8));
        foreach (int side in (int[])[-1, 1])
        {
            float pole = outline.FenceDistance(45 * side) * MathF.Sqrt(0.5f);
            canvas.DrawLine(FromAbove(Vector3.Zero), FromAbove(new Vector3(pole * side, 0, pole)), Pen(Chalk, 2));
        }
        canvas.DrawLine(Margin, Above + Side - Margin, Width - Margin, Above + Side - Margin, Pen(Chalk, 2));
    }

    static SKPath Shape(IEnumerable<Vector3> corners)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([.. corners.Select(FromAbove)], true);
        return builder.Detach();
    }

    static void Way(SKCanvas canvas, BallPhysics ball)
    {
        var (before, step) = (ball.GetPosition(0), ball.LiveTime / 1500);
        for (int i = 1; i <= 1500; i++)
        {
            var at = ball.GetPosition(i * step);
            canvas.DrawLine(FromAbove(before), FromAbove(at), Pen(Lamp, 3));
            canvas.DrawLine(FromSide(before), FromSide(at), Pen(Lamp, 3));
            before = at;
        }
        foreach (var item in ball.BallBounce_Array)
        {
            if (!item.IsUse) continue;
            canvas.DrawCircle(FromAbove(item.ImpactPos), 5, Fill(Seam));
            canvas.DrawCircle(FromSide(item.ImpactPos), 5, Fill(Seam));
        }
    }
}
