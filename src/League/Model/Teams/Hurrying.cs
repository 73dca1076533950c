namespace Ballclub.Development;

/// <summary>What it costs not to wait for a development, and how far the items go that save time.</summary>
public static class Hurrying
{
    const int Minute = 60;

    /// <summary>So much for each begun minute.</summary>
    public static int FinishPrice(double secondsLeft, int perMinute) => (int)Math.Ceiling(Math.Max(0, Math.Floor(secondsLeft)) / Minute) * perMinute;

    /// <summary>The time of items that the player doesn't have, in whole minutes.</summary>
    public static int MissingPrice(int itemSeconds, int missing, int perMinute) => missing > 0 ? (int)((long)itemSeconds * missing / Minute * perMinute) : 0;

    /// <summary>So many items take all the time that is left.</summary>
    public static int MostItems(int secondsLeft, int itemSeconds) => (secondsLeft + itemSeconds - 1) / itemSeconds;

    /// <summary>As many as are held and nothing is wasted of; one where even that is more than is left.</summary>
    public static int FirstChoice(int secondsLeft, int itemSeconds, int held) => Math.Min(Math.Max(secondsLeft / itemSeconds, Math.Min(1, secondsLeft)), held);
}
