using System.Numerics;
using Ballclub.Baker;
using SkiaSharp;

namespace Ballclub.Tools;

/// <summary>
/// Draws the paths of pitches from the hand at the left to the plate at the right: the upper half shows them from the side, the
/// lower half from above. A selected pitch is highlighted, with its slowest version beside the fastest.
/// </summary>
static class PitchChart
{
    const int Width = 1280, Half = 300, Margin = 40;
    const float Plate = PitchBreak.Distance, Along = (Width - 2f * Margin) / (Plate + 1.26f), Up = 125, Aside = 700;

    /// <summary>Heights of the hand and of the strike zone's edges.</summary>
    const float Hand = 1.75f, High = 1.08f, Low = 0.52f;

    static readonly SKColor board = SKColor.Parse("#13392F"), chalk = SKColor.Parse("#FFF6E3"), lamp = SKColor.Parse("#FFAE2B"), seam = SKColor.Parse("#DF4532");

    public static void Save(List<PitchBreak> pitches, PitchBreak? meant, string file)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, 2 * Half));
        var canvas = surface.Canvas;
        canvas.Clear(board);
        using var font = new SKFont(SKTypeface.FromFile(Platform.Canvas.FontFiles.Locate("NanumSquareB.ttf")), 16);
        canvas.DrawLine(0, Half - 10, Width, Half - 10, Pen(chalk, 2));
        canvas.DrawLine(Margin + Plate * Along, Height(High), Margin + Plate * Along, Height(Low), Pen(chalk, 4));
        canvas.DrawLine(Margin + Plate * Along, Half * 1.5f - 0.22f * Aside, Margin + Plate * Along, Half * 1.5f + 0.22f * Aside, Pen(chalk, 4));
        foreach (var pitch in pitches.Where(pitch => pitch != meant)) Draw(pitch, false, meant == null ? chalk.WithAlpha(160) : chalk.WithAlpha(50));
        if (meant != null)
        {
            Draw(meant, true, seam);
            Draw(meant, false, lamp);
            canvas.DrawText($"{meant.TID}  {meant.Name}: most movement", Margin, 32, SKTextAlign.Left, font, Fill(lamp));
            canvas.DrawText("least movement", Margin + 400, 32, SKTextAlign.Left, font, Fill(seam));
        }
        canvas.DrawText("from the side", Margin, Half - 26, SKTextAlign.Left, font, Fill(chalk));
        canvas.DrawText("from above", Margin, 2 * Half - 16, SKTextAlign.Left, font, Fill(chalk));
        using var picture = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        picture.SaveTo(stream);

        void Draw(PitchBreak pitch, bool isSlowest, SKColor colour)
        {
            var flight = pitch.Flight();
            var spline = new Spline();
            spline.Initialize(flight.count, isSlowest ? flight.SPMin : flight.SPMax);
            var before = spline.FindPosition(0);
            for (float part = 0.01f; part <= 1; part += 0.01f)
            {
                var at = spline.FindPosition(part);
                canvas.DrawLine(FromSide(before), FromSide(at), Pen(colour, pitch == meant ? 4 : 2));
                canvas.DrawLine(FromAbove(before), FromAbove(at), Pen(colour, pitch == meant ? 4 : 2));
                before = at;
            }
        }
    }

    static float Height(float metres) => Half - 10 - metres * Up;

    /// <summary>
    /// Heights of a path are relative to the straight line of the throw. In the ballpark, this line leads from the hand down to the plate.
    /// </summary>
    static SKPoint FromSide(Vector3 p) => new(Margin + p.Z * Along, Height(Hand + p.Y - p.Z / Plate * Hand));
    static SKPoint FromAbove(Vector3 p) => new(Margin + p.Z * Along, Half * 1.5f + p.X * Aside);

    static SKPaint Pen(SKColor colour, float width) => new() { Color = colour, StrokeWidth = width, Style = SKPaintStyle.Stroke, IsAntialias = true };
    static SKPaint Fill(SKColor colour) => new() { Color = colour, IsAntialias = true };
}
