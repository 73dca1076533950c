namespace Ballclub;

/// <summary>
/// A kind of item. Gold, rubies and experience are items too. If several rows have one of these types, the game uses the first.
/// </summary>
[Rows(50, 255)]
public sealed class ItemData : IKeyedRow
{
    /// <summary>Effect type and number: 402 is the second item that saves time.</summary>
    [Unique, Valid("1..")] public int TID;
    [NumberOf<ItemCategory>, Valid("1..4")] public int itemCategory;
    [TextId] public int nameStringTID;
    [TextId] public int descStringTID;
    [NumberOf<ItemTypeAttribute>, Valid("0..2")] public int typeAttribute;
    [NumberOf<ItemInvenUseMethod>, Valid("0..2")] public int useInvenAttribute;
    [NumberOf<ItemEffectType>, Valid("0..7 9 10 12..14 103", Each = true)] public int itemEffectType;
    /// <summary>The meaning depends on the effect type: seconds saved, experience, kind of card, or emblem.</summary>
    public int itemEffectValue;
    [Asset("Texture/ItemIcon")] public string itemIcon = "";
    [Asset("SpriteAtlas/Item")] public string itemBG = "";
    /// <summary>A short text on the icon.</summary>
    [TextId(Or = "..0")] public int itemValueStringID;
    [Valid("1..")] public int useMin;
    /// <summary>The most items that can be used at once; below 1 for no limit.</summary>
    [Valid("0..1000")] public int useMax;
    [TextId(Or = "..0")] public int notUseStringTID;
    [TextId(Or = "..0")] public int tooltipStringTID;

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        itemCategory = cells.Int();
        nameStringTID = cells.Int();
        descStringTID = cells.Int();
        typeAttribute = cells.Int();
        useInvenAttribute = cells.Int();
        itemEffectType = cells.Int();
        itemEffectValue = cells.Int();
        itemIcon = cells.Text();
        itemBG = cells.Text();
        itemValueStringID = cells.Int();
        useMin = cells.Int();
        useMax = cells.Int();
        notUseStringTID = cells.Int();
        tooltipStringTID = cells.Int();
    }
}
