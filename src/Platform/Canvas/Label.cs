using System.Numerics;
using System.Text;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

public enum Face { Bold, ExtraBold }

/// <summary>How a text is aligned in its area.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>A text. Marks can change the colour, size and slant of parts of it: see <see cref="RichText"/>.</summary>
[Authored("a text")]
public class Label : Graphic, ISized
{
    /// <summary>
    /// Texts are drawn lower by this fraction of their size, since the font's digits and capitals are a little too high in their line.
    /// </summary>
    const float Lower = 0.05f;
    const float Slant = 0.2f;

    readonly TextLayout layout = new();
    Vector2 laidOutFor = new(float.NaN);
    float natural = -1, crisp;
    bool isRead;

    [Authored]
    public virtual string Text
    {
        get;
        set => Reshape(ref field, value ?? "");
    } = "";

    [Authored] public float FontSize { get; set => Reshape(ref field, value); } = 18;
    [Authored] public Face Face { get; set => Reshape(ref field, value); }
    [Authored] public Align Align { get; set => Change(ref field, value); } = Align.Center;
    [Authored("the height of a line, as a multiple of the font size")] public float LineHeight { get; set => Reshape(ref field, value); } = 1.4f;
    [Authored("continues in the next line at the edge of its area")] public bool Wrap { get; set => Reshape(ref field, value); } = true;
    [Authored("shrinks until it fits into its area")] public bool Fit { get; set => Reshape(ref field, value); }
    [Authored("the smallest size to which it may shrink")] public float SmallestSize { get; set => Reshape(ref field, value); } = 16;
    [Authored("ends with dots if its area is too small")] public bool Cut { get; set => Reshape(ref field, value); }
    [Authored("in italics")] public bool Slants { get; set => Reshape(ref field, value); }
    [Authored("false shows marks as plain text")] public bool Marks { get; set => Reshape(ref field, value); } = true;
    [Authored("keeps its colour on a disabled button, such as a text that says why")] public bool KeepsColour { get; set => Change(ref field, value); }

    Font Font => Face == Face.ExtraBold ? Canvas.Font.ExtraBold : Canvas.Font.Bold;

    /// <summary>The size it has now, after shrinking.</summary>
    public float ShownSize => FontSize * Laid.Shrink;

    /// <summary>How many lines it takes in its present area.</summary>
    public int LineCount => Laid.Lines.Length;

    /// <summary>The letters without marks.</summary>
    public string PlainText
    {
        get
        {
            var plain = new StringBuilder();
            foreach (var letter in Laid.Letters) plain.Append(new Rune(letter.Code).ToString());
            return plain.ToString();
        }
    }

    /// <summary>Its width if no line were wrapped.</summary>
    public float NaturalWidth
    {
        get
        {
            if (natural < 0)
            {
                Break(float.MaxValue);
                natural = MathF.Ceiling(layout.Width);
            }
            return natural;
        }
    }

