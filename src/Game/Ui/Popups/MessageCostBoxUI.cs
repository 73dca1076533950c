using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>The currency that a cost box asks for, and its answer.</summary>
public enum MsgCostType { Gold, Cash, OK }

/// <summary>
/// Asks the player to confirm a price. The box shows by the colour of the amount whether he has enough money, but the
/// caller has to check it.
/// </summary>
[Authored("a question with a price")]
public sealed class MessageCostBoxUI : BoxUI
{
    const int Enough = ColourId.Usual, Short = ColourId.Warning;

    public sealed class ButtonItem
    {
        [Authored] public Button button = null!;
        [Authored("the amount")] public Label txtName = null!;
        [Authored("what stands below the amount")] public Label? textDesc = null;
    }

    static Kept<MessageCostBoxUI> instance;

    [Authored] BoxFrameRC frameUI = null!;
    [Authored] ButtonItem btnOK = null!;
    [Authored] ButtonItem btnGold = null!;
    [Authored] ButtonItem btnCash = null!;
    [Authored] Label txtMessage = null!;
    [Authored("the close button of the frame")] readonly Signal onClickClose = new();

    Action<MsgCostType>? onMessage;

    public static MessageCostBoxUI? main
    {
        get => instance.Value;
        set => instance = value;
    }

    public MsgCostType currType { get; private set; }

    /// <summary>Opens the box with texts given by number. A number below 1 means no text.</summary>
    public static MessageCostBoxUI? Open(MsgCostType msgType, Action<MsgCostType>? onMsg, int msgNo, int gold, int cash, int title = 0, int desc = 0)
    {
        main?.Apply(msgType, onMsg, Text(msgNo), gold, cash, Text(title), Text(desc));
        return main;

        static string Text(int id) => id < 1 ? "" : Manage.Utility.GetString(id);
    }

    public static MessageCostBoxUI? Open(MsgCostType msgType, int msgNo, int gold, int cash, int title = 0, int desc = 0) =>
        Open(msgType, null, msgNo, gold, cash, title, desc);

    public static MessageCostBoxUI? Open(MsgCostType msgType, string msg, int gold, int cash, string? title = null, string? desc = null)
    {
        main?.Apply(msgType, null, msg, gold, cash, string.IsNullOrEmpty(title) ? "MessageTitle" : title, desc ?? "");
        return main;
    }

    void Apply(MsgCostType msgType, Action<MsgCostType>? onMsg, string msg, int gold, int cash, string title, string desc)
    {
        SetActive(true);
        (currType, onMessage) = (msgType, onMsg);
        UIUtil.SetText(txtMessage, msg);
        frameUI.SetTitle(title.Length > 0 ? title : Manage.Utility.GetString(TextId.BoxNotice));
        frameUI.onClickClose = onClickClose;
        if (msgType == MsgCostType.Gold) SetPrice(btnGold, MoneyType.Gold, gold, desc);
        else if (msgType == MsgCostType.Cash) SetPrice(btnCash, MoneyType.Cash, cash, desc);
        else UIUtil.SetText(btnOK.txtName, TextId.OK);
        UIUtil.SetActive(btnOK.button, msgType == MsgCostType.OK);
        UIUtil.SetActive(btnGold.button, msgType == MsgCostType.Gold);
        UIUtil.SetActive(btnCash.button, msgType == MsgCostType.Cash);
    }

    static void SetPrice(ButtonItem button, MoneyType type, int amount, string desc)
    {
        UIUtil.SetText(button.txtName, NumberTexts.Of(amount));
        UIUtil.SetColor(button.txtName, Manage.Utility.CheckUserMoney(type, amount) ? Enough : Short);
        UIUtil.SetText(button.textDesc, desc);
        UIUtil.SetActive(button.textDesc, desc.Length > 0);
    }

    // --- Answers

    [Authored] public void OnUseGold() => Answer(MsgCostType.Gold);
    [Authored] public void OnUseCash() => Answer(MsgCostType.Cash);
    [Authored] public void OnClickOK() => Answer(MsgCostType.OK);

    // The callback may open the box again, so the box must be closed and the callback cleared before it is called.
    void Answer(MsgCostType answer)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        SetActive(false);
        var tell = onMessage;
        onMessage = null;
        tell?.Invoke(answer);
    }

    protected override UIEffectSound? closeSound => UIEffectSound.Cancel;
}
