/*
 * Draws one row of the mailbox and keeps its remaining time current. Apply stores the mail and
 * sets the title, icons and colours by whether it was received. A routine that runs while the row
 * is enabled then calls SetRemainTime once a second, which reports an expired mail through
 * onExpireMail. A click requests the mail from the server, and MailBoxUI.OnView opens it when the
 * answer arrives.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>A mail in the list, with the time until it expires.</summary>
[Authored("a mail in the list")]
public sealed class MailListItemUI : UIBase
{
    const int ellipsisLength = 30;
    const int Unlimited = ColourId.Sky, Hurry = ColourId.Warning, Plain = ColourId.Plain, Faint = ColourId.Quiet;
    /// <summary>
    /// States for UpdateState on the item icon.
    /// </summary>
    const int New = 0, Received = 2;

    [Authored] Button? button_SetState = null;
    [Authored] Label? label_mailTitle = null;
    [Authored] Label? label_RemainTime = null;
    [Authored] Label? label_OpenButton = null;
    [Authored("something lies in it")] UISpriteAtlas? spriteAtlas_ItemIcon = null;
    [Authored] UISpriteAtlas? spriteAtlas_NoticeTag = null;
    [Authored] UISpriteAtlas? spriteAtlas_TagIcon = null;
    [Authored("colour of the icon on its tag while the mail is new")] Colour newInk = Colour.White;
    [Authored] UISpriteAtlas? spriteAtlas_OpenPost = null;
    [Authored("once it was received")] UISpriteAtlas? spriteAtlas_OpenPostGray = null;

    MailBase? mBase;

    public Action? onExpireMail { get; set; }

    // Hiding the row stops this routine, so it is started again here.
    protected override void OnEnabled() => this.Run(CountDown(), nameof(CountDown));

    IEnumerator<Wait> CountDown()
    {
        while (true)
        {
            // The wait comes first, as Apply has already shown the time.
            yield return Wait.Seconds(1);
            SetRemainTime();
        }
    }

    public void Apply(MailBase? mail)
    {
        // The mail is stored even if its table row is missing. The title and icons then keep their
        // old look, but the countdown and the click use the new mail.
        mBase = mail;
        if (mail?.mailData is not { } kind) return;
        bool isReceived = mail.isCanRemove;
        UIUtil.SetText(label_mailTitle, Manage.Utility.GetEllipsisString(kind.mailTitle, ellipsisLength));
        UIUtil.SetText(label_OpenButton, TextId.OK);
        UIUtil.SetSpriteImage(spriteAtlas_NoticeTag, isReceived ? kind.offBG : kind.onBG);
        UIUtil.SetSpriteImage(spriteAtlas_TagIcon, isReceived ? kind.offIcon : kind.onIcon);
        UIUtil.SetColor(spriteAtlas_TagIcon, isReceived ? ColorRegister.GetColor(Faint) : newInk);
        UIUtil.SetActive(spriteAtlas_ItemIcon, mail.isAttachItem);
        spriteAtlas_ItemIcon?.UpdateState(isReceived ? Received : New, applyChild: false);
        UIUtil.SetButtonEnabled(button_SetState, !isReceived);
        UIUtil.SetActive(spriteAtlas_OpenPost, !isReceived);
        UIUtil.SetActive(spriteAtlas_OpenPostGray, isReceived);
        if (mail.isUnlimited)
        {
            UIUtil.SetText(label_RemainTime, TextId.MailNoTimeLimit);
            UIUtil.SetColor(label_RemainTime, Unlimited);
        }
        else SetRemainTime();
    }

    void SetRemainTime()
    {
        // An empty row has no time to show, and an unlimited mail keeps the text that Apply gave
        // it.
        if (mBase is not { isUnlimited: false } mail) return;
        if (!mail.isValid)
        {
            // This repeats every second while the row holds an expired mail, and can also happen
            // inside Apply while the list is being filled. The callback must cope with both.
            onExpireMail?.Invoke();
            return;
        }
        UIUtil.SetText(label_RemainTime, Manage.Utility.ToExpireTimerString(mail.expireTimer));
        // The limit itself still counts as plain: with a limit of 3600, a mail with 3600 seconds
        // left is plain and one with 3599 is in the warning colour.
        UIUtil.SetColor(label_RemainTime, mail.expireTimer.totalSeconds < GameCommonTBL.GetData(GameCommonType.MailBox_RedPoint_Time) ? Hurry : Plain);
    }

    /// <summary>Opens the mail, even if its contents have already been received.</summary>
    [Authored]
    public void OnClickOpenMail()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // Validity is checked at the click, as the mail may have expired since the last tick. A
        // row without a mail gives the same message.
        if (mBase is { isValid: true } mail) GProtocol.OnSend_R_MAIL_VIEW(mail.mailUID);
        else ToastUI.Active(TextId.ThisMailHasExpired);
    }
}
