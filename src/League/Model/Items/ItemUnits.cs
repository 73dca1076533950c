namespace Ballclub;

/// <summary>Items of one kind, some of which the player wants to use.</summary>
public sealed partial class ItemUnitCalc(int itemTID, int itemCount) : ItemUnit(itemTID, itemCount)
{
    public int useCount { get; private set; }

    public void SetUseCount(int count) => useCount = count;
}

/// <summary>
/// A list of items, such as a reward, a price or the content of a package. The units aren't copied, so they are shared with the caller.
/// </summary>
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

    /// <summary>Removes this very object, but not an equal one.</summary>
    public bool Remove(ItemUnit? unit) => unit != null && items.Remove(unit);

    public void Clear() => items.Clear();
    public ItemUnits Clone() => new(items.Select(static unit => unit.Clone()));
}
