namespace Ballclub;

/// <summary>A pile of items of which the player uses up a part.</summary>
public sealed partial class ItemUnitCalc(int itemTID, int itemCount) : ItemUnit(itemTID, itemCount)
{
    public int useCount { get; private set; }

    public void SetUseCount(int count) => useCount = count;
}

/// <summary>A reward, a price, the contents of a package. The units are shared with whoever gave them.</summary>
public sealed partial class ItemUnits
{
    public List<ItemUnit> items { get; }

    public ItemUnits() => items = [];
    public ItemUnits(int capacity) => items = new(capacity);
    public ItemUnits(IEnumerable<ItemUnit?>? units) => items = [.. (units ?? []).OfType<ItemUnit>()];

    public int count => items.Count;

    public ItemUnit? this[int index] => index < count ? items[index] : null;
    public ItemUnit? At(int index) => this[index];

    public void Add(ItemUnit? unit)
    {
        if (unit != null) items.Add(unit);
    }

    public bool Remove(int itemTID) => items.Find(unit => unit.itemTID == itemTID) is { } found && items.Remove(found);

    /// <summary>That very object; an equal one stays.</summary>
    public bool Remove(ItemUnit? unit) => unit != null && items.Remove(unit);

    public void Clear() => items.Clear();
    public ItemUnits Clone() => new(items.Select(static unit => unit.Clone()));
}
