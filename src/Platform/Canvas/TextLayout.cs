using System.Runtime.InteropServices;

namespace Ballclub.Platform.Canvas;

/// <summary>
/// A line of a text: its letters from First on, without the space at its end. A line that was cut off ends with three points.
/// </summary>
struct TextLine
{
    public int First, Count;
    public float Width, Size;
    public bool IsCut;
}

/// <summary>
/// The lines of a text, in units. This class breaks a text into lines, shortens it to fit an area, and knows where each letter is.
/// </summary>
sealed class TextLayout
{
    /// <summary>A cut line ends with three single points. The ellipsis character of this font is at half the height of the line.</summary>
    public const int Points = 3;
    const int MostBalanced = 4, BalanceSteps = 6;

    readonly List<Letter> letters = [];
    readonly List<TextLine> lines = [];
    float fontSize, lineHeight;

    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(letters);
    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(lines);
    public float Height { get; private set; }

    /// <summary>True if a word is longer than a line.</summary>
    public bool BreaksWords { get; private set; }

    /// <summary>The fraction of its font size to which the text was shrunk.</summary>
    public float Shrink { get; private set; } = 1;

    public float Width
    {
        get
        {
            float most = 0;
            foreach (var line in Lines) most = Math.Max(most, line.Width);
            return most;
        }
    }

    public void Read(string text, Font font, bool marks, bool slants) => RichText.Read(text, font, marks, slants, letters);

    public float SizeOf(in Letter letter) => (letter.Size > 0 ? letter.Size : fontSize) * Shrink;

    /// <summary>Where the first <paramref name="count"/> letters of a line end.</summary>
    public float XIn(in TextLine line, int count)
    {
        if (count <= 0) return 0;
        ref readonly var last = ref Letters[line.First + count - 1];
        return last.X + last.Advance * SizeOf(last);
    }

    /// <summary>Breaks the text into lines for a width, at a fraction of the font size.</summary>
    public void Break(float width, float size, float high, float shrink = 1)
    {
        (fontSize, lineHeight, Shrink) = (size, high, shrink);
        lines.Clear();
        Height = 0;
        BreaksWords = false;
        var all = CollectionsMarshal.AsSpan(letters);
        int first = 0, breakEnd = -1, breakNext = 0;
        float x = 0;
        for (int i = 0; i < all.Length; i++)
        {
            ref var letter = ref all[i];
            if (letter.IsBreak)
            {
                End(first, i);
                (first, x) = (i + 1, 0);
                continue;
            }
            float own = SizeOf(letter);
            if (i > first && letter.Code < 0x250 && all[i - 1].Font == letter.Font) x += letter.Font.Kern(all[i - 1].Glyph, letter.Glyph) * own;
            letter.X = x;
            x += letter.Advance * own;
            if (letter.IsSpace) (breakEnd, breakNext) = (i, i + 1);
            else if (x > width + 0.01f && i > first)
            {
                // Lines break at the last space. A word that is longer than a line is broken where the line ends.
                if (breakEnd <= first)
                {
                    breakEnd = breakNext = i;
                    BreaksWords = true;
                }
                End(first, breakEnd);
                (first, x) = (breakNext, 0);
                i = first - 1;
            }
            else if (letter.PartsAnywhere) breakEnd = breakNext = i + 1;
        }
        End(first, all.Length);
    }

    /// <summary>Makes the lines of a short text about equally long, so that the last one isn't a single word.</summary>
    public void Balance(float width)
    {
        int count = lines.Count;
        if (count is 1 or > MostBalanced || BreaksWords) return;
        float low = width / 2, high = width;
        for (int i = 0; i < BalanceSteps; i++)
        {
            float middle = (low + high) / 2;
            Break(middle, fontSize, lineHeight, Shrink);
            if (lines.Count > count || BreaksWords) low = middle;
            else high = middle;
        }
        Break(high, fontSize, lineHeight, Shrink);
    }

    void End(int first, int end)
    {
        while (end > first && letters[end - 1].IsSpace) end--;
        var line = new TextLine { First = first, Count = end - first };
        foreach (ref readonly var letter in Letters[first..end]) line.Size = Math.Max(line.Size, SizeOf(letter));
        if (line.Size == 0) line.Size = fontSize * Shrink;
        line.Width = XIn(line, line.Count);
        lines.Add(line);
        Height += line.Size * lineHeight;
    }

    /// <summary>Cuts off lines and letters for which there is no room.</summary>
    public void Cut(float width, float height)
    {
        int kept = lines.Count;
        while (kept > 1 && Height > height + 0.5f) Height -= lines[--kept].Size * lineHeight;
        bool less = kept < lines.Count;
        lines.RemoveRange(kept, lines.Count - kept);
        foreach (ref var line in CollectionsMarshal.AsSpan(lines))
        {
            if (line.Width <= width + 0.5f && !(less && line.First == lines[^1].First)) continue;
            float points = Points * PointOf(line).Advance * line.Size;
            while (line.Count > 0 && (XIn(line, line.Count) > width - points || letters[line.First + line.Count - 1].IsSpace)) line.Count--;
            line.IsCut = true;
            line.Width = XIn(line, line.Count) + points;
        }
    }

    /// <summary>One of the points at the end of a cut line.</summary>
    public Letter PointOf(in TextLine line)
    {
        var (font, glyph, advance) = letters[line.First].Font.Letter('.');
        return new Letter { Code = '.', Font = font, Glyph = glyph, Advance = advance, Size = line.Size / Shrink };
    }
}
