using System.Globalization;
using StbTrueTypeSharp;

namespace Ballclub.Platform.Canvas;

/// <summary>
/// Measures and renders glyphs. Measurements are fractions of the font size and come from the font file itself, so a text takes
/// the same room with a window and without one.
/// </summary>
public sealed unsafe class Font
{
    /// <summary>For titles, numbers and buttons.</summary>
    public static Font ExtraBold { get; } = Open("NanumSquareEB.ttf", "NanumSquareB.ttf");

    /// <summary>For everything else.</summary>
    public static Font Bold { get; } = Open("NanumSquareB.ttf", "NanumSquareEB.ttf");

    readonly StbTrueType.stbtt_fontinfo info;
    readonly float em;
    readonly Dictionary<int, (Font Font, int Glyph, float Advance)> letters = [];
    readonly Dictionary<(int, int), float> pairs = [];
    Font? next;
    string[] nextNames = [];

    /// <summary>Height above and depth below the baseline, as fractions of the font size.</summary>
    public float Ascent { get; }
    public float Descent { get; }

    Font(byte[] data)
    {
        info = StbTrueType.CreateFont(data, 0) ?? throw new InvalidDataException("no font that can be read");
        em = StbTrueType.stbtt_ScaleForMappingEmToPixels(info, 1);
        int ascent, descent, gap;
        StbTrueType.stbtt_GetFontVMetrics(info, &ascent, &descent, &gap);
        (Ascent, Descent) = (ascent * em, -descent * em);
    }

    static Font Open(params string[] names)
    {
        var font = Find([.. names, .. FontFiles.Others], out int at) ?? throw new FileNotFoundException(FontFiles.Obstacle);
        if (at > 0) Log.Info($"{names[0]} is missing; texts are written in another font");
        font.nextNames = FontFiles.Others;
        return font;
    }

    static Font? Find(string[] names, out int at)
    {
        for (at = 0; at < names.Length; at++)
            if (FontFiles.Locate(names[at]) is { } file) return new Font(File.ReadAllBytes(file));
        return null;
    }

    /// <summary>
    /// The glyph of a letter and the distance to the next one. A letter that this font lacks comes from another font; if all of
    /// them lack it, it is a box.
    /// </summary>
    internal (Font Font, int Glyph, float Advance) Letter(int code)
    {
        if (letters.TryGetValue(code, out var known)) return known;
        int glyph = StbTrueType.stbtt_FindGlyphIndex(info, code);
        // A font may have empty glyphs for letters that it lacks: the game's own has thousands of them, for rare Hangul syllables.
        if (glyph > 0 && StbTrueType.stbtt_IsGlyphEmpty(info, glyph) != 0 && CharUnicodeInfo.GetUnicodeCategory(code) != UnicodeCategory.SpaceSeparator) glyph = 0;
        if (glyph == 0 && code > ' ')
        {
            // Opened only when a letter is missing, since it is several megabytes.
            if (next == null && nextNames.Length > 0)
            {
                next = Find(nextNames, out int at);
                if (next != null) next.nextNames = nextNames[(at + 1)..];
                nextNames = [];
            }
            if (next?.Letter(code) is { Glyph: > 0 } other) return letters[code] = other;
        }
        int advance, bearing;
        StbTrueType.stbtt_GetGlyphHMetrics(info, glyph, &advance, &bearing);
        return letters[code] = (this, glyph, advance * em);
    }

    /// <summary>The kerning of two glyphs as a fraction of the font size; negative if they are closer together than usual.</summary>
    internal float Kern(int left, int right)
    {
        if (pairs.TryGetValue((left, right), out float known)) return known;
        return pairs[(left, right)] = StbTrueType.stbtt_GetGlyphKernAdvance(info, left, right) * em;
    }

    /// <summary>
    /// Renders a glyph as coverage, with the rows from the top. <paramref name="left"/> and <paramref name="top"/> are the
    /// distance from the pen to its upper left pixel, with y up.
    /// </summary>
    internal byte[]? Draw(int glyph, float pixels, float shift, out int width, out int height, out int left, out int top)
    {
        float scale = em * pixels;
        int x0, y0, x1, y1;
        StbTrueType.stbtt_GetGlyphBitmapBoxSubpixel(info, glyph, scale, scale, shift, 0, &x0, &y0, &x1, &y1);
        (width, height, left, top) = (x1 - x0, y1 - y0, x0, -y0);
        if (width <= 0 || height <= 0) return null;
        var picture = new byte[width * height];
        fixed (byte* to = picture) StbTrueType.stbtt_MakeGlyphBitmapSubpixel(info, to, width, height, width, scale, scale, shift, 0, glyph);
        return picture;
    }
}
