using Ballclub.EventContents;

namespace Ballclub.Net;

// Events that run for a limited time: rewards for visiting on several days, and offers to exchange items.
public static partial class GProtocol
{
    static EventManager eventMgr => EventManager.Inst;

    public static Result OnSend_R_EVENT_INFO() => Request(PROTOCOL_TYPE.R_EVENT_INFO);

    /// <summary>The server can't refuse this request, nor the next one.</summary>
    public static Result OnRecv_A_EVENT_INFO(PacketRead reader)
    {
        EndRequest(reader);
        EventBase[] known = [.. eventMgr.lstBase];
        eventMgr.Clear();
        foreach (var running in reader.ReadList(RunningEvent.Read))
        {
            if (running.SecondsToEnd < 1) continue;
            var some = eventMgr.AddEventBase(running.Uid, running.Table, (int)running.Type);
            // This message doesn't say how often the player has used the event's offers, and they may be on the screen.
            some.KeepExchangeCounts(Array.Find(known, before => before.eventUID == running.Uid));
            some.SetStartDate(running.Start);
            some.SetEndDate(running.End);
            some.SetStartTimer(running.SecondsToStart);
            // The server rounds to whole seconds, and refuses requests within the last one.
            some.SetEndTimer(running.SecondsToEnd - 1);
            some.SetCloseTimer(running.SecondsToClose);
        }
        foreach (var attendance in reader.ReadList(Attendance.Read))
            if (eventMgr.GetEventType(attendance.Event) == (int)eEventType.Attend)
                eventMgr.UpdateEvent(attendance.Event, attendance.Day, 0, 0)?.SetAttendTimer(attendance.SecondsToNext);
        return Result.OK;
    }

    public static Result OnSend_R_USER_EVENT_EXCHANGE_INFO(int nEventUID) => Request(PROTOCOL_TYPE.R_USER_EVENT_EXCHANGE_INFO, message => message.Serialize(nEventUID));

    public static Result OnRecv_A_USER_EVENT_EXCHANGE_INFO(PacketRead reader, out EventBase? eBase)
    {
        EndRequest(reader);
        var taken = ExchangeCounts.Read(reader);
        eBase = eventMgr.GetEventBase(taken.Event);
        foreach (var (sequence, count) in taken.Offers) eventMgr.UpdateEvent(taken.Event, 0, sequence, count);
        return Result.OK;
    }

    public static Result OnSend_R_EVENT_ATTENDANCE_UPDATE(int nEventUID, int nDay) => Request(PROTOCOL_TYPE.R_EVENT_ATTENDANCE_UPDATE, new EventVisit(nEventUID, nDay).Write);

    public static Result OnRecv_A_EVENT_ATTENDANCE_UPDATE(PacketRead reader, out EventBase? eBase)
    {
        eBase = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var reward = AttendanceReward.Read(reader);
        ReceiveItem(reward.Item, reward.Count);
        eBase = eventMgr.GetEventBase(reward.Event);
        eBase?.SetAttendTimer(reward.SecondsToNext);
        eventMgr.UpdateEvent(reward.Event, reward.Day, 0, 0);
        return result;
    }

    public static Result OnSend_R_EVENT_EXCHANGE_UPDATE(int nEventUID, int nSequence, int nCount) =>
        Request(PROTOCOL_TYPE.R_EVENT_EXCHANGE_UPDATE, new ExchangeOrder(nEventUID, nSequence, nCount).Write);

    /// <param name="lstItem">All items that the player received, with equal ones added up.</param>
    public static Result OnRecv_A_EVENT_EXCHANGE_UPDATE(PacketRead reader, out EventBase? eBase, out List<ItemUnit> lstItem)
    {
        (eBase, lstItem) = (null, []);
        var result = Answer(reader);
        if (!result.isOK) return result;
        var outcome = ExchangeOutcome.Read(reader);
        eBase = eventMgr.GetEventBase(outcome.Event);
        foreach (var unit in outcome.Paid) PayItem(unit.itemTID, unit.itemCount);
        var offer = eBase == null ? null : EventExchangeTBL.GetData(eBase.eventTID, outcome.Sequence);
        int times = 1;
        for (int i = 0; i < outcome.Received.Count; i++)
        {
            int item = outcome.Received[i].itemTID, count = outcome.Received[i].itemCount;
            // The answer doesn't say how often the offer was used, so this is calculated from the amounts.
            if (offer != null && i < offer.lstRewardItem.Count) times = offer.lstRewardItem[i].itemCount is var once and > 0 ? count / once : 0;
            ReceiveItem(item, count);
            if (lstItem.Find(unit => unit.itemTID == item) is { } same) same.AddCount(count);
            else lstItem.Add(new ItemUnit(item, count));
        }
        if (eBase != null) eventMgr.UpdateEvent(eBase.eventUID, 0, outcome.Sequence, eBase.GetExchangeCount(outcome.Sequence) + times);
        return result;
    }
}
