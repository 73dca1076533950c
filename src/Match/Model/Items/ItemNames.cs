/*
 * Looks up an item's name and description anew at each access, by the string IDs in its row.
 */
namespace Ballclub;

public static class ItemNames
{
    extension(ItemData item)
    {
        public string itemName => Manage.Utility.GetString(item.nameStringTID);
        public string itemDesc => Manage.Utility.GetString(item.descStringTID);
    }
}
