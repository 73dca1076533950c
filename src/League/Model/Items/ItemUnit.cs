/*
 * Holds an item's id and a changeable count; the overloads that take a unit compare ids first,
 * then leave the change to those that take a number.
 */
namespace Ballclub;

/// <summary>A number of items of one kind. All rewards, prices and packages consist of these.</summary>
public partial class ItemUnit(int itemTID, int itemCount)
{
    [RefersTo<ItemData>(Or = "0")] public int itemTID = itemTID;
    public int itemCount = itemCount;

    public ItemUnit() : this(0, 0) { }

    /// <summary>
    /// Ignores the count, so a unit used up to 0 stays valid.
    /// </summary>
    public virtual bool isValid => itemTID > 0;

    public ItemUnit Clone() => new(itemTID, itemCount);

    public void Set(int itemTID, int itemCount) => (this.itemTID, this.itemCount) = (itemTID, itemCount);

    public bool AddCount(int count)
    {
        if (count < 1) return false;
        itemCount += count;
        return true;
    }

    /// <summary>Takes items away, down to 0 at the lowest.</summary>
    public bool SubCount(int count)
    {
        if (count < 1) return false;
        // Taking 5 from 3 leaves 0 and still returns true, so true doesn't mean there were enough.
        itemCount = Math.Max(itemCount - count, 0);
        return true;
    }

    /// <summary>
    /// Arguments are evaluated left to right, so the id is read first, matching Write.
    /// </summary>
    public static ItemUnit Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(itemTID);
        to.Serialize(itemCount);
    }

    public bool AddCount(ItemUnit unit) => unit.itemTID == itemTID && AddCount(unit.itemCount);
    public bool SubCount(ItemUnit unit) => unit.itemTID == itemTID && SubCount(unit.itemCount);
}
