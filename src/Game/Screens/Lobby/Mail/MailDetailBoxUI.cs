/*
 * Shows one mail with its text, its contents and the time it is still kept, and lets the player
 * receive it. Open brings up the box and hands the mail to Apply, which fills it and starts
 * CountDown for a mail with a time limit. The OK button sends the request to receive and closes
 * the box at once; the answer is handled by MailBoxUI. CountDown also closes the box when the mail
 * expires.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>An opened mail, with its text and contents.</summary>
[Authored("an opened mail")]
public sealed class MailDetailBoxUI : BoxUI
{
    const int ellipsisLength = 25;

    [Authored] BoxFrameUI? frameUI = null;
    [Authored] Label? label_SendDate = null;
    [Authored("how long it is kept")] Label? label_StorageTime = null;
    [Authored] Label? label_MailDesc = null;
    [Authored] Label? label_OKBtn = null;
    [Authored("where its contents go")] SceneObject goRoot = null!;
    [Authored] ScrollView? scrollRect = null;
    [Authored] LayoutGroup? layout_Content = null;

    GameObjectPool? goPool;
    MailBase? mBase;

    /// <summary>True if the contents had already been received when the mail was opened.</summary>
    bool isReceived;

    public static MailDetailBoxUI? Open(MailBase mail)
    {
        var box = MainUI.ActiveUI<MailDetailBoxUI>(eUIRootType.Overlay, UI.MailDetailBoxUI, new UIResc("MailBoxUI", "MailDetailBoxUI"), 940);
        box?.Apply(mail);
        return box;
    }

    public static void Close() => MainUI.GetUI<MailDetailBoxUI>(UI.MailDetailBoxUI)?.OnClose();

    public override void Init()
    {
        // The pool is made once and kept, so a second Init doesn't build another.
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("MailBoxUI", "MailContentUI").GetObject(), 5, 2);
        UIUtil.SetText(label_OKBtn, TextId.ReceiveOK);
    }

    public void Apply(MailBase mail)
    {
        (mBase, isReceived) = (mail, mail.isCanRemove);
        // The same box can show one mail after another, so the contents of the previous one go
        // back to the pool first.
        goPool?.Remove(goRoot);
        foreach (var content in mail.lstPackageContent) goPool?.AddChild<MailContentUI>(goRoot)?.Apply(content, isReceived);
        MailContentUI.SetCells(goRoot, mail.lstPackageContent);
        // This reads mBase, so it must come after the assignment at the top.
        SetDescBoxSize(mail.lstPackageContent.Exists(static content => content.isCard));
        frameUI?.SetTitle(Manage.Utility.GetEllipsisString(mail.mailData?.mailTitle ?? "", ellipsisLength));
        var sent = mail.wroteDate;
        UIUtil.SetText(label_SendDate, TextId.DateAndTime, sent.Year, sent.Month, sent.Day, sent.Hour, sent.Minute);
        UIUtil.SetText(label_MailDesc, mail.isCustomString ? mail.customString : mail.mailData?.mailDesc);
        scrollRect?.SetNormalizedPosition(1, 1);
        if (mail.isUnlimited) UIUtil.SetText(label_StorageTime, TextId.KeptN, Manage.Utility.GetString(TextId.MailNoTimeLimit));
        else this.Run(CountDown(), nameof(CountDown));
    }

    /// <summary>
    /// Sets the size of the text's area, in which a short text is centred. It depends on how much room the contents need.
    /// </summary>
    void SetDescBoxSize(bool hasCard)
    {
        bool hasContents = mBase!.isAttachItem;
        UIUtil.SetActive(goRoot, hasContents);
        // The text gets a height of at least 280 without contents, 140 above items and 109 above
        // cards, whose cells are taller (172 instead of 108, see MailContentUI.SetCells).
        if (label_MailDesc != null) label_MailDesc.Object.MakeRect().Least = new(0, !hasContents ? 280 : hasCard ? 109 : 140);
        if (layout_Content != null) layout_Content.Padding = hasCard ? new(10, 0, 25, 0) : default;
    }

    IEnumerator<Wait> CountDown()
    {
        // The mail is read anew in each round, so the routine follows mBase. A mail that has
        // already expired fails the first check, and the box closes.
        while (mBase is { isUnlimited: false, isValid: true } mail)
        {
            UIUtil.SetText(label_StorageTime, TextId.KeptN, Manage.Utility.ToExpireTimerString_Remain(mail.expireTimer));
            yield return Wait.Seconds(1);
        }
        OnClose();
    }

    [Authored]
    public void OnClickOK()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // isReceived is the state from when the box was opened. For a mail that was already
        // received, OK only closes the box.
        if (mBase is { } mail && !isReceived)
        {
            // There is nothing to receive, so the list is only loaded again from page 1.
            if (!mail.isAttachItem) MailBoxUI.OpenBox(1);
            else if (mail.isValid) GProtocol.OnSend_R_MAIL_RECV([mail.mailUID]);
            else ToastUI.Active(TextId.ThisMailHasExpired);
        }
        OnClose();
    }

    public override void OnClose()
    {
        // Every way of closing that comes through here ends the countdown, so it can't close the
        // box again later.
        this.Stop(nameof(CountDown));
        base.OnClose();
    }
}
