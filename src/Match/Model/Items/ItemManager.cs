using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>How many items of one kind the account has.</summary>
public sealed class ItemBase
{
    public int itemCount { get; private set; }
    public ItemData? itemData { get; }
    public int expireSec { get; }
    public ExpireTimer expireTimer { get; }

    public ItemBase(int itemTID, int itemCount, int expireSec)
    {
        itemData = itemTID < 1 ? null : ItemTBL.GetData(itemTID);
        this.itemCount = itemCount;
        this.expireSec = expireSec;
        var timer = new ExpireTimer();
        timer.Active(expireSec);
        expireTimer = timer;
    }

    /// <summary>This item has no timer, so one with a limited time has already expired.</summary>
    public ItemBase(ItemUnit unit)
    {
        itemData = unit.itemTID < 1 ? null : ItemTBL.GetData(unit.itemTID);
        itemCount = unit.itemCount;
    }

    public int itemID => itemData?.TID ?? 0;
    public ItemEffectType effectType => (ItemEffectType)(itemData?.itemEffectType ?? 0);
    public bool isPeriod => itemData?.typeAttribute == (int)ItemTypeAttribute.Period;
    public bool isValid => itemData != null && itemCount > 0 && !(isPeriod && expireTimer.isExpire);
    public bool IsValid() => isValid;

    public void SetCount(int count) => itemCount = count;
    /// <summary>Like the server, it gives nothing on top of the most that a message can hold.</summary>
    public void AddCount(int count) => itemCount = (int)Math.Min((long)itemCount + count, int.MaxValue);
    public void UseCount(int count) => itemCount -= count;

    /// <summary>The copy's time starts anew.</summary>
    public ItemBase Clone() => new(itemID, itemCount, expireSec);
}

/// <summary>The account's items. Their numbers come from the server. Items that have run out are removed automatically.</summary>
public sealed partial class ItemManager : Singleton<ItemManager>
{
    ItemManager() { }

    public List<ItemBase> itemList { get; } = [];
    public int count => itemList.Count;
    public bool isValid => count > 0;

    public void Initialize() => itemList.Clear();
    public void Destroy() => itemList.Clear();

    public ItemBase? GetItemBase(int itemID)
    {
        var item = Find(itemID);
        if (item == null) Log.Info($"[InvenManager] is Not Find Item : ({itemID})");
        return item;
    }

    ItemBase? Find(int itemID) => itemList.Find(item => item.itemID == itemID);

    /// <summary>If the account has this item already, nothing changes.</summary>
    public ItemBase? AddItemBase(ItemBase? item)
    {
        if (item != null && Find(item.itemID) == null) itemList.Add(item);
        return item;
    }

    public ItemBase AddItemBase(int itemTID, int itemCount, int expireTime) => AddItemBase(new ItemBase(itemTID, itemCount, expireTime))!;

    public void SetCount(int itemID, int itemCount)
    {
        var item = GetItemBase(itemID) ?? AddItemBase(itemID, itemCount, 0);
        item.SetCount(itemCount);
        OnRemove(item, force: false);
    }

    public void AddCount(int itemID, int itemCount)
    {
        var item = GetItemBase(itemID);
        if (item == null) item = AddItemBase(itemID, itemCount, 0);
        else item.AddCount(itemCount);
        OnRemove(item, force: false);
    }

    public void UseCount(int itemID, int itemCount)
    {
        if (GetItemBase(itemID) is not { } item) return;
        item.UseCount(itemCount);
        OnRemove(item, force: false);
    }

    public bool OnRemove(int itemID, bool force) => OnRemove(GetItemBase(itemID), force);
    public bool OnRemove(ItemBase? item, bool force) => item != null && (force || !item.isValid) && itemList.Remove(item);

    public ItemBase? GetItemBaseByEffectType(ItemEffectType effectType) => itemList.Find(item => item.itemData != null && item.effectType == effectType);
    public List<ItemBase> GetItemBaseList(ItemEffectType effectType) => itemList.FindAll(item => item.itemData != null && item.effectType == effectType);

    /// <summary>Returns the items for a tab of the inventory that can still be used, sorted by number.</summary>
    public List<ItemBase> GetItemBaseList(ItemCategory category)
    {
        var items = itemList.FindAll(item => item.isValid && item.itemData!.itemCategory == (int)category);
        items.Sort(CompareItemUID);
        return items;
    }

    public static int CompareItemUID(ItemBase left, ItemBase right) => left.itemID.CompareTo(right.itemID);
}