    void Reshape<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isRead = false;
        natural = -1;
        laidOutFor = new Vector2(float.NaN);
        if (Object?.Rect is { } rect && (rect.FitsWidth || rect.FitsHeight)) rect.WishChanged();
        Redraw();
    }

    // --- Layout

    float WidthOfLines => Wrap && !Rect.FitsWidth ? Rect.Width : float.MaxValue;

    float ISized.Wish(int axis)
    {
        if (axis == 0) return NaturalWidth;
        // The height of the lines that it needs at its width. The text can't be shrunk to fit here, since its area isn't known yet.
        Break(WidthOfLines);
        return layout.Height;
    }

    void Break(float width, float shrink = 1)
    {
        if (!isRead) layout.Read(Text, Font, Marks, Slants);
        isRead = true;
        layout.Break(width, FontSize, LineHeight, shrink);
        laidOutFor = new Vector2(float.NaN);
    }

    /// <summary>The lines, laid out for the present area.</summary>
    internal TextLayout Laid
    {
        get
        {
            var area = Rect.Size;
            if (laidOutFor == area) return layout;
            float width = WidthOfLines;
            Break(width);
            // A text that only just wraps needs one or two steps, a very long one a dozen.
            if (Fit)
                for (float size = FontSize; size > SmallestSize && (layout.Height > area.Y + 0.5f || layout.Width > area.X + 0.5f);)
                    Break(width, (size = Math.Max(size - 1, SmallestSize)) / FontSize);
            if (width < float.MaxValue && (int)Align % 3 == 1) layout.Balance(width);
            if (Cut) layout.Cut(area.X, area.Y);
            laidOutFor = area;
            return layout;
        }
    }

    /// <summary>Upper edge of the first line, from the pivot.</summary>
    internal float TopOfLines => ((int)Align / 3) switch { 0 => Rect.High.Y, 1 => (Rect.Low.Y + Rect.High.Y + Laid.Height) / 2, _ => Rect.Low.Y + Laid.Height };

    /// <summary>Left edge of a line, from the pivot.</summary>
    internal float LeftOf(in TextLine line) => ((int)Align % 3) switch { 0 => Rect.Low.X, 1 => (Rect.Low.X + Rect.High.X - line.Width) / 2, _ => Rect.High.X - line.Width };

    // --- Drawing

    protected override bool CanSpread => true;
    private protected override Colour Shown(Pen pen) => KeepsColour ? Colour : pen.Now.Ink ?? Colour;

    protected override void Shape(Pen pen)
    {
        if (Text.Length == 0) return;
        // Letters are rendered for the size that they have at rest. While the element grows or shrinks, they are stretched.
        if (pen.IsStill || crisp <= 0 || pen.Scale > crisp * 1.5f || pen.Scale < crisp / 1.5f) crisp = pen.Scale;
        var lines = Laid;
        float y = TopOfLines;
        foreach (ref readonly var line in lines.Lines)
        {
            float tall = line.Size * LineHeight, x = LeftOf(line);
            float foot = y - tall / 2 - ((Font.Ascent - Font.Descent) / 2 + Lower) * line.Size;
            pen.RampOver(new Vector2(x, foot), new Vector2(x + line.Width, foot + line.Size * 0.75f));
            DrawLine(pen, line, new Vector2(x, foot));
            y -= tall;
        }
    }

    void DrawLine(Pen pen, in TextLine line, Vector2 start)
    {
        var plain = Shown(pen);
        var tint = plain;
        foreach (ref readonly var letter in layout.Letters.Slice(line.First, line.Count))
        {
            if (!letter.IsSeen) continue;
            var own = letter.Colour is { } part ? part with { A = part.A * plain.A } : plain;
            if (own != tint) pen.TintPart(tint = own);
            Draw(pen, letter, start + new Vector2(letter.X, 0));
        }
        if (tint != plain) pen.TintPart(plain);
        if (!line.IsCut) return;
        var point = layout.PointOf(line);
        start.X += layout.XIn(line, line.Count);
        for (int i = 0; i < TextLayout.Points; i++, start.X += point.Advance * line.Size) Draw(pen, point, start);
    }

    void Draw(Pen pen, in Letter letter, Vector2 stand)
    {
        const float Page = GlyphPage.Size;
        bool sharp = pen.IsStill && !letter.Slants;
        var pixel = sharp ? pen.ToPixels(stand) + pen.CopyShift : default;
        var glyph = Glyphs.Get(letter.Font, letter.Glyph, layout.SizeOf(letter) * crisp, pen.Spread * crisp, ref pixel.X);
        if (glyph.Page == null) return;
        float u0 = glyph.X / Page, v0 = glyph.Y / Page, u1 = (glyph.X + glyph.Width) / Page, v1 = (glyph.Y + glyph.Height) / Page;
        var (low, high) = (new Vector2(glyph.Left, glyph.Top - glyph.Height), new Vector2(glyph.Left + glyph.Width, glyph.Top));
        var (from, to) = (stand + low / crisp, stand + high / crisp);
        if (sharp)
        {
            // The baseline is on a whole pixel. Horizontally, each letter was rendered for its exact position within a pixel.
            pixel.Y = MathF.Round(pixel.Y);
            pen.PixelQuad(glyph.Page, pixel + low, pixel + high, u0, v0, u1, v1, from, to);
            return;
        }
        float lean = letter.Slants ? Slant / crisp : 0;
        Vector2 below = new(low.Y * lean, 0), above = new(high.Y * lean, 0);
        pen.Quad(glyph.Page, from + below, new Vector2(from.X, to.Y) + above, to + above, new Vector2(to.X, from.Y) + below, new(u0, v1), new(u0, v0), new(u1, v0), new(u1, v1));
    }
}
