using System.Globalization;

namespace Ballclub;

/// <summary>When an event runs. Only the servers know it; they tell clients what is on.</summary>
public sealed class EventRunData : IRow
{
    [RefersTo<EventData>, EachOf<EventData>] public int eventID;
    /// <summary>The league's day on which it begins first; without one it begins with each account.</summary>
    public DateTime? begin;
    [Valid("1..92")] public int days;
    /// <summary>It begins again after so many days; 0 for once.</summary>
    [Valid("0 7..")] public int every;

    public void Read(ref Cells cells)
    {
        eventID = cells.Int();
        var day = cells.Next();
        begin = day.IsEmpty ? null
            : DateTime.TryParseExact(day, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date
            : throw cells.Fault("a day such as 20210405 belongs here, or nothing");
        days = cells.Int();
        every = cells.Int();
    }
}
