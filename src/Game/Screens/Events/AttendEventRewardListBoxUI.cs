/*
 * Shows one line per day of an attendance event, with the gift and a mark on those already
 * received. Open activates the window and passes the event to Apply, which reads the rows from the
 * event's table and lets the scroll view fill each line through a callback. Nothing is requested
 * from the server here.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>Lists all days of an event with their gifts.</summary>
[Authored("all gifts of an event")]
public sealed class AttendEventRewardListBoxUI : BoxUI
{
    [Authored] UnitScrollRectUI scroll = null!;
    [Authored] Label? label_DayHeader = null;
    [Authored] Label? label_RewardHeader = null;

    public static void Open(EventBase some) =>
        MainUI.ActiveUI<AttendEventRewardListBoxUI>(eUIRootType.Overlay, UI.AttendEventRewardListBoxUI, new UIResc("Event", "AttendEventRewardListBoxUI"), 970)?.Apply(some);

    public override void Init()
    {
        scroll.Init();
        UIUtil.SetText(label_DayHeader, TextId.Day);
        UIUtil.SetText(label_RewardHeader, TextId.EventReward);
    }

    /// <summary>Fills the list and scrolls to the day of the last visit.</summary>
    public void Apply(EventBase some)
    {
        if (EventAttendanceTBL.GetListData(some.eventTID) is not { } rows) return;
        scroll.Show<AttendEventRewardListItemUI>(rows.Count, (line, i) => line.Apply(rows[i], some.attendDay >= rows[i].step));
        // On day 1 or before any visit, the list needs no scrolling, as the first line is the
        // target.
        if (some.attendDay < 2 || scroll is not { scrollRect: { } view, content: { } content, itemObject: { } line }) return;
        view.SetContentPosition(view.Within(content.Position with { Y = line.MakeRect().Height * (some.attendDay - 1) }));
    }
}

[Authored("a day and its gift")]
public sealed class AttendEventRewardListItemUI : UIBase
{
    [Authored] Label? label_Day = null;
    [Authored] Label? label_Desc = null;
    [Authored] ItemIconUI? itemUI = null;
    [Authored("it was received")] SceneObject? obj_Recv = null;

    public void Apply(EventAttendanceData row, bool isRecv)
    {
        // A gift whose item isn't in the table leaves the line as it was.
        if (ItemTBL.GetData(row.rewardItemID) is not { } item) return;
        itemUI?.Apply(new ItemBase(new ItemUnit(row.rewardItemID, row.rewardItemCount)), ItemIconUI.Type.None, isDisplayCount: false);
        UIUtil.SetText(label_Day, TextId.EventDayN2, row.step);
        UIUtil.SetText(label_Desc, TextId.EventNXN, item.itemName, NumberTexts.Of(row.rewardItemCount));
        UIUtil.SetActive(obj_Recv, isRecv);
    }
}
