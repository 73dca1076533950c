using Ballclub.Development;

namespace Ballclub;

/// <summary>A kind of item that saves time, and how many of it the player has chosen. Those that he doesn't have cost rubies.</summary>
public sealed partial class AccelProgressItemInfo(int itemID, int heldCount, int accelSeconds)
{
    public ItemUnitCalc itemUnit { get; } = new(itemID, heldCount);
    /// <summary>The price of the missing items in rubies.</summary>
    public int useCash { get; private set; }
    /// <summary>How many seconds one item saves.</summary>
    public int accelSeconds { get; } = accelSeconds;

    public int itemID => itemUnit.itemTID;
    public int useCount => itemUnit.useCount;
    public int itemTotalCount => itemUnit.itemCount;
    public int accelTotalSeconds => Math.Max(0, useCount) * accelSeconds;

    public void SetUseCash(int cash) => useCash = cash;

    /// <param name="perMinute">The price of a minute in rubies.</param>
    public void Use(int count, int perMinute)
    {
        itemUnit.SetUseCount(count);
        SetUseCash(Hurrying.MissingPrice(accelSeconds, count - itemTotalCount, perMinute));
    }

    public void Reset()
    {
        itemUnit.SetUseCount(0);
        SetUseCash(0);
    }
}

/// <summary>All kinds of items that save time.</summary>
public sealed partial class AccelProgressInfo
{
    public List<AccelProgressItemInfo> lstItemInfo { get; } = [];
    public int remainSeconds { get; private set; }

    public void Add(AccelProgressItemInfo item) => lstItemInfo.Add(item);
    public void SetRemainSeconds(int seconds) => remainSeconds = seconds;
    public AccelProgressItemInfo? GetItemInfo(int itemID) => lstItemInfo.Find(item => item.itemID == itemID);

    public void Reset()
    {
        lstItemInfo.Clear();
        remainSeconds = 0;
    }

    public void Cancel()
    {
        foreach (var item in lstItemInfo) item.Reset();
        remainSeconds = 0;
    }
}
