namespace Ballclub;

/// <summary>How upgrades reduce times and prices, in percent.</summary>
public static class Reduction
{
    /// <summary>
    /// Uses single precision, in exactly this order. Because of rounding, the result can be slightly above the whole number that
    /// it should be, and a price is then rounded up by one. That is fine, as client and servers get the same result.
    /// </summary>
    static float Apply(int value, float percent) => value + percent * -0.01f * value;

    public static int Down(int value, float percent) => percent > 0 ? (int)MathF.Floor(Apply(value, percent)) : value;
    public static int Up(int value, float percent) => percent > 0 ? (int)MathF.Ceiling(Apply(value, percent)) : value;
}
