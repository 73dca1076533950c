namespace Ballclub;

/// <summary>What upgrades take off times and prices, in percent.</summary>
public static class Reduction
{
    /// <summary>
    /// Single precision in just this order. A result can lie a hair above the whole number that it should be, and a
    /// price then rounds up by one: the same on both ends, which is what counts.
    /// </summary>
    static float Apply(int value, float percent) => value + percent * -0.01f * value;

    public static int Down(int value, float percent) => percent > 0 ? (int)MathF.Floor(Apply(value, percent)) : value;
    public static int Up(int value, float percent) => percent > 0 ? (int)MathF.Ceiling(Apply(value, percent)) : value;
}
