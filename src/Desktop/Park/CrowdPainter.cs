using System.Numerics;
using Ballclub.Desktop.Paint;
using Ballclub.Platform.Base;

namespace Ballclub.Desktop.Park;

/// <summary>
/// Paints the texture of the crowd: sixteen people, sitting and cheering. They always face the camera. The opacity says which
/// colour replaces a pixel: 0 that of the seat, 1 that of the shirt, and a half means none.
/// </summary>
static class CrowdPainter
{
    /// <summary>The width of a seat, and the height of a person above his lap.</summary>
    const int CellWidth = 32, CellHeight = 28, People = 16;
    public const int Width = People * CellWidth, Height = 2 * CellHeight;

    static readonly Vector4[] skins = [Skin("#F0C8A0"), Skin("#D9A066"), Skin("#A86B3C"), Skin("#7A4A28"), Skin("#E8B88A")];
    static readonly Vector4[] hairs = [Skin("#241A14"), Skin("#5A3A1E"), Skin("#B98A4A"), Skin("#15151A")];
    static readonly Vector4[] caps = [Skin("#F4F0E4"), Skin("#A8272F"), Skin("#25304A")];

    static Vector4 Skin(string hex) => Colour.Parse(hex) is var c ? new Vector4(c.R, c.G, c.B, 0.5f) : default;

    public static byte[] Paint()
    {
        using var area = new PaintArea(Width, Height);
        for (int i = 0; i < People; i++)
            for (int up = 0; up < 2; up++) One(area, i, up);
        return area.Bytes();
    }

    static void One(PaintArea area, int i, int up)
    {
        float x = i * CellWidth, y = up * CellHeight, middle = x + 16 + 3 * (Noise.Hash(i, 1) - 0.5f), top = y + 4 + 4 * Noise.Hash(i, 2) - up * 2;
        // The background is dark, or shirts would have a bright edge.
        area.Fill(x, y, CellWidth, CellHeight, new Vector4(0.35f, 0.35f, 0.35f, 0));
        if (i == 7 && up == 0) return;   // an empty seat
        var skin = skins[i % skins.Length];
        Oval(new Vector2(middle, top + 27), new Vector2(13, 14), new Vector4(0.74f, 0.74f, 0.76f, 1), 1.5f);
        Oval(new Vector2(middle - 2, top + 26), new Vector2(9, 11), new Vector4(0.95f, 0.95f, 0.95f, 1), 6);
        if (up == 1)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                area.Stroke([new(middle + side * 10, y + CellHeight - 4), new(middle + side * 13, y + 3)], 4, skin * new Vector4(0.95f, 0.95f, 0.95f, 1));
        Oval(new Vector2(middle, top + 13), new Vector2(4.5f, 3), skin * new Vector4(0.62f, 0.62f, 0.62f, 1), 2);
        Oval(new Vector2(middle, top + 6), new Vector2(5.8f, 7.2f), skin, 1.5f);
        Oval(new Vector2(middle, top + 2), new Vector2(6.4f, 4.6f), i % 2 == 0 ? caps[i / 2 % caps.Length] : hairs[i / 2 % hairs.Length], 1.5f);

        // Nothing is drawn beyond the cell, so that nobody appears in the next person's picture.
        void Oval(Vector2 centre, Vector2 radius, Vector4 colour, float soft) => area.Each(
            MathF.Max(x, centre.X - radius.X - soft), MathF.Max(y, centre.Y - radius.Y - soft),
            MathF.Min(x + CellWidth, centre.X + radius.X + soft), MathF.Min(y + CellHeight, centre.Y + radius.Y + soft),
            at => (colour, Math.Clamp(0.5f - (((at - centre) / radius).Length() - 1) * MathF.Min(radius.X, radius.Y) / soft, 0, 1)));
    }
}
