namespace Ballclub;

/// <summary>Something that the player got by using an item.</summary>
public sealed class UseItemResult(int getItemType, int getItemID, int getItemCount, int useItemID, int useItemCount)
{
    /// <summary>Players' files contain these numbers, so they must not change.</summary>
    public enum Type { Gold = 1, Cash = 2, UserExp = 3, Player = 4, Item = 5, VIPPoint = 6, Badge = 7, Max }

    /// <summary>A Type.</summary>
    public int getItemType { get; } = getItemType;
    public int getItemID { get; } = getItemID;
    public int getItemCount { get; } = getItemCount;
    public int useItemID { get; } = useItemID;
    public int useItemCount { get; } = useItemCount;
}

/// <summary>Everything that the player got by using an item.</summary>
public sealed class UseItemResultInfo
{
    public List<UseItemResult> lstItems { get; } = [];
    public int Count => lstItems.Count;
    public UseItemResult? this[int index] => index < Count ? lstItems[index] : null;

    public void Add(UseItemResult line) => lstItems.Add(line);
}

public enum PackageContentType { Item, PlayerCard, Max }

/// <summary>One entry in the content of a package.</summary>
public sealed class PackageContentInfo(PackageContentType type, int contentID, int contentCount)
{
    public PackageContentType type { get; } = type;
    public int contentID { get; } = contentID;
    public int contentCount { get; private set; } = contentCount;
    public bool isCard => type == PackageContentType.PlayerCard;

    public void AddCount(int n) => contentCount += n;
}
