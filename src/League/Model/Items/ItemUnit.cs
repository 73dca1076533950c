namespace Ballclub;

/// <summary>An item and how many: the coin of every reward, price and package.</summary>
public partial class ItemUnit(int itemTID, int itemCount)
{
    [RefersTo<ItemData>(Or = "0")] public int itemTID = itemTID;
    public int itemCount = itemCount;

    public ItemUnit() : this(0, 0) { }

    public virtual bool isValid => itemTID > 0;

    public ItemUnit Clone() => new(itemTID, itemCount);

    public void Set(int itemTID, int itemCount) => (this.itemTID, this.itemCount) = (itemTID, itemCount);

    public bool AddCount(int count)
    {
        if (count < 1) return false;
        itemCount += count;
        return true;
    }

    /// <summary>Never below 0.</summary>
    public bool SubCount(int count)
    {
        if (count < 1) return false;
        itemCount = Math.Max(itemCount - count, 0);
        return true;
    }

    public static ItemUnit Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(itemTID);
        to.Serialize(itemCount);
    }

    public bool AddCount(ItemUnit unit) => unit.itemTID == itemTID && AddCount(unit.itemCount);
    public bool SubCount(ItemUnit unit) => unit.itemTID == itemTID && SubCount(unit.itemCount);
}
