namespace Ballclub.Combine;

/// <summary>What client and servers reckon alike: the player pays exactly what the button says.</summary>
public static class CombineRules
{
    /// <summary>Places around the ball, and in the messages.</summary>
    public const int Places = 6;

    /// <param name="reduce">Percent that upgrades take off.</param>
    public static int Cost(int points, int goldPerPoint, int reduce) =>
        reduce == 0 ? points * goldPerPoint : (int)MathF.Ceiling((1 - reduce / 100f) * (points * goldPerPoint));
}
