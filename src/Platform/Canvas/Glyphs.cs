namespace Ballclub.Platform.Canvas;

/// <summary>A texture that holds many glyphs, with one byte of coverage for each pixel.</summary>
public sealed class GlyphPage
{
    public const int Size = 1024;
    const int Gap = 1;

    int x = Gap, top = Gap, bottom = Gap;

    public byte[] Pixels { get; } = new byte[Size * Size];

    /// <summary>Rows that have changed since the window last took them.</summary>
    public int ChangedFrom { get; private set; } = Size;
    public int ChangedTo { get; private set; }

    public void Taken() => (ChangedFrom, ChangedTo) = (Size, 0);

    /// <summary>The next window needs the whole page again, as the one that has taken it is closed.</summary>
    public void Return() => (ChangedFrom, ChangedTo) = (0, Size);

    // Glyphs are placed in rows in the order in which they come. That wastes little room, as letters of one size come together
    // and are nearly equal in height.
    internal bool TryPlace(int width, int height, out int left, out int up)
    {
        if (x + width + Gap > Size) (x, top) = (Gap, bottom);
        (left, up) = (x, top);
        if (top + height + Gap > Size) return false;
        x += width + Gap;
        bottom = Math.Max(bottom, top + height + Gap);
        ChangedFrom = Math.Min(ChangedFrom, up);
        ChangedTo = Math.Max(ChangedTo, up + height);
        return true;
    }
}

/// <summary>
/// Glyphs are rendered when they are first shown, at exactly the size in pixels at which they appear. That keeps text sharp at
/// every size of the window.
/// </summary>
static class Glyphs
{
    /// <summary>
    /// The number of positions within a pixel for which a letter is rendered. With whole pixels only, the gaps between letters
    /// would be uneven.
    /// </summary>
    const int Shifts = 4;
    const int MostPages = 12;

    internal sealed record Glyph(GlyphPage? Page, int X, int Y, int Width, int Height, int Left, int Top);

    static readonly Dictionary<(Font, int Glyph, int Size, int Shift, int Spread), Glyph> known = [];
    static readonly List<GlyphPage> pages = [];

    /// <summary>Counts how often all glyphs were thrown away. Layers that were drawn before that are out of date.</summary>
    internal static int Age { get; private set; }

    /// <param name="x">The position of the pen; returns the whole pixel from which to draw.</param>
    internal static Glyph Get(Font font, int glyph, float pixels, float spread, ref float x)
    {
        // Sizes are rounded to half pixels: nobody sees a smaller difference, and a growing button doesn't fill the pages.
        int size = Math.Max((int)MathF.Round(pixels * 2), 2), width = (int)MathF.Round(spread * 2);
        int place = (int)MathF.Floor(x * Shifts + 0.5f), shift = place & Shifts - 1;
        x = (place - shift) / Shifts;
        return known.TryGetValue((font, glyph, size, shift, width), out var found) ? found : Make(font, glyph, size, shift, width);
    }

    static Glyph Make(Font font, int glyph, int size, int shift, int spread)
    {
        var picture = font.Draw(glyph, size / 2f, shift / (float)Shifts, out int width, out int height, out int left, out int top);
        var made = new Glyph(null, 0, 0, 0, 0, 0, 0);
        if (picture != null)
        {
            if (spread > 0) picture = Spread(picture, ref width, ref height, ref left, ref top, spread / 2f);
            if (pages.Count == 0 || !pages[^1].TryPlace(width, height, out int x, out int y))
            {
                if (pages.Count == MostPages) Forget();
                pages.Add(new GlyphPage());
                if (!pages[^1].TryPlace(width, height, out x, out y)) return made;
            }
            for (int row = 0; row < height; row++) picture.AsSpan(row * width, width).CopyTo(pages[^1].Pixels.AsSpan((y + row) * GlyphPage.Size + x));
            made = new Glyph(pages[^1], x, y, width, height, left, top);
        }
        return known[(font, glyph, size, shift, spread)] = made;
    }

    static void Forget()
    {
        pages.Clear();
        known.Clear();
        Age++;
    }

    /// <summary>Makes a letter thicker on all sides, for outlines.</summary>
    static byte[] Spread(byte[] from, ref int width, ref int height, ref int left, ref int top, float radius)
    {
        int reach = (int)MathF.Ceiling(radius), w = width + 2 * reach, h = height + 2 * reach;
        var to = new byte[w * h];
        for (int dy = -reach; dy <= reach; dy++)
            for (int dx = -reach; dx <= reach; dx++)
            {
                float cover = Math.Clamp(radius + 0.5f - MathF.Sqrt(dx * dx + dy * dy), 0, 1);
                if (cover <= 0) continue;
                int part = (int)(cover * 256);
                for (int y = 0; y < height; y++)
                {
                    var source = from.AsSpan(y * width, width);
                    var target = to.AsSpan((y + reach + dy) * w + reach + dx, width);
                    for (int x = 0; x < source.Length; x++)
                    {
                        int value = source[x] * part >> 8;
                        if (value > target[x]) target[x] = (byte)value;
                    }
                }
            }
        (width, height, left, top) = (w, h, left - reach, top + reach);
        return to;
    }
}
