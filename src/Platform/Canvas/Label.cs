using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

public enum Face { Bold, ExtraBold }

/// <summary>Where a text stands in its area.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>A text. Marks in it colour, size and slant its parts: see <see cref="RichText"/>.</summary>
[Authored("a text")]
public class Label : Graphic, ISized
{
    /// <summary>The font's figures and capitals stand a little high in their line.</summary>
    const float Lower = 0.05f;
    const float Slant = 0.2f;
    /// <summary>Points, since the sign of three has them in the middle of the line in this font.</summary>
    const int RestPoints = 3;

    struct Line { public int First, Count; public float Width, Size; public bool IsCut; }

    readonly List<Letter> letters = [];
    readonly List<Line> lines = [];
    string text = "";
    float fontSize = 18, lineHeight = 1.4f, smallest = 16, crisp, shrink = 1, height;
    Vector2 laidOutFor = new(float.NaN);
    float natural = -1;
    Face face;
    Align align = Align.Center;
    bool wrap = true, fit, cut, marks = true, read;

    [Authored]
    public virtual string Text
    {
        get => text;
        set
        {
            value ??= "";
            if (text == value) return;
            text = value;
            Rewrite();
        }
    }

    [Authored] public float FontSize { get => fontSize; set => Shape(ref fontSize, value); }
    [Authored] public Face Face { get => face; set => Shape(ref face, value); }
    [Authored] public Align Align { get => align; set => Change(ref align, value); }
    [Authored("as a part of the size")] public float LineHeight { get => lineHeight; set => Shape(ref lineHeight, value); }
    [Authored("goes on in the next line where the area ends")] public bool Wrap { get => wrap; set => Shape(ref wrap, value); }
    [Authored("shrinks until it fits into its area")] public bool Fit { get => fit; set => Shape(ref fit, value); }
    [Authored("as far as it may shrink")] public float SmallestSize { get => smallest; set => Shape(ref smallest, value); }
    [Authored("ends with … where its area is full")] public bool Cut { get => cut; set => Shape(ref cut, value); }
    [Authored("false shows marks as they stand")] public bool Marks { get => marks; set => Shape(ref marks, value); }

    internal Font Font => face == Face.ExtraBold ? Canvas.Font.ExtraBold : Canvas.Font.Bold;

    /// <summary>The size it has now, after shrinking.</summary>
    public float ShownSize { get { Arrange(); return fontSize * shrink; } }

    /// <summary>The letters without marks.</summary>
    public string PlainText
    {
        get
        {
            Arrange();
            var plain = new StringBuilder(letters.Count);
            foreach (var letter in letters) plain.Append(new Rune(letter.Code).ToString());
            return plain.ToString();
        }
    }

    /// <summary>How many lines it takes in its present area.</summary>
    public int LineCount { get { Arrange(); return lines.Count; } }

