using Ballclub.EventContents;
using Ballclub.Net;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// An event with a gift for each day on which the player visits. Opened for the first time on a day, it reports the visit
/// to the server. It can't be closed before that day's ticket is stamped and the gift is shown.
/// </summary>
[Authored("the days of an event")]
public sealed class AttendEventBoxUI : BoxUI
{
    /// <summary>The number of visible tickets, and the position of today's among them.</summary>
    public const int rewardSlotSize = 5, checkValue = 3;

    [Authored] BoxFrameRC frame = null!;
    [Authored] Label? label_allReward = null;
    [Authored] Label? label_Notice = null;
    [Authored] Label? label_Period = null;
    [Authored] RawImage? texture_BG = null;
    [Authored("the gift of the last day")] ItemIconUI? lastRewardItem = null;
    [Authored] SceneObject? obj_LastRewardRecv = null;
    [Authored] Label? label_LastReward = null;
    [Authored] Label? label_LastRewardDesc = null;
    [Authored("stamps the last day")] AttendEventCheckFxUI? animation_LastCheck = null;
    [Authored] AttendTicketUI[] days = [];

    readonly PacketRegister packetEvent = new();
    EventBase? eBase;

    /// <summary>True while a ticket is being stamped.</summary>
    bool isRecvPacket;

    public static AttendEventBoxUI? Open(EventBase? some)
    {
        var box = MainUI.ActiveUI<AttendEventBoxUI>(eUIRootType.Overlay, UI.AttendEventBoxUI, new UIResc("Event", "AttendEventBoxUI"), 940, false);
        if (some == null || box == null) return box;
        if (some.isAttendWaiting) GProtocol.OnSend_R_EVENT_ATTENDANCE_UPDATE(some.eventUID, some.attendDay + 1);
        else box.Apply(some, isRecvPacket: false);
        return box;
    }

    /// <summary>Closes the window if it shows this event, which is over.</summary>
    public static void Close(int uid)
    {
        if (MainUI.GetUI<AttendEventBoxUI>(UI.AttendEventBoxUI) is { isActive: true } box && box.eBase?.eventUID == uid) box.OnClose();
    }

    public override void Init()
    {
        UIUtil.SetText(label_allReward, TextId.AllRewards);
        UIUtil.SetText(label_Notice, TextId.SignInEveryDayToReceive);
        animation_LastCheck?.InitParent(this);
        foreach (var ticket in days) ticket.Init(this);
        packetEvent.Register<EventBase>(PROTOCOL_TYPE.A_EVENT_ATTENDANCE_UPDATE, UI.AttendEventBoxUI, some => Apply(some, isRecvPacket: true));
    }

    public override void Clear() => packetEvent.Clear();

    public void Apply(EventBase? some, bool isRecvPacket)
    {
        if (some?.eventData is not { } about || EventAttendanceTBL.GetListData(some.eventTID) is not { Count: > 0 } rows) return;
        (eBase, this.isRecvPacket) = (some, isRecvPacket);
        SetActive(true);
        frame.SetTitle(some.titleString);
        UIUtil.SetRawImage(texture_BG, AssetLoader.LoadAsset<Texture>("Texture/AttendEvent", about.popupBG));
        UIUtil.SetText(label_Period, EventTexts.Until(some.endDate));

        var last = rows[^1];
        UIUtil.SetText(label_LastReward, TextId.EventDayN, last.step);
        if (ItemTBL.GetData(last.rewardItemID) is { } item) UIUtil.SetText(label_LastRewardDesc, TextId.EventNXN, item.itemName, NumberTexts.Of(last.rewardItemCount));
        lastRewardItem?.Apply(new ItemBase(new ItemUnit(last.rewardItemID, last.rewardItemCount)), ItemIconUI.Type.Tooltip_World, isDisplayCount: true);
        bool isLast = some.attendDay >= last.step;
        UIUtil.SetActive(obj_LastRewardRecv, isLast && !isRecvPacket);
        UIUtil.SetActive(animation_LastCheck, isLast && isRecvPacket);

        int start = FirstRow(last.step, some.attendDay);
        for (int i = 0; i < days.Length; i++) days[i].Apply(start + i < rows.Count ? rows[start + i] : null, some.attendDay, isRecvPacket);
    }

    /// <summary>
    /// The first visible day, counted from 0. Today's ticket is in the middle as long as enough days follow it. The last
    /// day isn't in this row, as it has its own place above.
    /// </summary>
    public static int FirstRow(int lastDay, int attendDay) =>
        attendDay <= checkValue ? 0 : Math.Max(0, lastDay - 1 - attendDay > checkValue - 1 ? attendDay - checkValue : lastDay - (rewardSlotSize + 1));

    /// <summary>Shows the gift once the ticket is stamped.</summary>
    public void OpenItemRecvBox()
    {
        if (eBase == null || !isRecvPacket || EventAttendanceTBL.GetData(eBase.eventTID, eBase.attendDay) is not { } row) return;
        isRecvPacket = false;
        MainTopUI.Refresh();
        ItemReceiveBoxUI.Open([new ItemUnit(row.rewardItemID, row.rewardItemCount)])?.SetNoticeLabel(Manage.Utility.GetStringFormat(TextId.DayNRewardReceived, eBase.attendDay));
    }

    [Authored]
    public void OnClickRewardList()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (eBase != null && !isRecvPacket) AttendEventRewardListBoxUI.Open(eBase);
    }

    protected override UIEffectSound? closeSound => UIEffectSound.Cancel;

    public override void OnClose()
    {
        if (!isRecvPacket) base.OnClose();
    }
}

/// <summary>A day of the event and its gift, on a ticket.</summary>
[Authored("a day of an event")]
public sealed class AttendTicketUI : UIBase
{
    [Authored] Label? label_Day = null;
    [Authored] ItemIconUI? item = null;
    [Authored("it was received")] SceneObject? obj_Recv = null;
    [Authored("its light while it is stamped")] SceneObject? today = null;
    [Authored("stamps it today")] AttendEventCheckFxUI? fx_Check = null;

    public void Init(AttendEventBoxUI box) => fx_Check?.InitParent(box);

    /// <summary>Shows a day. If <paramref name="row"/> is null, there is no such day and the ticket is hidden.</summary>
    public void Apply(EventAttendanceData? row, int attendDay, bool isNow)
    {
        SetActive(row != null);
        if (row == null) return;
        bool isToday = isNow && row.step == attendDay;
        UIUtil.SetText(label_Day, TextId.EventDayN2, row.step);
        item?.Apply(new ItemBase(new ItemUnit(row.rewardItemID, row.rewardItemCount)), ItemIconUI.Type.Tooltip_World, isDisplayCount: true);
        UIUtil.SetActive(obj_Recv, row.step <= attendDay && !isToday);
        UIUtil.SetActive(today, isToday);
        UIUtil.SetActive(fx_Check, isToday);
    }
}

/// <summary>The animation that stamps today's ticket. The stamp stays visible.</summary>
[Authored("tells when a ticket is stamped")]
public sealed class AttendEventCheckFxUI : UIBase, IClipListener
{
    const int Stamped = 1;

    AttendEventBoxUI? parentUI;

    public void InitParent(AttendEventBoxUI box) => parentUI = box;

    public void OnEvent(int number)
    {
        if (number == Stamped) OnEndFx();
    }

    public void OnEndFx() => parentUI?.OpenItemRecvBox();
}
