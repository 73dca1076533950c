/*
 * Draws one texture into the rectangle of its object and reports the texture's size as the wish
 * for layout. A new texture asks for a redraw. Shape then lets Image.Fit adjust the corners and
 * texture coordinates before the pen gets them.
 */
using System.Numerics;
using Ballclub.Platform.Assets;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>Shows a whole texture, such as a photo or a background.</summary>
[Authored("a whole texture")]
public class RawImage : Graphic, ISized
{
    public RawImage() => Touchable = true;

    [Authored("its path below the art")]
    public Texture? Texture
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Redraw();
            // Only a rectangle that fits its width or height depends on the wish; for others the
            // redraw is enough.
            if (Object?.Rect is { } rect && (rect.FitsWidth || rect.FitsHeight)) rect.WishChanged();
        }
    }

    [Authored] public Fitting Fitting { get; set => Change(ref field, value); }

    [Authored("the part that is shown: left, top, right and bottom from 0 to 1")]
    public Vector4 Part { get; set => Change(ref field, value); } = new(0, 0, 1, 1);

    float ISized.Wish(int axis) => Texture == null ? -1 : (axis == 0 ? Texture.Width : Texture.Height) / (float)Sprite.PixelsPerUnit;

    protected override void Shape(Pen pen)
    {
        if (Texture == null) return;
        var (low, high, from, to) = (Rect.Low, Rect.High, new Vector2(Part.X, Part.Y), new Vector2(Part.Z, Part.W));
        // Fit gets the shown part's size in pixels: half the width of a 200x100 texture counts as
        // 100x100.
        Image.Fit(Fitting, new Vector2(Texture.Width, Texture.Height) * (to - from), ref low, ref high, ref from, ref to);
        float end = low.X + (high.Y - low.Y) * Texture.Width / Texture.Height;
        if (Fitting == Fitting.Continue && end < high.X)
        {
            // Both sides of the extra quad use the last shown column, so it's stretched to the
            // right edge. At height 100, a 200x100 texture ends at 200, and the column at 0.995
            // fills the rest.
            float edge = to.X - 1f / Texture.Width;
            pen.Quad(Texture, new(end, low.Y), high, edge, from.Y, edge, to.Y);
            high.X = end;
        }
        pen.Quad(Texture, low, high, from.X, from.Y, to.X, to.Y);
    }
}
