/*
 * Opens the popups with sample texts, one state for each public method. Several popups are opened
 * by static methods that aren't given the component. So their classes first store the component in
 * a static field, main or instance, then call Init where it is used, and open the popup last. The
 * remaining popups are called directly on the component.
 */
using Ballclub.Platform.World;

namespace Ballclub.Tools;

// Sample data for the popups that every screen uses. Each public method is a case of "./tool preview".

sealed class MessageBoxUIPreview
{
    public void Question(MessageBoxUI box) => Open(box, MsgType.OkCancel, 2002017, 1001004);
    public void Notice(MessageBoxUI box) => Open(box, MsgType.Ok, 1010027, 0);

    /// <summary>
    /// This case uses the overload that takes texts instead of numbers, so it can't go through the
    /// helper and sets main itself. The sample text is repeated six times for the second argument
    /// and also passed singly in two other places, to strain more than one part of the box.
    /// </summary>
    public void Long(MessageBoxUI box)
    {
        MessageBoxUI.main = box;
        string text = string.Join(" ", Enumerable.Repeat(Manage.Utility.GetString(1030005), 6));
        MessageBoxUI.Open(MsgType.OkCancel, text, Manage.Utility.GetString(1030005), Manage.Utility.GetString(999028), Manage.Utility.GetString(1030005));
    }

    /// <summary>
    /// The static Open isn't told which box to use, so main has to be set before the call.
    /// </summary>
    static void Open(MessageBoxUI box, MsgType type, int text, int title)
    {
        MessageBoxUI.main = box;
        MessageBoxUI.Open(type, text, title);
    }
}

sealed class MessageUIPreview
{
    public void Check(MessageUI message) => Open(message, 1010032, MessageUI.Type.Check);
    public void Warning(MessageUI message) => Open(message, 1010027, MessageUI.Type.Warning);
    public void Long(MessageUI message) => Open(message, 1010037, MessageUI.Type.Finish);

    static void Open(MessageUI message, int text, MessageUI.Type type)
    {
        MessageUI.main = message;
        MessageUI.Active(text, type, 60);
    }
}

sealed class ToastUIPreview
{
    public void Short(ToastUI toast) => Open(toast, 1010030);
    public void Long(ToastUI toast) => Open(toast, 1030005);

    static void Open(ToastUI toast, int text)
    {
        ToastUI.main = toast;
        ToastUI.Active(text, 60);
    }
}

sealed class WaitingUIPreview
{
    public void Waits(WaitingUI waiting)
    {
        WaitingUI.main = waiting;
        waiting.Init();
        WaitingUI.Active(true, "Waiting.");
        // The child is switched on by hand after Active, so the picture doesn't depend on when the
        // popup would show it. It must exist under this name, or the call fails.
        waiting.Object.Find("go_Waiting")!.Active = true;
    }
}

sealed class LoadingPageUIPreview
{
    public void Half(LoadingPageUI page)
    {
        page.ApplyTip(true);
        // At 0.42, both the filled and the empty part of the bar can be seen.
        page.ApplyLoadingBar(0.42f);
    }
}

/// <summary>Shows the tooltip in all four corners, so that each of its sides can be seen.</summary>
sealed class ToolTipUIPreview
{
    public void Short(ToolTipUI tip) => Open(tip, 1010030);
    public void Long(ToolTipUI tip) => Open(tip, 1010037);

    static void Open(ToolTipUI tip, int text)
    {
        // The anchors lie at shares of this rectangle. Without a size, all four would fall on one
        // point, so nothing is opened.
        if (tip.Object.Rect!.Size == default) return;
        ToolTipUI.main = tip;
        tip.Init();
        foreach (var (x, y) in ((float, float)[])[(0.1f, 0.15f), (0.9f, 0.15f), (0.1f, 0.85f), (0.9f, 0.85f)])
        {
            var anchor = new SceneObject("anchor", tip.Object);
            var rect = anchor.MakeRect();
            // Equal low and high anchors make a point: (0.9, 0.15) in a parent of 1000 by 500 lies
            // 900 and 75 from its origin.
            rect.AnchorLow = rect.AnchorHigh = new(x, y);
            ToolTipUI.Active(anchor, text);
        }
    }
}

sealed class NetworkUIPreview
{
    public void Lost(NetworkUI popup) => popup.Init();
}

sealed class TimerBoxUIPreview
{
    public void Prize(TimerBoxUI box)
    {
        Take(box);
        TimerBoxUI.Open(MsgType.OkCancel, null, Manage.Utility.GetString(1021026), 1250000, 300, 0, null, null, null, null);
    }

    public void Countdown(TimerBoxUI box)
    {
        Take(box);
        TimerBoxUI.Open(MsgType.OkCancel, null, null, Manage.Utility.GetString(1030005), null, 90, 3);
    }

    /// <summary>
    /// Both cases need this before the static Open, which doesn't receive the box.
    /// </summary>
    static void Take(TimerBoxUI box)
    {
        TimerBoxUI.main = box;
        box.Init();
    }
}

sealed class AlarmBoxUIPreview
{
    public void Notice(AlarmBoxUI box) => Open(box, 1010034, AlarmBox.ButtonType.None, false);
    public void Invitation(AlarmBoxUI box) => Open(box, 1010037, AlarmBox.ButtonType.OkCancel, true);

    static void Open(AlarmBoxUI box, int text, AlarmBox.ButtonType buttons, bool isCounting)
    {
        // The static field is called instance here, not main as in the other popups.
        AlarmBoxUI.instance = box;
        box.Init();
        AlarmBoxUI.Open(Manage.Utility.GetString(text), buttons, 60, isCounting: isCounting);
    }
}
