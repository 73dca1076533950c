using Ballclub.EventContents;

namespace Ballclub;

/// <summary>A running event with the player's progress.</summary>
public sealed partial class EventBase(int eventUID, int eventTID, int eventType)
{
    /// <summary>Identifies this run of the event. If the event is repeated, it gets another number.</summary>
    public int eventUID { get; } = eventUID;
    public int eventTID { get; } = eventTID;
    public EventData? eventData { get; } = EventTBL.GetData(eventTID);
    /// <summary>A number of eEventType.</summary>
    public int eventType { get; private set; } = eventType;

    /// <summary>In local time.</summary>
    public double startDate { get; private set; }
    public double endDate { get; private set; }
    public ExpireTimer startTimer, endTimer, closeTimer;

    /// <summary>On how many days he has been here for the event, and when the next one can count.</summary>
    public int attendDay { get; private set; }
    public ExpireTimer attendTimer;
    public bool isAttendComplete { get; private set; }

    readonly Dictionary<int, int> dicExchangeCount = [];

    /// <summary>A number of eUserType.</summary>
    public int userType => eventData?.userType ?? -1;
    public string titleString => eventData is { } row ? Manage.Utility.GetString(row.titleStringID) : "";

    /// <summary>True if the event is running and is meant for this kind of player.</summary>
    public bool IsShownTo(int privilege) => (userType == (int)eUserType.AllUser || userType == privilege) && startTimer.isExpire && !endTimer.isExpire;

    /// <summary>True if the player gets something for another day of the event as soon as he comes.</summary>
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

    /// <summary>How often he has used an offer for an exchange.</summary>
    public void SetExchangeCount(int sequence, int count) => dicExchangeCount[sequence] = count;
    public int GetExchangeCount(int sequence) => dicExchangeCount.GetValueOrDefault(sequence);

    public void KeepExchangeCounts(EventBase? before)
    {
        if (before == null) return;
        foreach (var (sequence, count) in before.dicExchangeCount) SetExchangeCount(sequence, count);
    }
}

/// <summary>The running events, as the server has last listed them, the newest first.</summary>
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

    /// <summary>If the day or the offer is 0, that part isn't changed.</summary>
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
