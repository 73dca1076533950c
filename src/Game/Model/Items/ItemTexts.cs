namespace Ballclub.Items;

/// <summary>Helpers for items, in files by theme.</summary>
public static partial class Utility
{
    /// <summary>How an amount of an item is written: money and experience as a number, everything else as so many pieces.</summary>
    public static string? GetItemCountByEffectType(int itemTID, long itemCount)
    {
        if (ItemTBL.GetData(itemTID) is not { } item) return null;
        var number = Manage.Utility.GetNumberString(itemCount);
        return item.itemEffectType is 9 or 10 or 103 ? number : Manage.Utility.GetStringFormat(1101001, number);
    }
}
