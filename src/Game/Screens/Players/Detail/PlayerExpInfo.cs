namespace Ballclub;

/// <summary>
/// Previews the level that a card would reach with some experience items. The server decides what the card really gets.
/// Both stop at the start of the highest level for the card's enchantment.
/// </summary>
public sealed class PlayerExpInfo
{
    public PlayerBase? playerBase;
    public ItemBase? selectItem;
    public int useItem;

    int kind => playerBase?.cardKind ?? 0;
    int total => playerBase?.playerExp ?? 0;
    int worth => selectItem?.itemData?.itemEffectValue ?? 0;
    int NeedExp(int level) => PlayerLevelupExpTBL.GetDataByLevel(kind, level)?.needExp ?? 0;

    public int currLevel => playerBase?.playerLevel ?? 1;
    public int maxLevel => playerBase?.GetMaxLevel() ?? 0;
    /// <summary>Experience since the start of the current level. Only names with "total" mean all of the card's experience.</summary>
    public int currExp => PlayerLevelupExpTBL.GetExp(kind, total);
    public int maxExp => NeedExp(currLevel + 1);
    /// <summary>The total experience at which the highest level starts.</summary>
    public int prevMaxExp => PlayerLevelupExpTBL.GetDataByLevel(kind, maxLevel)?.prevExp ?? 0;

    public bool isMaxLevel => total + useItem * worth >= prevMaxExp;
    public int addTotalExp => isMaxLevel ? Math.Max(prevMaxExp - total, 0) : useItem * worth;
    public int nextLevel => isMaxLevel ? maxLevel : PlayerLevelupExpTBL.GetDataByExp(kind, total + addTotalExp)?.level ?? currLevel;
    public int nextMaxExp => NeedExp(nextLevel + 1);
    public int addNextExp => PlayerLevelupExpTBL.GetExp(kind, total + addTotalExp);
    public int diffLevel => Math.Max(nextLevel - currLevel, 0);

    /// <summary>How many items the card needs to reach the highest level; 0 for an item that gives no experience.</summary>
    public int needItem => worth < 1 ? 0 : Math.Max((prevMaxExp - total + worth - 1) / worth, 0);
    /// <summary>The largest useful number of items.</summary>
    public int maxItem => Math.Min(selectItem?.itemCount ?? 0, needItem);

    /// <summary>All experience items that exist, even those that the player doesn't have.</summary>
    public static List<ItemBase> GetItemList() =>
        [.. ItemTBL.Inst.dicData.Values.Where(static row => row.itemEffectType == (int)ItemEffectType.ExpItem).Select(static row => ItemManager.Inst.GetItemBase(row.TID) ?? new ItemBase(row.TID, 0, 0))];
}
