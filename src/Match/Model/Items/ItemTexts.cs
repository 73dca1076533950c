namespace Ballclub.Items;

/// <summary>Texts about items, and which items are money.</summary>
public static partial class Utility
{
    public static ItemEffectType GetItemEffectTypeByTID(int itemTID) => (ItemEffectType)(ItemTBL.GetData(itemTID)?.itemEffectType ?? 0);

    /// <summary>
    /// The text for an amount of an item. Money and experience are plain numbers, everything else is written as a number of
    /// pieces.
    /// </summary>
    public static string? GetItemCountByEffectType(int itemTID, long itemCount)
    {
        if (ItemTBL.GetData(itemTID) is not { } item) return null;
        var number = Manage.Utility.GetNumberString(itemCount);
        return (ItemEffectType)item.itemEffectType is ItemEffectType.Gold or ItemEffectType.Cash or ItemEffectType.AccountExp
            ? number
            : Manage.Utility.GetStringFormat(TextId.ItemXN, number);
    }

    /// <summary>How many the player has. Money isn't stored with his items.</summary>
    public static long GetHeldCount(int itemTID) =>
        IsUserMoneyByItemTID(itemTID) ? GetUserMoneyByItemTID(itemTID) : ItemManager.Inst.itemList.Find(item => item.itemID == itemTID)?.itemCount ?? 0;

    public static bool IsUserMoneyByItemTID(int itemTID) => itemTID == ItemTBL.goldTID || itemTID == ItemTBL.cashTID;

    public static long GetUserMoneyByItemTID(int itemTID) =>
        IsUserMoneyByItemTID(itemTID) ? GetUserMoneyByItemEffectType(GetItemEffectTypeByTID(itemTID)) : 0;

    public static long GetUserMoneyByItemEffectType(ItemEffectType effectType) => effectType switch
    {
        ItemEffectType.Cash => UserInfo.Inst.cash,
        ItemEffectType.Gold => UserInfo.Inst.gameMoney,
        _ => 0,
    };
}
