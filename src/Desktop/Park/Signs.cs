using System.Numerics;
using Ballclub.Desktop.Paint;
using Ballclub.Platform.Base;

namespace Ballclub.Desktop.Park;

/// <summary>One texture for all boards and lettering of a ballpark.</summary>
static class Signs
{
    public const int Width = 2048, Height = 512;
    /// <summary>The number of signs beside each other, and the ratio of their width to their height.</summary>
    public const int Count = 8;
    public const float Shape = (float)Panel / SignPixels;
    const int Panel = Width / Count, SignPixels = 96;

    /// <summary>Signs have to be readable from the plate, so their letters are thick and close together.</summary>
    const float Bold = 0.19f, Narrow = 0.6f;

    /// <summary>Surfaces without a picture use this white point of the texture.</summary>
    public static readonly Vector2 White = At(2000, 200);
    /// <summary>Two bands that run around the wall and repeat: the signs, and the illuminated ribbon.</summary>
    public static readonly (float Top, float Bottom) Panels = (0.5f / Height, 95.5f / Height), Ribbon = (97f / Height, 127f / Height);
    public static readonly (Vector2 LowerLeft, Vector2 UpperRight) Board = (At(1, 509), At(767, 131)), Lamps = (At(769, 329), At(1023, 131));

    static Vector2 At(float x, float y) => new(x / Width, y / Height);
    static Vector4 Ink(Colour colour) => new(colour.R, colour.G, colour.B, 1);
    static Vector4 Ink(string hex) => Ink(Colour.Parse(hex));

    public static byte[] Paint(ParkLooks looks, ParkBoard? board)
    {
        using var area = new PaintArea(Width, Height);
        area.Fill(0, 0, Width, Height, Vector4.One);
        for (int i = 0; i < Count; i++)
        {
            var sign = looks.signs.Count > 0 ? looks.signs[i % looks.signs.Count] : new WallSign { back = looks.wall };
            area.Fill(i * Panel, 0, Panel, SignPixels, Ink(sign.back));
            // The lower edge of the padding is darker, and its seams are visible.
            area.Fill(i * Panel, SignPixels - 7, Panel, 7, Ink(sign.back * new Colour(0.8f, 0.8f, 0.8f)));
            area.Fill(i * Panel, 0, 2, SignPixels, Ink(sign.back * new Colour(0.7f, 0.7f, 0.7f)));
            float size = 50 * MathF.Min(1, (Panel - 28) / BlockLetters.Width(sign.text, 50, 50 * Bold, Narrow));
            BlockLetters.Write(area, sign.text, new Vector2((i + 0.5f) * Panel, 45), size, size * Bold, Ink(sign.ink), squeeze: Narrow);
        }
        area.Fill(0, 96, Width, 32, Ink("#10141C"));
        var words = looks.ribbon.Split('|');
        for (int i = 0; i < words.Length; i++)
            BlockLetters.Write(area, words[i].Trim(), new Vector2((i + 0.5f) * Width / words.Length, 112), 13, 2.6f, Ink(i % 2 == 0 ? "#FFD25A" : "#A9D8E0"));
        if (board != null) Face(area, looks, board);

        area.Fill(768, 128, 256, 204, Ink("#3A3F45"));
        for (int y = 0; y < 6; y++)
            for (int x = 0; x < 8; x++) area.Oval(new Vector2(784 + x * 32, 146 + y * 33), new Vector2(12.5f), Vector4.One, 3);
        return area.Bytes();
    }

    /// <summary>Paints the scoreboard as it looks without a match.</summary>
    static void Face(PaintArea area, ParkLooks looks, ParkBoard board)
    {
        area.Fill(0, 128, 768, 384, Ink("#0E1C1A"));
        area.Fill(10, 138, 748, 96, Ink(looks.trim));
        area.Fill(10, 234, 748, 6, Ink(looks.edge));
        float size = MathF.Min(52, 760f / MathF.Max(board.title.Length, 1));
        BlockLetters.Write(area, board.title, new Vector2(384, 186), size, size * 0.19f, Ink("#FFF6E3"));
        // Empty fields for the innings.
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < 13; i++)
                area.Fill(i == 0 ? 18 : 152 + (i - 1) * 49 + (i > 9 ? 14 : 0), 266 + row * 66, i == 0 ? 124 : 42, 54, Ink("#1B302C"));
        BlockLetters.Write(area, "DUSK LEAGUE", new Vector2(384, 452), 34, 6.4f, Ink("#FFC94D"));
    }
}
