using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>
/// The common message box with a title, a message and one or two buttons. There is only one: opening it again replaces
/// the earlier message, whose callback is then never called.
/// </summary>
[Authored("the common message box")]
public sealed partial class MessageBoxUI : UIBase
{
    public sealed class ButtonItem
    {
        [Authored] public Button button = null!;
        [Authored] public Label txtName = null!;

        public void SetActive(bool value) => UIUtil.SetActive(button, value);
    }

    static Kept<MessageBoxUI> instance;

    [Authored("where the content of a special box goes")] SceneObject? goMessage = null;
    [Authored] BoxFrameRC frameUI = null!;
    [Authored] ButtonItem btnOK = null!;
    [Authored] ButtonItem btnCancel = null!;
    [Authored] Label? txtMessage = null;
    [Authored("the message below a content")] Label? txtImageMsg = null;
    [Authored("the close button of the frame")] readonly Signal onClickClose = new();

    UIBase? uiObj;

    public static MessageBoxUI? main
    {
        get => instance.Value;
        set => instance = value;
    }

    /// <summary>Called once, with the button that closed the box.</summary>
    public Action<MsgID>? onMessage { get; set; }
    public MsgType currType { get; set; }
    /// <summary>True if no other message may replace this one. Ends when the box is closed.</summary>
    public bool isLasting { get; set; }

    // --- Open

    /// <summary>Opens the box with texts given by number. A number below 1 means the usual text.</summary>
    public static MessageBoxUI? Open(MsgType msgType, int msgNo, int title = 0, int ok = 0, int cancel = 0) => Open(msgType, null, msgNo, title, ok, cancel);

    public static MessageBoxUI? Open(MsgType msgType, Action<MsgID>? onMsg, int msgNo, int title = 0, int ok = 0, int cancel = 0)
    {
        main?.Apply(msgType, onMsg, Text(msgNo), Text(title), Text(ok), Text(cancel));
        return main;

        static string Text(int id) => id < 1 ? "" : Manage.Utility.GetString(id);
    }

    public static MessageBoxUI? Open(MsgType msgType, string? msgNo, string? title = null, string? ok = null, string? cancel = null) =>
        Open(msgType, null, msgNo, title, ok, cancel);

    public static MessageBoxUI? Open(MsgType msgType, Action<MsgID>? onMsg, string? msgNo, string? title = null, string? ok = null, string? cancel = null)
    {
        main?.Apply(msgType, onMsg, Or(msgNo, "Message"), Or(title, "MessageTitle"), OrText(ok, TextId.MessageOK), OrText(cancel, TextId.MessageCancel));
        return main;
    }

    /// <summary>Opens the box with content of its own, which is created now and shown by <see cref="DelayShow"/>.</summary>
    public static MessageBoxUI? Open(MsgType msgType, Action<MsgID>? onMsg, UIResc uiResc, string? msgNo, string? title = null, string? ok = null, string? cancel = null)
    {
        main?.Apply(msgType, onMsg, uiResc, Or(msgNo, "Message"), Or(title, "MessageTitle"), OrText(ok, TextId.MessageOK), OrText(cancel, TextId.MessageCancel));
        return main;
    }

    static string Or(string? text, string other) => string.IsNullOrEmpty(text) ? other : text;
    static string OrText(string? text, int id) => string.IsNullOrEmpty(text) ? Manage.Utility.GetString(id) : text;

    public void Apply(MsgType msgType, Action<MsgID>? onMsg, string msg, string title, string ok, string cancel)
    {
        SetActive(true);
        Fill(msgType, onMsg, null, msg, title, ok, cancel);
    }

    public void Apply(MsgType msgType, Action<MsgID>? onMsg, UIResc uiResc, string msg, string title, string ok, string cancel) =>
        Fill(msgType, onMsg, uiResc, msg, title, ok, cancel);

    void Fill(MsgType msgType, Action<MsgID>? onMsg, UIResc? content, string msg, string title, string ok, string cancel)
    {
        if (isLasting) return;
        currType = msgType;
        onMessage = onMsg;
        uiObj?.Object.Destroy();
        uiObj = content is { } resc ? MakeUI<UIBase>(goMessage, resc) : null;
        UIUtil.SetText(txtMessage, msg);
        UIUtil.SetText(txtImageMsg, msg);
        UIUtil.SetActive(txtMessage, uiObj == null);
        UIUtil.SetActive(txtImageMsg, uiObj != null);
        btnOK.SetActive(msgType != MsgType.Cancel);
        btnCancel.SetActive(msgType is MsgType.Cancel or MsgType.OkCancel);
        UIUtil.SetText(btnOK.txtName, OrText(ok, TextId.OK));
        UIUtil.SetText(btnCancel.txtName, OrText(cancel, TextId.Cancel));
        frameUI.SetTitle(OrText(title, TextId.BoxNotice));
        frameUI.onClickClose = onClickClose;
    }

    // --- Close

    public override void Init() => onMessage = null;

    public override void SetActive(bool value)
    {
        isLasting &= value;
        base.SetActive(value);
    }

    public override bool Shuts()
    {
        OnCancel(true);
        return true;
    }

    public static void Close(bool playSound) => main?.OnCancel(playSound);

    [Authored]
    public void OnOk() => Close(MsgID.Ok, UIEffectSound.Ok);

    [Authored]
    public void OnCancel(bool playSound) => Close(MsgID.Cancel, playSound ? UIEffectSound.Cancel : null);

    // The callback may open the box again, so the box must be closed and the callback cleared before it is called.
    void Close(MsgID id, UIEffectSound? sound)
    {
        SetActive(false);
        var tell = onMessage;
        onMessage = null;
        tell?.Invoke(id);
        if (sound is { } type) AppSound.PlayUISound(type);
    }
}
