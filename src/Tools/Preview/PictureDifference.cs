using SkiaSharp;

namespace Ballclub.Tools;

/// <summary>
/// Finds visible differences between two pictures. They are compared by the mean colours of small fields. So edges may be
/// smoothed differently, as graphics cards do, but a text that has moved by a line or a missing button is found.
/// </summary>
static class PictureDifference
{
    const int Field = 8, Tolerance = 10;

    /// <summary>The upper left corners of the fields that differ; all of them when the pictures have different sizes.</summary>
    public static List<SKPointI> Between(SKBitmap? was, SKBitmap now)
    {
        bool isComparable = was != null && was.Width == now.Width && was.Height == now.Height;
        var found = new List<SKPointI>();
        for (int y = 0; y < now.Height; y += Field)
            for (int x = 0; x < now.Width; x += Field)
                if (!isComparable || Distance(Mean(was!, x, y), Mean(now, x, y)) > Tolerance) found.Add(new(x, y));
        return found;
    }

    static int Distance((int R, int G, int B) a, (int R, int G, int B) b) => Math.Max(Math.Abs(a.R - b.R), Math.Max(Math.Abs(a.G - b.G), Math.Abs(a.B - b.B)));

    static (int, int, int) Mean(SKBitmap picture, int left, int top)
    {
        int r = 0, g = 0, b = 0, count = 0;
        for (int y = top; y < Math.Min(top + Field, picture.Height); y++)
            for (int x = left; x < Math.Min(left + Field, picture.Width); x++, count++)
            {
                var pixel = picture.GetPixel(x, y);
                (r, g, b) = (r + pixel.Red, g + pixel.Green, b + pixel.Blue);
            }
        return (r / count, g / count, b / count);
    }

    /// <summary>Both pictures side by side, with a frame around each difference.</summary>
    public static SKBitmap Show(SKBitmap? was, SKBitmap now, List<SKPointI> places)
    {
        var sheet = new SKBitmap(now.Width * 2 + Field, Math.Max(now.Height, was?.Height ?? 0));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Black);
        if (was != null) canvas.DrawBitmap(was, 0, 0, SKSamplingOptions.Default);
        canvas.DrawBitmap(now, now.Width + Field, 0, SKSamplingOptions.Default);
        using var frame = new SKPaint { Color = SKColors.Red, IsStroke = true };
        if (places.Count < now.Width / Field * (now.Height / Field))
            foreach (var place in places) canvas.DrawRect(now.Width + Field + place.X, place.Y, Field, Field, frame);
        return sheet;
    }
}
