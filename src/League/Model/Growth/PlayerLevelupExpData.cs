namespace Ballclub;

/// <summary>What a card kind needs for a level. Level 1 has no row, every card begins there.</summary>
public sealed partial class PlayerLevelupExpData : IRow
{
    [Valid("1..4", Each = true)] public int cardKind;
    [CountsUp(2, To = 50, Per = [nameof(cardKind)])] public int level;
    /// <summary>Experience from the level before to this one.</summary>
    [Valid("1..")] public int needExp;
    /// <summary>Tendency points that a card of this level has in all.</summary>
    [Rises(OrStays = true, Per = [nameof(cardKind)])] public int totalTendencyPoint;
    /// <summary>All experience at which the level begins.</summary>
    public int prevExp;
    /// <summary>All experience at which the next one begins; 0 for the top level.</summary>
    public int nextExp;
    public int tendencyPoint;
    public bool isMax;

    public void Read(ref Cells cells)
    {
        cardKind = cells.Int();
        level = cells.Int();
        needExp = cells.Int();
        totalTendencyPoint = cells.Int();
    }

    public static int CompareByLevel(PlayerLevelupExpData left, PlayerLevelupExpData right) => left.level.CompareTo(right.level);
}
