namespace Ballclub;

/// <summary>An enchant step of a card kind: the copies it costs and the level it allows.</summary>
[Rows(24)]
public sealed class PlayerEnchantData : IRow
{
    [Valid("1..4", Each = true), Unique(nameof(enchant))] public int cardKind;
    [CountsUp(0, To = 5, Per = [nameof(cardKind)])] public int enchant;
    [Valid("0..")] public int needCount;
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
