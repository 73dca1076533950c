using System.Globalization;

namespace Ballclub.Platform.Base;

/// <summary>
/// Widths along the four edges of an area, in reference units. As a text: one number for all edges, two numbers for the sides
/// and for top and bottom, or four numbers clockwise from the top.
/// </summary>
public readonly record struct Margins(float Top, float Right, float Bottom, float Left) : IParsable<Margins>
{
    public Margins(float all) : this(all, all, all, all) { }

    public bool IsNone => this == default;
    public float Across => Left + Right;
    public float Up => Top + Bottom;

    public static Margins Parse(string text, IFormatProvider? provider = null) =>
        TryParse(text, provider, out var margins) ? margins : throw new FormatException($"'{text}' is one, two or four numbers");

    public static bool TryParse(string? text, IFormatProvider? provider, out Margins margins)
    {
        margins = default;
        var parts = text?.Split(',') ?? [];
        var n = new float[parts.Length];
        for (int i = 0; i < n.Length; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, null, out n[i])) return false;
        if (n.Length is not (1 or 2 or 4)) return false;
        margins = n.Length switch { 1 => new(n[0]), 2 => new(n[1], n[0], n[1], n[0]), _ => new(n[0], n[1], n[2], n[3]) };
        return true;
    }
}
