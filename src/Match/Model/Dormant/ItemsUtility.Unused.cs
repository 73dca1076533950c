/*
 * Finds icons and display names for items and kinds of money through ItemTBL.
 */
namespace Ballclub.Items;

public static partial class Utility
{
    /// <summary>
    /// Money is first translated to the TID of its item. Kinds other than cash and gold look up TID
    /// 0.
    /// </summary>
    public static string GetMoneyItemIconName(MoneyType moneyType, bool isTexture = false) => GetItemIconName(moneyType switch
    {
        MoneyType.Cash => ItemTBL.cashTID,
        MoneyType.Gold => ItemTBL.goldTID,
        _ => 0,
    }, isTexture);

    public static string GetItemIconName(int itemTID, bool isTexture = false) => ItemTBL.GetData(itemTID)?.itemIcon ?? "";
    /// <summary>
    /// The TID only decides between null for an unknown item and one label shared by all known
    /// items.
    /// </summary>
    public static string? GetItemContentsName(int itemTID) => ItemTBL.GetData(itemTID) == null ? null : "공통";

    /// <summary>The name alone, or the name with the amount.</summary>
    public static string? GetItemName(int itemTID, long itemCount)
    {
        if (ItemTBL.GetData(itemTID) is not { } item) return null;
        // A count of 0 or less means that no amount is wanted.
        if (itemCount < 1) return item.itemName;
        // The texts for cash and gold receive only the amount, because their format stands for the
        // name; other items pass both name and amount.
        return (ItemEffectType)item.itemEffectType switch
        {
            ItemEffectType.Cash => Manage.Utility.GetStringFormat(TextId.UnitNRubies, itemCount),
            ItemEffectType.Gold => Manage.Utility.GetStringFormat(TextId.UnitNGold, itemCount),
            _ => Manage.Utility.GetStringFormat(TextId.UnitNXN, item.itemName, itemCount),
        };
    }
}
