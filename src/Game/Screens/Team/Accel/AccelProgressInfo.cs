using Ballclub.Development;

namespace Ballclub;

/// <summary>A kind of item that saves time, and how many of it are chosen. Those that the player doesn't have cost rubies.</summary>
public sealed partial class AccelProgressItemInfo(int itemID, int heldCount, int accelSeconds)
{
    public ItemUnitCalc itemUnit { get; } = new(itemID, heldCount);
    /// <summary>What the missing ones cost.</summary>
    public int useCash { get; private set; }
    /// <summary>Seconds that one of them saves.</summary>
    public int accelSeconds { get; } = accelSeconds;

    public int itemID => itemUnit.itemTID;
    public int useCount => itemUnit.useCount;
    public int itemTotalCount => itemUnit.itemCount;
    public int accelTotalSeconds => Math.Max(0, useCount) * accelSeconds;

    public void SetUseCash(int cash) => useCash = cash;

    /// <param name="perMinute">Rubies for a minute.</param>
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

/// <summary>All kinds that there are.</summary>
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
