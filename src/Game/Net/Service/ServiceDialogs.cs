using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;
using Ballclub.Publishing;

namespace Ballclub.service;

/// <summary>A dialog of the publisher's services. It covers all screens of the game and is destroyed once it is answered.</summary>
public abstract class ServiceDialog : UIBase
{
    const int Depth = 5100;

    static Kept<ServiceDialog> last;

    protected static T? Open<T>() where T : ServiceDialog, new()
    {
        var dialog = MakeUI<T>(MainUI.GetRootParent(eUIRootType.Overlay, Depth), new UIResc("Service", typeof(T).Name));
        if (dialog != null) last = dialog;
        return dialog;
    }

    /// <summary>Passes the back key to an open dialog. Returns false if there is none.</summary>
    public static bool Back()
    {
        if (last.Value is not { } dialog) return false;
        dialog.OnBackKey();
        return true;
    }

    /// <summary>
    /// Closes all dialogs, for example at a fatal stop: they must not cover its notice, nor let the player pay for
    /// something.
    /// </summary>
    public static void Abandon()
    {
        foreach (var dialog in GameWorld.Current.FindAll<ServiceDialog>()) dialog.Close();
    }

    /// <summary>Does nothing by default: some dialogs need an answer.</summary>
    protected virtual void OnBackKey() { }

    /// <summary>Chooses the language. The texts of these dialogs belong to the services, so they aren't in the game's tables.</summary>
    protected static string Say(string korean, string english) => GameSetting.language == Registry.LanguageType.KOR ? korean : english;

    protected void Close() => Object.Destroy();
}

/// <summary>Asks for consent before the first sign-in.</summary>
[Authored("the dialog of the terms")]
public sealed class TermsDialogUI : ServiceDialog
{
    [Authored] Label text_Title = null!;
    [Authored] Label label_Text = null!;
    [Authored] Label label_Terms = null!;
    [Authored] Label label_Privacy = null!;
    [Authored] Label label_Night = null!;
    [Authored] Toggle toggle_Night = null!;
    [Authored] Label label_Decline = null!;
    [Authored] Label label_Agree = null!;

    Action<bool>? onAnswer;

    public static void Open(Action<bool> callback)
    {
        if (Open<TermsDialogUI>() is { } dialog) dialog.onAnswer = callback;
        else callback(false);
    }

    public override void Init()
    {
        UIUtil.SetText(text_Title, Say("이용약관 동의", "Terms of service"));
        UIUtil.SetText(label_Text, Say("Ballclub을 시작하려면 이용약관과 개인정보 처리방침에 동의해 주세요.", "To play Ballclub, please agree to the terms of service and the privacy notice."));
        UIUtil.SetText(label_Terms, Say("이용약관 보기", "Read the terms"));
        UIUtil.SetText(label_Privacy, Say("개인정보 처리방침 보기", "Read the privacy notice"));
        UIUtil.SetText(label_Night, Say("야간 알림 받기 (선택)", "Notifications at night (optional)"));
        UIUtil.SetText(label_Decline, Say("거부", "Decline"));
        UIUtil.SetText(label_Agree, Say("동의", "Agree"));
    }

    [Authored] public void OnTerms() => ServiceKit.getEnv.showTerms();
    [Authored] public void OnPrivacy() => ServiceKit.getEnv.showPrivacy();

    [Authored]
    public void OnAgree()
    {
        var state = PublisherSdk.PushState;
        ServiceKit.getEnv.PushSetting(state.Enabled, toggle_Night.IsOn, state.Advertising, static (_, _) => { });
        Answer(true);
    }

    [Authored] public void OnDecline() => Answer(false);

    void Answer(bool agreed)
    {
        Close();
        onAnswer?.Invoke(agreed);
    }
}

/// <summary>Shows the publisher's news.</summary>
[Authored("the dialog of the publisher's news")]
public sealed class NoticeDialogUI : ServiceDialog
{
    [Authored] Label text_Title = null!;
    [Authored] Label label_Text = null!;
    [Authored] Label label_Close = null!;

    Action? onClose;

    public static void Open(Notice notice, Action callback)
    {
        if (Open<NoticeDialogUI>() is not { } dialog) return;
        dialog.onClose = callback;
        dialog.Apply(notice);
    }

    /// <summary>Shows the address of a page that couldn't be opened in a browser, and copies it.</summary>
    public static void OpenAddress(string address)
    {
        Clipboard.Text = address;
        var text = Say("열 수 있는 브라우저가 없습니다. 주소를 복사했습니다.", "No browser opened. The page's address is copied for you:");
        Open(new Notice("", Say("웹 페이지", "Web page"), $"{text}\n\n{address}"), static () => { });
    }

    public void Apply(Notice notice)
    {
        UIUtil.SetText(text_Title, notice.Title);
        UIUtil.SetText(label_Text, notice.Text);
    }

    public override void Init() => UIUtil.SetText(label_Close, Say("닫기", "Close"));
    protected override void OnBackKey() => OnClose();

    [Authored]
    public void OnClose()
    {
        Close();
        onClose?.Invoke();
    }
}

/// <summary>
/// Lets the player confirm a purchase. It is only practice and costs no money, so it also has a button that simulates a
/// declined card.
/// </summary>
[Authored("the dialog of the store")]
public sealed class StoreDialogUI : ServiceDialog
{
    public enum Choice { Buy, Cancel, Decline }

    [Authored] Label text_Title = null!;
    [Authored] Label label_Product = null!;
    [Authored] Label label_Price = null!;
    [Authored] Label label_Note = null!;
    [Authored] Label label_Cancel = null!;
    [Authored] Label label_Decline = null!;
    [Authored] Label label_Buy = null!;

    Action<Choice>? onAnswer;

    public static void Open(ProductData product, string name, Action<Choice> callback)
    {
        if (Open<StoreDialogUI>() is not { } dialog)
        {
            callback(Choice.Cancel);
            return;
        }
        dialog.onAnswer = callback;
        dialog.Apply(product, name);
    }

    public void Apply(ProductData product, string name)
    {
        UIUtil.SetText(label_Product, name);
        UIUtil.SetText(label_Price, product.price_with_currency);
    }

    public override void Init()
    {
        UIUtil.SetText(text_Title, Say("상점 결제", "Store"));
        UIUtil.SetText(label_Note, Say("연습용 상점입니다. 실제로 결제되지 않습니다.", "A store for practice: no real money is charged."));
        UIUtil.SetText(label_Cancel, Say("취소", "Cancel"));
        UIUtil.SetText(label_Decline, Say("결제 실패", "Card declined"));
        UIUtil.SetText(label_Buy, Say("구매", "Buy"));
    }

    protected override void OnBackKey() => OnCancel();

    [Authored] public void OnBuy() => Answer(Choice.Buy);
    [Authored] public void OnCancel() => Answer(Choice.Cancel);
    [Authored] public void OnFail() => Answer(Choice.Decline);

    void Answer(Choice choice)
    {
        Close();
        onAnswer?.Invoke(choice);
    }
}
