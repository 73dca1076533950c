using System.Numerics;

namespace Ballclub.Manage;

// Numbers as texts for the player.
public static partial class Utility
{
    /// <summary>With separators between the thousands.</summary>
    public static string GetNumberString(long number) => number.ToString("n0");

    /// <summary>Rounds halves away from zero, unlike the rest of the game.</summary>
    public static int RoundToInt(double d) => (int)Math.Round(d, MidpointRounding.AwayFromZero);

    /// <summary>Writes thousands, millions and billions as 3K, 3M and 3B. Larger numbers give "-".</summary>
    public static string GetNotationString(long value)
    {
        int steps = 0;
        for (; value >= 1000; steps++) value /= 1000;
        return steps switch
        {
            0 => value.ToString(),
            <= 3 => GetStringFormat(TextId.ShortNumbers[steps - 1], value),
            _ => "-",
        };
    }

    /// <summary>Writes innings with thirds, from a decimal number.</summary>
    /// <param name="force">Writes large numbers in full, and not in the short form</param>
    public static string GetInningString(float value, bool force)
    {
        int whole = (int)value;
        if (whole >= 1000 && !force) return GetNotationString(whole);
        float part = value - whole;
        if (part == 0) return value.ToString();
        // Adding 0.01 restores a third that was cut off.
        return $"{(force ? whole.ToString() : GetNotationString(whole))} {(int)(part * 3 + 0.01f)}/3 ";
    }

    /// <summary>The number is cut off and not rounded, because 99.96 % isn't complete yet.</summary>
    public static string GetPercentString(float value, int precision)
    {
        float scale = MathF.Pow(10, precision);
        return $"{(MathF.Truncate(scale * value * 100) / scale).ToString($"F{precision}")}%";
    }

    public static string GetPercentString(int minValue, int maxValue, int precision) =>
        GetPercentString(maxValue == 0 ? 0 : Math.Clamp((float)minValue / maxValue, 0, 1), precision);

    /// <summary>Returns st, nd, rd or th.</summary>
    public static string GetOrdinalNumberShortenString(int number) => GetString((number % 100, number % 10) switch
    {
        (not 11, 1) => TextId.First,
        (not 12, 2) => TextId.Second,
        (not 13, 3) => TextId.Third,
        _ => TextId.Th,
    });

    public static string GetOrdinalNumberString(int number) => $"{number}{GetOrdinalNumberShortenString(number)}";

    /// <summary>How often a number can be halved, rounded down or up.</summary>
    public static int PowTwo(int value) => value <= 1 ? 0 : BitOperations.Log2((uint)value);
    public static int PowTwoEx(int value) => value <= 1 ? 0 : BitOperations.Log2((uint)value - 1) + 1;
}
