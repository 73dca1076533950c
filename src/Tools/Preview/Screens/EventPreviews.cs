/*
 * Runs made-up events and opens the event screens on them. Run prepares the club, its items and
 * the shared event manager, then adds one event per table row and returns the manager's list. The
 * boxes take the first entry and set the day or the exchanges on it before Init and Apply.
 */
using Ballclub.EventContents;

namespace Ballclub.Tools;

// Current events, as the server would list them: rewards for days of attendance, and offers for an exchange.

sealed class EventLobbySceneUIPreview
{
    public void Usual(EventLobbySceneUI page) => Open(page, 101, 201, 102, 202);
    public void One(EventLobbySceneUI page) => Open(page, 202);
    public void Nothing(EventLobbySceneUI page) => Open(page);

    static void Open(EventLobbySceneUI page, params int[] rows)
    {
        MadeUpEvents.Run(rows);
        page.Init();
        page.Apply();
        var bar = MadeUpAccount.AddBar<MainTopUI>(page, "MainTopUI");
        bar.Show();
        bar.SetContentInfoModeName(Manage.Utility.GetString(1150024));
    }
}

sealed class AttendEventBoxUIPreview
{
    public void Usual(AttendEventBoxUI box) => Open(box, 102, 5, false);
    public void First(AttendEventBoxUI box) => Open(box, 101, 1, false);
    public void Check(AttendEventBoxUI box) => Open(box, 101, 3, true);
    public void LastDay(AttendEventBoxUI box) => Open(box, 101, 7, true);

    static void Open(AttendEventBoxUI box, int row, int day, bool isNow)
    {
        var some = MadeUpEvents.Run(row)[0];
        some.SetAttendDay(day);
        box.Init();
        box.Apply(some, isNow);
    }
}

sealed class AttendEventRewardListBoxUIPreview
{
    public void Usual(AttendEventRewardListBoxUI box)
    {
        var some = MadeUpEvents.Run(102)[0];
        some.SetAttendDay(5);
        box.Init();
        box.Apply(some);
    }
}

sealed class ExchangeEventBoxUIPreview
{
    public void Usual(ExchangeEventBoxUI box) => Open(box, 201);
    public void Money(ExchangeEventBoxUI box) => Open(box, 202);
    public void Rich(ExchangeEventBoxUI box) => Open(box, 201, isRich: true);

    static void Open(ExchangeEventBoxUI box, int row, bool isRich = false)
    {
        var some = MadeUpEvents.Run(row)[0];
        // Has to follow Run, which sets small counts for some of the same items.
        if (isRich) foreach (var item in ItemManager.Inst.itemList) item.SetCount(int.MaxValue);
        some.SetExchangeCount(5, 1);
        some.SetExchangeCount(1, 1);
        box.Init();
        box.Apply(some);
    }
}

static class MadeUpEvents
{
    const int Days = 14;

    public static List<EventBase> Run(params int[] rows)
    {
        MadeUpClub.SignIn();
        foreach (var (item, count) in ((int, int)[])[(601, 64), (602, 95), (603, 31), (604, 12), (605, 50), (606, 50), (607, 44), (608, 11), (1301, 3)]) ItemManager.Inst.SetCount(item, count);
        UserInfo.Inst.SetUserPrivilege((int)eUserType.NewUser);
        var events = EventManager.Inst;
        events.Initialize();
        double begin = new DateTime(2026, 8, 14, 4, 0, 0).ToOADate();
        for (int i = 0; i < rows.Length; i++)
        {
            // A row found in the attendance table makes an attendance event, and any other row an
            // exchange.
            bool isAttend = EventAttendanceTBL.GetListData(rows[i]) != null;
            // The first argument counts down, so four rows get 4, 3, 2 and 1.
            var some = events.AddEventBase(rows.Length - i, rows[i], (int)(isAttend ? eEventType.Attend : eEventType.Exchange));
            // Each further event began a day earlier than the one before, and all last equally
            // long.
            some.SetStartDate(begin - i);
            some.SetEndDate(begin - i + Days);
            // The time left in seconds is set apart from the dates: the first event has 6 days and
            // 50500 seconds, and each further one a day less. From the eighth row on it would be
            // negative.
            some.SetEndTimer((6 - i) * 86400 + 50500);
        }
        return events.lstBase;
    }
}
