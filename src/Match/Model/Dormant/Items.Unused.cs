/*
 * Adds items to the user's stock and offers a few item constants.
 */
namespace Ballclub;

public sealed partial class ItemManager
{
    public void AddCount(ItemBase item)
    {
        // An item already held only grows; otherwise the given object itself joins the list.
        if (GetItemBase(item.itemID) is { } held) held.AddCount(item.itemCount);
        else itemList.Add(item);
    }

    public static bool FilteringByType(ItemBase item) => true;
}

public sealed partial class ItemTBL
{
    public static int expTID => Inst.userExp;
}
