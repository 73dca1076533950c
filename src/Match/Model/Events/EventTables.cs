/*
 * Finds events, their attendance days and their exchange offers. EventTBL searches one flat list,
 * while the other two group their rows by eventID, so a look-up finds the group first and then the
 * row in it. Nothing found gives null.
 */
namespace Ballclub;

public sealed class EventTBL : ListTable<EventTBL, EventData>
{
    EventTBL() { }

    /// <summary>
    /// If two rows have the same uid, the later one wins.
    /// </summary>
    public static EventData? GetData(int uid) => Inst.lstData.FindLast(row => row.uid == uid);
}

/// <summary>The days of each event with rewards for attendance.</summary>
public sealed class EventAttendanceTBL : GroupedTable<EventAttendanceTBL, EventAttendanceData>
{
    EventAttendanceTBL() { }

    protected override string KeyWord => "eventID";
    protected override int KeyOf(EventAttendanceData row) => row.eventID;

    public static List<EventAttendanceData>? GetListData(int eventID) => Inst.dicData.GetValueOrDefault(eventID);
    public static EventAttendanceData? GetData(int eventID, int step) => GetListData(eventID)?.FindLast(row => row.step == step);
    /// <summary>
    /// Takes the last row in the list, not the highest step. EventBase compares its step with the
    /// days attended, so the rows must be in rising order of step.
    /// </summary>
    public static EventAttendanceData? GetLastData(int eventID) => GetListData(eventID)?[^1];
}

/// <summary>The offers of each event with exchanges.</summary>
public sealed class EventExchangeTBL : GroupedTable<EventExchangeTBL, EventExchangeData>
{
    EventExchangeTBL() { }

    protected override string KeyWord => "eventID";
    protected override int KeyOf(EventExchangeData row) => row.eventID;

    public static List<EventExchangeData>? GetListData(int eventID) => Inst.dicData.GetValueOrDefault(eventID);
    public static EventExchangeData? GetData(int eventID, int sequence) => GetListData(eventID)?.FindLast(row => row.sequence == sequence);
}
