namespace Ballclub;

/// <summary>
/// Where some experience items would lead a card. It is a forecast: what the card gets is the server's business. Both end
/// where the top level of the enchant step begins.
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
    /// <summary>Within the level, like all that have no "total" in their name.</summary>
    public int currExp => PlayerLevelupExpTBL.GetExp(kind, total);
    public int maxExp => NeedExp(currLevel + 1);
    /// <summary>All experience at which the top level begins.</summary>
    public int prevMaxExp => PlayerLevelupExpTBL.GetDataByLevel(kind, maxLevel)?.prevExp ?? 0;

    public bool isMaxLevel => total + useItem * worth >= prevMaxExp;
    public int addTotalExp => isMaxLevel ? Math.Max(prevMaxExp - total, 0) : useItem * worth;
    public int nextLevel => isMaxLevel ? maxLevel : PlayerLevelupExpTBL.GetDataByExp(kind, total + addTotalExp)?.level ?? currLevel;
    public int nextMaxExp => NeedExp(nextLevel + 1);
    public int addNextExp => PlayerLevelupExpTBL.GetExp(kind, total + addTotalExp);
    public int diffLevel => Math.Max(nextLevel - currLevel, 0);

    /// <summary>Items until the top level. One that is worth nothing never helps.</summary>
    public int needItem => worth < 1 ? 0 : Math.Max((prevMaxExp - total + worth - 1) / worth, 0);
    /// <summary>The most that can be used with profit.</summary>
    public int maxItem => Math.Min(selectItem?.itemCount ?? 0, needItem);

    /// <summary>Every experience item that exists, also those that aren't held.</summary>
    public static List<ItemBase> GetItemList() =>
        [.. ItemTBL.Inst.dicData.Values.Where(static row => row.itemEffectType == (int)ItemEffectType.ExpItem).Select(static row => ItemManager.Inst.GetItemBase(row.TID) ?? new ItemBase(row.TID, 0, 0))];
}
