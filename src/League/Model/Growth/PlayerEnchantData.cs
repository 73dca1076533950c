namespace Ballclub;

/// <summary>An enchant step for a kind of card: how many copies it needs, and up to which level the card can then grow.</summary>
[Rows(24)]
public sealed class PlayerEnchantData : IRow
{
    [Valid("1..4", Each = true), Unique(nameof(enchant))] public int cardKind;
    [CountsUp(0, To = 5, Per = [nameof(cardKind)])] public int enchant;
    /// <summary>The copies that the player must have. The card itself counts as one of them, and isn't used up.</summary>
    [Valid("0..")] public int needCount;
    /// <summary>Copies that the step uses up.</summary>
    public int usedCount => Math.Max(needCount - 1, 0);
    public int lowerLevel;
    [Valid("1..50"), Rises(OrStays = true, Per = [nameof(cardKind)])] public int maxLevel;
    public int totalCount;

    public void Read(ref Cells cells)
    {
        cardKind = cells.Int();
        enchant = cells.Int();
        needCount = cells.Int();
        lowerLevel = cells.Int();
        maxLevel = cells.Int();
    }
}
