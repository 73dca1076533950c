namespace Ballclub.Development;

/// <summary>The price for finishing a development early, and how much time items save.</summary>
public static class Hurrying
{
    const int Minute = 60;

    /// <summary>Each minute costs the same, and a part of a minute counts as a whole one.</summary>
    public static int FinishPrice(double secondsLeft, int perMinute) => (int)Math.Ceiling(Math.Max(0, Math.Floor(secondsLeft)) / Minute) * perMinute;

    /// <summary>The price for the time of items that the player doesn't have. Only whole minutes count.</summary>
    public static int MissingPrice(int itemSeconds, int missing, int perMinute) => missing > 0 ? (int)((long)itemSeconds * missing / Minute * perMinute) : 0;

    /// <summary>The number of items that saves all the remaining time.</summary>
    public static int MostItems(int secondsLeft, int itemSeconds) => (secondsLeft + itemSeconds - 1) / itemSeconds;

    /// <summary>
    /// The number of items that is selected at first: as many as the player has without wasting any time of them, but at least one.
    /// </summary>
    public static int FirstChoice(int secondsLeft, int itemSeconds, int held) => Math.Min(Math.Max(secondsLeft / itemSeconds, Math.Min(1, secondsLeft)), held);
}
