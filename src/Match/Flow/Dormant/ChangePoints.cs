namespace Ballclub;

/// <summary>More questions about the chances of a substitution.</summary>
public static class ChangePoints
{
    /// <summary>Returns whether a random number from 0 to 100 brings in a new pitcher.</summary>
    public static bool IsChange(this AiPitcherChangeDefineTBL.PointData row, PlayerPosition position, int value) => row.getPoint(position) >= value;

    /// <summary>The same for a pinch hitter.</summary>
    public static bool IsChange(this AiBatterChangeDefineTBL.PointData row, int value) => row.nPercent >= value;
}
