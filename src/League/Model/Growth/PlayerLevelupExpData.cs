namespace Ballclub;

/// <summary>What a kind of card needs for a level. Every card begins with level 1, so this level has no row.</summary>
public sealed partial class PlayerLevelupExpData : IRow
{
    [Valid("1..4", Each = true)] public int cardKind;
    [CountsUp(2, To = 50, Per = [nameof(cardKind)])] public int level;
    /// <summary>The experience from the level before to this one.</summary>
    [Valid("1..")] public int needExp;
    /// <summary>The total of tendency points that a card of this level has.</summary>
    [Rises(OrStays = true, Per = [nameof(cardKind)])] public int totalTendencyPoint;
    /// <summary>The total experience at which this level begins.</summary>
    public int prevExp;
    /// <summary>The total experience at which the next level begins; 0 for the last level.</summary>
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
