/*
 * Holds a colour as four floats and converts it to and from packed bytes and hexadecimal text.
 * Parse relies on TryParse, which builds its result through FromBytes; Bytes, Hex and ToString go
 * the other way through Byte. Parts are clamped only in Byte, so arithmetic may leave values
 * outside 0 to 1 until then.
 */
using System.Globalization;
using System.Numerics;

namespace Ballclub.Platform.Base;

/// <summary>Red, green, blue and opacity from 0 to 1. In texts "#RRGGBB" or "#RRGGBBAA".</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1) : IParsable<Colour>
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    /// <summary>
    /// White rather than black, so that a Lerp from White changes only the opacity: halfway is (1,
    /// 1, 1, 0.5).
    /// </summary>
    public static readonly Colour Clear = new(1, 1, 1, 0);

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Four bytes with red as the lowest, as vertices hold them. Values are rounded down.</summary>
    public uint Bytes => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    /// <summary>
    /// The clamp keeps each part within its eight bits; 0.5 gives 127.
    /// </summary>
    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255);

    public static Colour FromBytes(byte r, byte g, byte b, byte a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    public static Colour Lerp(Colour from, Colour to, float part)
    {
        var v = Vector4.Lerp(new(from.R, from.G, from.B, from.A), new(to.R, to.G, to.B, to.A), Math.Clamp(part, 0, 1));
        return new Colour(v.X, v.Y, v.Z, v.W);
    }

    public static Colour operator *(Colour x, Colour y) => new(x.R * y.R, x.G * y.G, x.B * y.B, x.A * y.A);

    public static Colour Parse(string text, IFormatProvider? provider = null) =>
        TryParse(text, provider, out var colour) ? colour : throw new FormatException($"'{text}' isn't a colour such as #FFC94D");

    public static bool TryParse(string? text, IFormatProvider? provider, out Colour colour)
    {
        // After a failure all four parts are 0, opacity too, since default bypasses the A = 1 of
        // the constructor.
        colour = default;
        if (text is not ['#', ..] || text.Length is not (7 or 9)) return false;
        if (!uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, null, out uint value)) return false;
        // Six digits get full opacity as their lowest byte: FFC94D becomes FFC94DFF. Red is
        // therefore the highest byte here, the reverse of Bytes.
        if (text.Length == 7) value = value << 8 | 255;
        colour = FromBytes((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }

    /// <summary>The six hexadecimal digits without "#", as in rich text.</summary>
    public string Hex => $"{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}";
    /// <summary>
    /// Opacity is left out only from 1 upwards; 0.999 is still written, as FE.
    /// </summary>
    public override string ToString() => A >= 1 ? $"#{Hex}" : $"#{Hex}{Byte(A):X2}";
}
