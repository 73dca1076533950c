using System.Globalization;

namespace Ballclub;

/// <summary>When an event runs. Only the servers have this table; they tell clients which events are running.</summary>
public sealed class EventRunData : IRow
{
    [RefersTo<EventData>, EachOf<EventData>] public int eventID;
    /// <summary>The first day of the event. Without one, the event begins for each player on the day when he joins.</summary>
    public DateTime? begin;
    [Valid("1..92")] public int days;
    /// <summary>The event starts again after this many days; 0 if it runs only once.</summary>
    [Valid("0 7..")] public int every;

    public void Read(ref Cells cells)
    {
        eventID = cells.Int();
        var day = cells.Next();
        begin = day.IsEmpty ? null
            : DateTime.TryParseExact(day, "yyyyMMdd", null, DateTimeStyles.None, out var date) ? date
            : throw cells.Fault("a day such as 20210405 belongs here, or nothing");
        days = cells.Int();
        every = cells.Int();
    }
}
