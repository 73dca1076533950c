using System.Numerics;
using Ballclub.Platform.Assets;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>Where a filled picture begins. Round goes clockwise from the top.</summary>
public enum FillFrom { Left, Right, Bottom, Top, Round }

/// <summary>
/// How a picture is fitted into an area with another aspect ratio. Crop keeps the picture's size and cuts off the rest. Continue
/// is for textures: the right edge goes on to the end of a wider area.
/// </summary>
public enum Fitting { Stretch, Inside, Cover, Crop, Continue }

/// <summary>A sprite, or a plain area in its colour. Sprites with margins keep their corners when they are stretched.</summary>
[Authored("a sprite or a plain area")]
public class Image : Graphic, ISized
{
    public Image() => Touchable = true;

    [Authored("atlas/name, or a name of the common atlas")]
    public Sprite? Sprite
    {
        get;
        set
        {
            if (field == value) return;
            bool grows = field?.Size != value?.Size;
            field = value;
            Redraw();
            if (grows && Object?.Rect is { } rect && (rect.FitsWidth || rect.FitsHeight)) rect.WishChanged();
        }
    }

    [Authored("the part of it that is seen, from 0 to 1")]
    public float Fill { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;

    [Authored] public FillFrom FillFrom { get; set => Change(ref field, value); }
    [Authored] public Fitting Fitting { get; set => Change(ref field, value); }

    [Authored("nothing is drawn without a sprite, instead of a plain area")]
    public bool IsBlank { get; set; }

    /// <summary>Gives the area the size that the sprite was drawn for.</summary>
    public void SetNativeSize()
    {
        if (Sprite != null) Rect.Size = Sprite.Size;
    }

    // In a row or grid, a sprite with margins is a frame around other objects. It only asks for the room of its margins.
    float ISized.Wish(int axis) => Sprite == null ? -1
        : Rect.Arranger != null && !Sprite.Margins.IsNone ? axis == 0 ? Sprite.Margins.Across : Sprite.Margins.Up
        : Sprite.Size[axis];

    /// <summary>On a disabled button, an icon has the same colour as the text beside it.</summary>
    private protected override Colour Shown(Pen pen) =>
        pen.Now.Ink is { } ink && Sprite is { IsIcon: true } ? ink with { A = Colour.A } : Colour;

    protected override void Shape(Pen pen)
    {
        if (Sprite == null && IsBlank || Fill <= 0) return;
        var (low, high) = (Rect.Low, Rect.High);
        if (Sprite == null) DrawPart(pen, null, low, high, default, Vector2.One);
        else
        {
            var page = new Vector2(Sprite.Texture.Width, Sprite.Texture.Height);
            var (from, to) = (new Vector2(Sprite.X, Sprite.Y) / page, new Vector2(Sprite.X + Sprite.Width, Sprite.Y + Sprite.Height) / page);
            if (!Sprite.Margins.IsNone && Fill >= 1 && Fitting == Fitting.Stretch) DrawSliced(pen, low, high, from, to, page);
            else
            {
                Fit(Sprite.Size, ref low, ref high, ref from, ref to);
                DrawPart(pen, Sprite.Texture, low, high, from, to);
            }
        }
    }

    void Fit(Vector2 own, ref Vector2 low, ref Vector2 high, ref Vector2 from, ref Vector2 to) => Fit(Fitting, own, ref low, ref high, ref from, ref to);

    internal static void Fit(Fitting fitting, Vector2 own, ref Vector2 low, ref Vector2 high, ref Vector2 from, ref Vector2 to)
    {
        var size = high - low;
        if (fitting is Fitting.Stretch or Fitting.Continue || own.X <= 0 || own.Y <= 0 || size.X <= 0 || size.Y <= 0) return;
        var parts = size / own;
        if (fitting == Fitting.Crop)
        {
            // The picture is cut off at the right and at the bottom, so that a strip of stitches begins with a whole stitch.
            parts = Vector2.Min(parts, Vector2.One);
            var less = (size - own * parts) / 2;
            (low, high, to) = (low + less, high - less, from + (to - from) * parts);
        }
        else if (fitting == Fitting.Inside)
        {
            var less = (size - own * Math.Min(parts.X, parts.Y)) / 2;
            (low, high) = (low + less, high - less);
        }
        else
        {
            var cut = (to - from) * (Vector2.One - parts / Math.Max(parts.X, parts.Y)) / 2;
            (from, to) = (from + cut, to - cut);
        }
    }

    void DrawPart(Pen pen, Texture? texture, Vector2 low, Vector2 high, Vector2 from, Vector2 to)
    {
        if (Fill < 1)
        {
            if (FillFrom == FillFrom.Round)
            {
                DrawRound(pen, texture, low, high, from, to);
                return;
            }
            var (size, span) = (high - low, to - from);
            if (FillFrom == FillFrom.Left) (high.X, to.X) = (low.X + size.X * Fill, from.X + span.X * Fill);
            else if (FillFrom == FillFrom.Right) (low.X, from.X) = (high.X - size.X * Fill, to.X - span.X * Fill);
            else if (FillFrom == FillFrom.Bottom) (high.Y, from.Y) = (low.Y + size.Y * Fill, to.Y - span.Y * Fill);
            else (low.Y, to.Y) = (high.Y - size.Y * Fill, from.Y + span.Y * Fill);
        }
        pen.Quad(texture, low, high, from.X, from.Y, to.X, to.Y);
    }

    // Draws a fan of pieces. Each covers at most an eighth of the circle, so that no piece crosses a corner of the area.
    void DrawRound(Pen pen, Texture? texture, Vector2 low, Vector2 high, Vector2 from, Vector2 to)
    {
        const float Piece = MathF.PI / 4;
        var middle = (low + high) / 2;
        for (float angle = 0, end = Fill * MathF.Tau; angle < end; angle += Piece)
        {
            var (a, b) = (Edge(angle), Edge(Math.Min(angle + Piece, end)));
            pen.Quad(texture, middle, a, b, middle, Uv(middle), Uv(a), Uv(b), Uv(middle));
        }

        Vector2 Edge(float angle)
        {
            var way = new Vector2(MathF.Sin(angle), MathF.Cos(angle));
            return middle + way * (high - low) / (2 * Math.Max(Math.Abs(way.X), Math.Abs(way.Y)));
        }
        Vector2 Uv(Vector2 p)
        {
            var part = (p - low) / (high - low);
            return from + (to - from) * new Vector2(part.X, 1 - part.Y);
        }
    }

    void DrawSliced(Pen pen, Vector2 low, Vector2 high, Vector2 from, Vector2 to, Vector2 page)
    {
        var m = Sprite!.Margins;
        var size = high - low;
        // If the area is smaller than its margins, they are squeezed so that they don't overlap.
        float across = m.Across > size.X ? size.X / m.Across : 1, along = m.Up > size.Y ? size.Y / m.Up : 1;
        var pixel = new Vector2(Sprite.PixelsPerUnit) / page;
        Span<float> x = [low.X, low.X + m.Left * across, high.X - m.Right * across, high.X];
        Span<float> y = [high.Y, high.Y - m.Top * along, low.Y + m.Bottom * along, low.Y];
        Span<float> u = [from.X, from.X + m.Left * pixel.X, to.X - m.Right * pixel.X, to.X];
        Span<float> v = [from.Y, from.Y + m.Top * pixel.Y, to.Y - m.Bottom * pixel.Y, to.Y];
        // A narrow area shows only the centre of the sprite's middle part. If that part were squeezed instead, the graphics
        // card would take it from a smaller mipmap, in which outlines are blurred.
        var edges = new Vector2(m.Across, m.Up);
        var cut = Vector2.Max(Sprite.Size - Vector2.Max(size, edges), default) / 2 * pixel;
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
                if (x[column + 1] - x[column] > 0.001f && y[row] - y[row + 1] > 0.001f)
                {
                    float less = column == 1 ? cut.X : 0, lower = row == 1 ? cut.Y : 0;
                    pen.Quad(Sprite.Texture, new(x[column], y[row + 1]), new(x[column + 1], y[row]), u[column] + less, v[row] + lower, u[column + 1] - less, v[row + 1] - lower);
                }
    }
}
