/*
 * Shows one shared box with a message, icons for items or money, and if wanted a countdown. The
 * Open overloads all lead to Apply, which first answers a box that is still open, then sets up
 * texts, buttons and icons, and starts Count if there is a time limit. Buttons, countdown and
 * Break all end in the private Close, which hides the box and hands the answer to onMessage. Only
 * Close(true) drops the callback without an answer.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>
/// A message box for prices and rewards, with icons and a third button. It can show a countdown: when that ends, the box
/// cancels itself, and the player can cancel only after the first few seconds.
/// </summary>
[Authored("a box with icons and a countdown")]
public sealed class TimerBoxUI : UIBase
{
    /// <summary>
    /// Both lie below the values that count: an amount is shown from 0 on, so a price of 0 still
    /// gets an icon, while a countdown needs at least 1 second.
    /// </summary>
    const int NoMoney = -1, NoTimer = -1;

    public sealed class ButtonItem
    {
        [Authored] public Button button = null!;
        [Authored] public Label txtName = null!;

        public void SetActive(bool value) => UIUtil.SetActive(button, value);
    }

    static Kept<TimerBoxUI> instance;

    [Authored] BoxFrameUI frameUI = null!;
    [Authored] ButtonItem btnOK = null!;
    [Authored] ButtonItem btnCancel = null!;
    [Authored] ButtonItem btnAction = null!;
    [Authored("the message alone")] Label? txtMessage = null;
    [Authored("the message below icons")] Label? txtImageMsg = null;
    [Authored("the message beside a countdown")] Label? text_TimerMessage = null;
    [Authored("an item or an amount of money")] UnitItemUI[] uiIcons = [];
    [Authored] SceneObject? group_Timer = null;
    [Authored] Label? text_RemainSec = null;

    Action<MsgID>? onMessage;
    MsgType currType;

    /// <summary>
    /// While this is null, Open shows nothing, returns null and never calls the callback.
    /// </summary>
    public static TimerBoxUI? main
    {
        get => instance.Value;
        set => instance = value;
    }

    // --- Open

    public static TimerBoxUI? Open(MsgType msgType, int msgNo) => Open(msgType, Manage.Utility.GetString(msgNo));
    public static TimerBoxUI? Open(MsgType msgType, string msg) => Open(msgType, null, msg, null, null, null, null);

    public static TimerBoxUI? Open(MsgType msgType, Action<MsgID>? onMsg, string msg, string? title, string? ok, string? cancel, string? action) =>
        Open(msgType, onMsg, [], msg, NoMoney, NoMoney, 0, title, ok, cancel, action);

    public static TimerBoxUI? Open(MsgType msgType, Action<MsgID>? onMsg, ItemUnit itemUnit, string msg, string? title, string? ok, string? cancel, string? action) =>
        Open(msgType, onMsg, [itemUnit], msg, NoMoney, NoMoney, 0, title, ok, cancel, action);

    public static TimerBoxUI? Open(MsgType msgType, Action<MsgID>? onMsg, IReadOnlyList<ItemUnit> itemUnits, string msg, string? title, string? ok, string? cancel, string? action) =>
        Open(msgType, onMsg, itemUnits, msg, NoMoney, NoMoney, 0, title, ok, cancel, action);

    public static TimerBoxUI? Open(MsgType msgType, Action<MsgID>? onMsg, string msg, long gold, long cash, long mileage, string? title, string? ok, string? cancel, string? action) =>
        Open(msgType, onMsg, [], msg, gold, cash, mileage, title, ok, cancel, action);

    public static TimerBoxUI? Open(MsgType msgType, Action<MsgID>? onMsg, IReadOnlyList<ItemUnit> itemUnits, string msg, long gold, long cash, long mileage, string? title, string? ok, string? cancel, string? action)
    {
        main?.Apply(msgType, onMsg, itemUnits, msg, gold, cash, title, ok, cancel, action, NoTimer, NoTimer);
        return main;
    }

    /// <summary>Opens the box with a countdown. The player can cancel after <paramref name="cancelSec"/> seconds.</summary>
    public static TimerBoxUI? Open(MsgType msgType, Action<MsgID>? onMsg, string? title, string msg, string? cancel, int timerSec, int cancelSec)
    {
        main?.Apply(msgType, onMsg, [], msg, NoMoney, NoMoney, title, null, cancel, null, timerSec, cancelSec);
        return main;
    }

    void Apply(MsgType msgType, Action<MsgID>? onMsg, IReadOnlyList<ItemUnit> items, string msg, long gold, long cash,
        string? title, string? ok, string? cancel, string? action, int timerSec, int cancelSec)
    {
        // Gives the caller of a box that is still open its answer before his callback is replaced.
        // It reads the old currType, so it must come before the new one is set. After a closed box
        // there is no callback left to call.
        OnBreak();
        SetActive(true);
        (currType, onMessage) = (msgType, onMsg);

        bool hasIcons = ShowIcons(items, gold, cash), hasTimer = timerSec > 0;
        // The three labels stand in different places and get the same text, but only one is seen.
        // Icons and a countdown don't meet, since the overload with a timer passes neither items
        // nor money.
        foreach (var (text, shown) in ((Label?, bool)[])[(txtMessage, !hasIcons && !hasTimer), (txtImageMsg, hasIcons), (text_TimerMessage, hasTimer)])
        {
            UIUtil.SetActive(text, shown);
            UIUtil.SetText(text, msg);
        }

        btnOK.SetActive(msgType != MsgType.Cancel);
        btnCancel.SetActive(msgType is MsgType.Cancel or MsgType.OkCancel);
        // An earlier countdown may have left the button locked.
        btnCancel.button.Interactable = true;
        Name(btnOK, ok, TextId.BoxOK);
        Name(btnCancel, cancel, TextId.BoxCancel);
        Name(btnAction, action, TextId.Go);
        if (string.IsNullOrEmpty(title)) frameUI.SetTitle(TextId.RosterTeamBuffs);
        else frameUI.SetTitle(title);

        // A countdown left from before would write into this box and cancel it.
        this.Stop(nameof(Count));
        // Otherwise the frame would offer its close button while btnCancel is still locked.
        frameUI.SetCloseButton(!hasTimer);
        UIUtil.SetActive(group_Timer, hasTimer);
        if (!hasTimer) return;
        btnCancel.button.Interactable = false;
        // The second value is the remaining time at which cancelling becomes possible. With
        // timerSec 10 and cancelSec 3 it is 7: the button is locked at 10, 9 and 8 and opens when
        // 7 is shown, after three seconds. If cancelSec isn't less than timerSec, the loop ends
        // before the button opens.
        this.Run(Count(timerSec, timerSec - cancelSec), nameof(Count));
    }

    /// <summary>
    /// Null and empty text both get the usual name, so overloads can pass null for buttons they
    /// don't care about.
    /// </summary>
    static void Name(ButtonItem item, string? text, int usual) =>
        UIUtil.SetText(item.txtName, string.IsNullOrEmpty(text) ? Manage.Utility.GetString(usual) : text);

    IEnumerator<Wait> Count(int remaining, int threshold)
    {
        for (; remaining > 0; remaining--)
        {
            if (remaining <= threshold) btnCancel.button.Interactable = true;
            UIUtil.SetText(text_RemainSec, remaining.ToString());
            yield return Wait.Seconds(1);
        }
        // Answers Cancel whatever buttons the box has, unlike OnBreak, which answers Ok for a box
        // of type Ok.
        Close(MsgID.Cancel);
    }

    // --- Icons

    bool ShowIcons(IReadOnlyList<ItemUnit> items, long gold, long cash)
    {
        // All icons must be off first, because Show takes an inactive icon as a free one.
        foreach (var icon in uiIcons) icon.SetActive(false);
        foreach (var item in items) Show(item.itemTID, item.itemCount);
        // Items come first, then cash, then gold, so with too few icons the money is what drops
        // out.
        if (cash >= 0) Show(ItemTBL.cashTID, cash);
        if (gold >= 0) Show(ItemTBL.goldTID, gold);
        return items.Count > 0 || cash >= 0 || gold >= 0;
    }

    /// <summary>Shows an item in the next free icon. Without a free icon it isn't shown.</summary>
    void Show(int itemTID, long count)
    {
        if (Array.Find(uiIcons, static i => !i.isActive) is not { } icon) return;
        icon.SetActive(true);
        icon.Apply(itemTID, count);
    }

    // --- Close

    public override void Init()
    {
        onMessage = null;
        // Makes the frame if there is none yet and otherwise returns at once. Without a frame, the
        // title and close button set in Apply go nowhere.
        frameUI.Init();
    }

    /// <summary>Takes the back key without closing the box, because an answer may cost something.</summary>
    public override bool Shuts() => true;

    /// <summary>
    /// With isForce the box disappears and its callback is thrown away uncalled; otherwise the
    /// caller gets the same answer as from OnBreak.
    /// </summary>
    public static void Close(bool isForce)
    {
        if (main is not { } box) return;
        if (isForce) box.SetActive(false);
        else box.OnBreak();
        box.onMessage = null;
    }

    public static void Break() => main?.OnBreak();

    /// <summary>Closes the box with the answer that changes nothing.</summary>
    public void OnBreak() => Close(currType == MsgType.Ok ? MsgID.Ok : MsgID.Cancel);

    [Authored]
    public void OnOk()
    {
        Close(MsgID.Ok);
        AppSound.PlayUISound(UIEffectSound.Ok);
    }

    [Authored]
    public void OnCancel()
    {
        Close(MsgID.Cancel);
        AppSound.PlayUISound(UIEffectSound.Cancel);
    }

    void Close(MsgID id)
    {
        // The callback may open this box again, so hiding and clearing come first; done
        // afterwards, they would close the new box and lose its callback. Clearing also means that
        // a second Close finds nothing to call.
        SetActive(false);
        var tell = onMessage;
        onMessage = null;
        tell?.Invoke(id);
    }
}
