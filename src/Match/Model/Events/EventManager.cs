using Ballclub.EventContents;

namespace Ballclub;

/// <summary>An event that runs, and how far the player is with it.</summary>
public sealed partial class EventBase(int eventUID, int eventTID, int eventType)
{
    /// <summary>Of this time: an event that comes back has another one.</summary>
    public int eventUID { get; } = eventUID;
    public int eventTID { get; } = eventTID;
    public EventData? eventData { get; } = EventTBL.GetData(eventTID);
    /// <summary>An eEventType.</summary>
    public int eventType { get; private set; } = eventType;

    /// <summary>As a clock on the wall shows them.</summary>
    public double startDate { get; private set; }
    public double endDate { get; private set; }
    public ExpireTimer startTimer, endTimer, closeTimer;

    /// <summary>How often he has come, and when he may come again.</summary>
    public int attendDay { get; private set; }
    public ExpireTimer attendTimer;
    public bool isAttendComplete { get; private set; }

    readonly Dictionary<int, int> dicExchangeCount = [];

    /// <summary>An eUserType.</summary>
    public int userType => eventData?.userType ?? -1;
    public string titleString => eventData is { } row ? Manage.Utility.GetString(row.titleStringID) : "";

    /// <summary>It is on, and meant for a player of this kind.</summary>
    public bool IsShownTo(int privilege) => (userType == (int)eUserType.AllUser || userType == privilege) && startTimer.isExpire && !endTimer.isExpire;

    /// <summary>A day of it waits for him: it gives something as soon as he comes.</summary>
    public bool isAttendWaiting => eventType == (int)eEventType.Attend && attendTimer.isExpire && EventAttendanceTBL.GetLastData(eventTID) is { } last && attendDay < last.step;

    public void SetStartDate(double date) => startDate = date;
    public void SetEndDate(double date) => endDate = date;
    public void SetStartTimer(int seconds) => startTimer.Active(seconds);
    public void SetEndTimer(int seconds) => endTimer.Active(seconds);
    public void SetCloseTimer(int seconds) => closeTimer.Active(seconds);
    public void SetAttendTimer(int seconds) => attendTimer.Active(seconds);

    public void SetAttendDay(int day)
    {
        attendDay = day;
        if (day > 0 && EventAttendanceTBL.GetListData(eventTID) is { } days) isAttendComplete = day >= days.Count;
    }

    /// <summary>How often he has taken an offer.</summary>
    public void SetExchangeCount(int sequence, int count) => dicExchangeCount[sequence] = count;
    public int GetExchangeCount(int sequence) => dicExchangeCount.GetValueOrDefault(sequence);

    public void KeepExchangeCounts(EventBase? before)
    {
        if (before == null) return;
        foreach (var (sequence, count) in before.dicExchangeCount) SetExchangeCount(sequence, count);
    }
}

/// <summary>The events that run, as the server listed them last; the newest first.</summary>
public sealed class EventManager : Singleton<EventManager>
{
    EventManager() { }

    public List<EventBase> lstBase { get; } = [];

    public void Initialize() => Clear();
    public void Clear() => lstBase.Clear();

    public EventBase AddEventBase(int uid, int tid, int type)
    {
        var made = new EventBase(uid, tid, type);
        lstBase.Add(made);
        Sort();
        return made;
    }

    public EventBase? GetEventBase(int uid) => lstBase.Find(some => some.eventUID == uid);
    public int GetEventType(int uid) => GetEventBase(uid)?.eventType ?? -1;

    /// <summary>A day or an offer of 0 leaves that part as it is.</summary>
    public EventBase? UpdateEvent(int uid, int attendDay, int exchangeSequence, int exchangeCount)
    {
        EventBase? updated = null;
        foreach (var some in lstBase)
        {
            if (some.eventUID != uid) continue;
            if (attendDay > 0) some.SetAttendDay(attendDay);
            if (exchangeSequence > 0) some.SetExchangeCount(exchangeSequence, exchangeCount);
            updated = some;
        }
        Sort();
        return updated;
    }

    void Sort() => lstBase.Sort(static (a, b) => a.eventUID != b.eventUID ? b.eventUID.CompareTo(a.eventUID) : b.isAttendComplete.CompareTo(a.isAttendComplete));
}
