using System.Numerics;
using Ballclub.Platform.Motion;

namespace Ballclub.Desktop.Paint;

/// <summary>
/// Club lettering with cut corners. Each character consists of lines on a grid that is 6 high and for most letters 4 wide:
/// "xy xy | xy xy".
/// </summary>
static class BlockLetters
{
    static readonly Dictionary<char, string> signs = new()
    {
        ['0'] = "10 01 05 16 36 45 41 30 10", ['1'] = "15 26 20 | 10 30", ['2'] = "05 16 36 45 44 01 00 40",
        ['3'] = "05 16 36 45 44 33 13 | 33 42 41 30 10 01", ['4'] = "30 36 02 42", ['5'] = "46 06 04 34 43 41 30 10 01",
        ['6'] = "45 36 16 05 01 10 30 41 42 33 03", ['7'] = "06 46 45 22 20", ['8'] = "13 04 05 16 36 45 44 33 13 02 01 10 30 41 42 33",
        ['9'] = "01 10 30 41 45 36 16 05 04 13 43", ['A'] = "00 04 26 44 40 | 02 42", ['B'] = "00 06 36 45 44 33 03 | 33 42 41 30 00",
        ['C'] = "45 36 16 05 01 10 30 41", ['D'] = "00 06 36 45 41 30 00", ['E'] = "46 06 00 40 | 03 33", ['F'] = "46 06 00 | 03 33",
        ['G'] = "45 36 16 05 01 10 30 41 43 23", ['H'] = "00 06 | 40 46 | 03 43", ['I'] = "20 26", ['J'] = "46 41 30 10 01 02",
        ['K'] = "00 06 | 46 13 40 | 03 13", ['L'] = "06 00 40", ['M'] = "00 06 23 33 56 50", ['N'] = "00 06 40 46", ['O'] = "10 01 05 16 36 45 41 30 10",
        ['P'] = "00 06 36 45 44 33 03", ['Q'] = "10 01 05 16 36 45 41 30 10 | 22 40", ['R'] = "00 06 36 45 44 33 03 | 23 40",
        ['S'] = "45 36 16 05 04 13 33 42 41 30 10 01", ['T'] = "06 46 | 26 20", ['U'] = "06 01 10 30 41 46", ['V'] = "06 20 46",
        ['W'] = "06 10 23 33 40 56", ['X'] = "00 46 | 06 40", ['Y'] = "06 23 46 | 23 20", ['Z'] = "06 46 00 40",
        ['-'] = "13 33", ['.'] = "20 20", [':'] = "21 21 | 24 24", ['\''] = "25 26",
    };

    /// <summary>How far slanted letters lean to the side, for each step up.</summary>
    const float Slant = 0.25f;

    /// <summary>The left and right edge of a character on the grid, since an I takes less room than an M.</summary>
    static (int Left, int Right) Edges(char letter)
    {
        if (!signs.TryGetValue(char.ToUpperInvariant(letter), out var sign)) return (1, 3);
        var places = sign.Split(' ').Where(static p => p != "|").Select(static p => p[0] - '0');
        return (places.Min(), places.Max());
    }

    /// <summary>Returns how wide a line is, from the first letter to the last. The other values are those of <see cref="Write"/>.</summary>
    public static float Width(string text, float height, float thick, float squeeze, float spread = 0) =>
        text.Sum(letter => Advance(Edges(letter), height, thick, squeeze, spread)) - Gap(height, thick, spread) + thick;

    static float Advance((int Left, int Right) edges, float height, float thick, float squeeze, float spread) =>
        (edges.Right - edges.Left) * squeeze * height / 6 + Gap(height, thick, spread);

    static float Gap(float height, float thick, float spread) => 1.2f * thick + 0.7f * height / 6 + spread;

    /// <param name="arch">How many pixels the middle of the line is raised.</param>
    /// <param name="squeeze">The width of the letters; 1 is that of the grid.</param>
    /// <param name="spread">Additional pixels between two letters.</param>
    public static void Write(PaintArea area, string text, Vector2 middle, float height, float thick, Vector4 colour,
        float rim = 0, Vector4 rimColour = default, float arch = 0, float squeeze = 0.85f, float spread = 0, Lettering font = Lettering.Block)
    {
        float unit = height / 6, half = MathF.Max((Width(text, height, thick, squeeze, spread) - thick) / 2, 1), next = -half;
        var lines = new List<Vector2[]>();
        foreach (char letter in text)
        {
            var edges = Edges(letter);
            // Points count from the middle of the grid.
            float from = next + (2 - edges.Left) * unit * squeeze;
            next += Advance(edges, height, thick, squeeze, spread);
            if (!signs.TryGetValue(char.ToUpperInvariant(letter), out var sign)) continue;
            float tilt = -2 * arch * from / (half * half), lift = arch * (1 - from * from / (half * half));
            foreach (var line in sign.Split(" | "))
            {
                Vector2[] points = [.. line.Split(' ').Select(p =>
                {
                    float y = (p[1] - '3') * unit, x = (p[0] - '2') * unit * squeeze + (font == Lettering.Slanted ? y * Slant : 0);
                    return middle + new Vector2(from + x + y * tilt, -lift - y - x * tilt);
                })];
                lines.Add(font == Lettering.Round ? Rounded(Rounded(points, unit), unit / 3) : points);
            }
        }
        // All rims are drawn first, so that they don't cover lines that cross.
        if (rim > 0)
            foreach (var line in lines) area.Stroke(line, thick + rim * 2, rimColour);
        foreach (var line in lines) area.Stroke(line, thick, colour);
    }

    /// <summary>Cuts off each corner of a line, up to a distance before and after it.</summary>
    static Vector2[] Rounded(Vector2[] line, float cut)
    {
        return [line[0], .. Enumerable.Range(1, line.Length - 2).SelectMany(i => new[] { From(line[i], line[i - 1]), From(line[i], line[i + 1]) }), line[^1]];

        Vector2 From(Vector2 corner, Vector2 to) => Vector2.Lerp(corner, to, MathF.Min(cut / Vector2.Distance(corner, to), 0.5f));
    }
}
