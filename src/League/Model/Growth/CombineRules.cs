namespace Ballclub.Combine;

/// <summary>Calculations that client and servers share, so that the player pays exactly what the button says.</summary>
public static class CombineRules
{
    /// <summary>The number of places for cards, on the screen and in messages.</summary>
    public const int Places = 6;

    /// <param name="reduce">The reduction by upgrades, in percent.</param>
    public static int Cost(int points, int goldPerPoint, int reduce) =>
        reduce == 0 ? points * goldPerPoint : (int)MathF.Ceiling((1 - reduce / 100f) * (points * goldPerPoint));
}