    void Shape<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Rewrite();
    }

    void Rewrite()
    {
        read = false;
        natural = -1;
        laidOutFor = new Vector2(float.NaN);
        if (Object?.Rect is { } rect && (rect.FitsWidth || rect.FitsHeight)) rect.WishChanged();
        Redraw();
    }

    float ISized.Wish(int axis)
    {
        if (axis == 0) return NaturalWidth;
        // Its height is that of the lines it needs at its width; an area that is still to be made doesn't shrink it.
        Break(wrap && !Rect.FitsWidth ? Rect.Width : float.MaxValue, 1);
        laidOutFor = new Vector2(float.NaN);
        return height;
    }

    /// <summary>Its width when no line is broken.</summary>
    public float NaturalWidth
    {
        get
        {
            if (natural >= 0) return natural;
            Break(float.MaxValue, 1);
            laidOutFor = new Vector2(float.NaN);
            natural = 0;
            foreach (var line in lines) natural = Math.Max(natural, line.Width);
            return natural = MathF.Ceiling(natural);
        }
    }

    void Arrange()
    {
        var area = Rect.Size;
        if (laidOutFor == area) return;
        float width = wrap && !Rect.FitsWidth ? area.X : float.MaxValue;
        Break(width, 1);
        // A text that only just wraps needs one or two steps, a very long one a dozen.
        if (fit)
            for (float size = fontSize; size > smallest && (height > area.Y + 0.5f || Widest > area.X + 0.5f);)
                Break(width, (size = Math.Max(size - 1, smallest)) / fontSize);
        if (cut) Shorten(area);
        laidOutFor = area;
    }

    float Widest
    {
        get
        {
            float most = 0;
            foreach (var line in lines) most = Math.Max(most, line.Width);
            return most;
        }
    }

    /// <summary>Finds the lines for a width, at a part of the font size.</summary>
    void Break(float width, float part)
    {
        if (!read)
        {
            RichText.Read(text, Font, marks, letters);
            read = true;
        }
        shrink = part;
        lines.Clear();
        height = 0;
        var all = CollectionsMarshal.AsSpan(letters);
        int first = 0, breakEnd = -1, breakNext = 0;
        float x = 0, size = 0;
        for (int i = 0; i < all.Length; i++)
        {
            ref var letter = ref all[i];
            if (letter.IsBreak)
            {
                End(all, ref first, i, i + 1, ref x, ref size);
                continue;
            }
            float own = SizeOf(letter);
            if (i > first && letter.Code < 0x250 && all[i - 1].Font == letter.Font) x += letter.Font.Kern(all[i - 1].Glyph, letter.Glyph) * own;
            letter.X = x;
            x += letter.Advance * own;
            size = Math.Max(size, own);
            if (letter.IsSpace) (breakEnd, breakNext) = (i, i + 1);
            else if (x > width + 0.01f && i > first)
            {
                // Back to the last blank; a word longer than a line is broken where it must be.
                if (breakEnd <= first) breakEnd = breakNext = i;
                size = 0;
                for (int k = first; k < breakEnd; k++) size = Math.Max(size, SizeOf(all[k]));
                End(all, ref first, breakEnd, breakNext, ref x, ref size);
                i = first - 1;
            }
            else if (letter.PartsAnywhere) breakEnd = breakNext = i + 1;
        }
        End(all, ref first, all.Length, all.Length, ref x, ref size);
    }

    void End(Span<Letter> all, ref int first, int end, int next, ref float x, ref float size)
    {
        int last = end;
        while (last > first && all[last - 1].IsSpace) last--;
        float width = last > first ? all[last - 1].X + all[last - 1].Advance * SizeOf(all[last - 1]) : 0;
        var line = new Line { First = first, Count = end - first, Width = width, Size = size > 0 ? size : fontSize * shrink };
        lines.Add(line);
        height += line.Size * lineHeight;
        (first, x, size) = (next, 0, 0);
    }

    float SizeOf(in Letter letter) => (letter.Size > 0 ? letter.Size : fontSize) * shrink;

    void Shorten(Vector2 area)
    {
        int kept = lines.Count;
        while (kept > 1 && height > area.Y + 0.5f) height -= lines[--kept].Size * lineHeight;
        bool less = kept < lines.Count;
        if (less) lines.RemoveRange(kept, lines.Count - kept);
        for (int i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            if (line.Width <= area.X + 0.5f && !(less && i == lines.Count - 1)) continue;
            float points = RestPoints * Font.Letter('.').Advance * line.Size;
            while (line.Count > 0 && (XIn(line, line.Count) > area.X - points || letters[line.First + line.Count - 1].IsSpace)) line.Count--;
            line.IsCut = true;
            line.Width = XIn(line, line.Count) + points;
            lines[i] = line;
        }
    }

    /// <summary>Where the first letters of a line end.</summary>
    float XIn(in Line line, int count)
    {
        if (count <= 0) return 0;
        var last = letters[line.First + count - 1];
        return last.X + last.Advance * SizeOf(last);
    }

    protected override bool CanSpread => true;
    private protected override Colour Shown(Pen pen) => pen.Now.Ink ?? Colour;

    protected override void Shape(Pen pen)
    {
        if (text.Length == 0) return;
        Arrange();
        // Letters are made for the pixels they have at rest. While the element grows or shrinks they are stretched.
        if (pen.IsStill || crisp <= 0 || pen.Scale > crisp * 1.5f || pen.Scale < crisp / 1.5f) crisp = pen.Scale;
        var (low, high) = (Rect.Low, Rect.High);
        float y = ((int)align / 3) switch { 0 => high.Y, 1 => (low.Y + high.Y + height) / 2, _ => low.Y + height };
        var all = CollectionsMarshal.AsSpan(letters);
        foreach (var line in CollectionsMarshal.AsSpan(lines))
        {
            float tall = line.Size * lineHeight;
            float x = ((int)align % 3) switch { 0 => low.X, 1 => (low.X + high.X - line.Width) / 2, _ => high.X - line.Width };
            float foot = y - tall / 2 - ((Font.Ascent - Font.Descent) / 2 + Lower) * line.Size;
            pen.RampOver(new Vector2(x, foot), new Vector2(x + line.Width, foot + line.Size * 0.75f));
            DrawLine(pen, all.Slice(line.First, line.Count), x, foot);
            if (line.IsCut) DrawRest(pen, line, x + XIn(line, line.Count), foot);
            y -= tall;
        }
    }

    void DrawLine(Pen pen, Span<Letter> line, float x, float foot)
    {
        var plain = Shown(pen);
        var tint = plain;
        foreach (ref var letter in line)
        {
            if (letter.Code <= ' ') continue;
            var own = letter.Colour is { } part ? part with { A = part.A * plain.A } : plain;
            if (own != tint) pen.TintPart(tint = own);
            float size = SizeOf(letter);
            var stand = new Vector2(x + letter.X, foot);
            if (pen.IsStill && !letter.Slants) DrawSharp(pen, letter, stand, size);
            else DrawFree(pen, letter, stand, size);
        }
        if (tint != plain) pen.TintPart(plain);
    }

    void DrawRest(Pen pen, in Line line, float x, float foot)
    {
        var (font, glyph, advance) = Font.Letter('.');
        var point = new Letter { Code = '.', Font = font, Glyph = glyph };
        for (int i = 0; i < RestPoints; i++, x += advance * line.Size)
            if (pen.IsStill) DrawSharp(pen, point, new Vector2(x, foot), line.Size);
            else DrawFree(pen, point, new Vector2(x, foot), line.Size);
    }

    void DrawSharp(Pen pen, in Letter letter, Vector2 stand, float size)
    {
        var at = pen.ToPixels(stand) + pen.CopyShift;
        float left = at.X, foot = MathF.Round(at.Y);
        var glyph = Glyphs.Get(letter.Font, letter.Glyph, size * crisp, pen.Spread * crisp, ref left);
        if (glyph.Page == null) return;
        var from = new Vector2(left + glyph.Left, foot + glyph.Top - glyph.Height);
        var to = new Vector2(from.X + glyph.Width, foot + glyph.Top);
        const float Page = GlyphPage.Size;
        pen.PixelQuad(glyph.Page, from, to, glyph.X / Page, glyph.Y / Page, (glyph.X + glyph.Width) / Page, (glyph.Y + glyph.Height) / Page,
            stand + new Vector2(glyph.Left, glyph.Top - glyph.Height) / crisp, stand + new Vector2(glyph.Left + glyph.Width, glyph.Top) / crisp);
    }

    void DrawFree(Pen pen, in Letter letter, Vector2 stand, float size)
    {
        float none = 0;
        var glyph = Glyphs.Get(letter.Font, letter.Glyph, size * crisp, pen.Spread * crisp, ref none);
        if (glyph.Page == null) return;
        var from = new Vector2(glyph.Left, glyph.Top - glyph.Height) / crisp;
        var to = new Vector2(glyph.Left + glyph.Width, glyph.Top) / crisp;
        float lean = letter.Slants ? Slant : 0;
        const float Page = GlyphPage.Size;
        float u0 = glyph.X / Page, v0 = glyph.Y / Page, u1 = (glyph.X + glyph.Width) / Page, v1 = (glyph.Y + glyph.Height) / Page;
        pen.Quad(glyph.Page,
            stand + new Vector2(from.X + from.Y * lean, from.Y), stand + new Vector2(from.X + to.Y * lean, to.Y),
            stand + new Vector2(to.X + to.Y * lean, to.Y), stand + new Vector2(to.X + from.Y * lean, from.Y),
            new(u0, v1), new(u0, v0), new(u1, v0), new(u1, v1));
    }

    // --- For input fields

    internal int LetterCount { get { Arrange(); return letters.Count; } }

    /// <summary>Where the caret stands before a letter: x from the area's left edge, y of its line's middle, from the pivot.</summary>
    internal Vector2 CaretAt(int index)
    {
        Arrange();
        var (low, high) = (Rect.Low, Rect.High);
        float y = ((int)align / 3) switch { 0 => high.Y, 1 => (low.Y + high.Y + height) / 2, _ => low.Y + height };
        for (int i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            if (index <= line.First + line.Count || i == lines.Count - 1)
            {
                float start = ((int)align % 3) switch { 0 => low.X, 1 => (low.X + high.X - line.Width) / 2, _ => high.X - line.Width };
                return new Vector2(start + XIn(line, Math.Min(index - line.First, line.Count)), y - line.Size * lineHeight / 2);
            }
            y -= line.Size * lineHeight;
        }
        return new Vector2(low.X, y);
    }

    /// <summary>The letter before which a finger at this point puts the caret.</summary>
    internal int IndexAt(Vector2 point)
    {
        Arrange();
        int best = 0;
        float least = float.MaxValue;
        for (int i = 0; i <= letters.Count; i++)
        {
            var away = CaretAt(i) - point;
            float distance = Math.Abs(away.X) + Math.Abs(away.Y) * 100;
            if (distance < least) (best, least) = (i, distance);
        }
        return best;
    }
}
