namespace Ballclub;

/// <summary>An event that the server may announce, and who sees it.</summary>
public sealed class EventData : IRow
{
    [Unique] public int uid;
    [NumberOf<EventContents.eUserType>, Valid("0..3 100")] public int userType;
    [Asset("Texture/AttendEvent", "Texture/ExchangeEvent")] public string buttonBG = "";
    [Asset("Texture/AttendEvent", "Texture/ExchangeEvent")] public string popupBG = "";
    [TextId] public int titleStringID;
    [TextId] public int descStringID;

    public void Read(ref Cells cells)
    {
        uid = cells.Int();
        userType = cells.Int();
        buttonBG = cells.Text();
        popupBG = cells.Text();
        titleStringID = cells.Int();
        descStringID = cells.Int();
    }
}

/// <summary>The gift for one day of an attendance event.</summary>
public sealed class EventAttendanceData : IRow
{
    [RefersTo<EventData>] public int eventID;
    [CountsUp(1, Per = [nameof(eventID)])] public int step;
    [RefersTo<ItemData>] public int rewardItemID;
    [Valid("1..")] public int rewardItemCount;

    public void Read(ref Cells cells)
    {
        eventID = cells.Int();
        step = cells.Int();
        rewardItemID = cells.Int();
        rewardItemCount = cells.Int();
    }
}

/// <summary>An offer of an exchange event: up to five items for up to five others.</summary>
public sealed class EventExchangeData : IRow
{
    [RefersTo<EventData>, Unique(nameof(sequence))] public int eventID;
    [CountsUp(1, Per = [nameof(eventID)])] public int sequence;
    /// <summary>How often a player may take it.</summary>
    [Valid("1..")] public int buyMaxCount;
    public readonly List<ItemUnit> lstNeedItem = [];
    public readonly List<ItemUnit> lstRewardItem = [];

    public void Read(ref Cells cells)
    {
        eventID = cells.Int();
        sequence = cells.Int();
        buyMaxCount = cells.Int();
        ReadItems(ref cells, lstNeedItem);
        ReadItems(ref cells, lstRewardItem);
    }

    /// <summary>Reads up to five items. Unused ones are left out.</summary>
    static void ReadItems(ref Cells cells, List<ItemUnit> items)
    {
        for (int i = 0; i < 5; i++)
        {
            var unit = new ItemUnit(cells.Int(), cells.Int());
            if (unit.isValid && unit.itemCount > 0) items.Add(unit);
        }
    }
}
