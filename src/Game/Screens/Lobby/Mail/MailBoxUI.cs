/*
 * Shows the mailbox and keeps its list and buttons in step with what the server answers. OpenBox
 * empties the old list and requests a page; the handlers registered in Init then redraw from
 * MailManager.Inst.lstBase. Opening a mail passes it on to MailDetailBoxUI, while receiving or
 * deleting mails starts over at page 1 through OpenBox. The handlers stay registered until Clear.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The mailbox. Each action sends a request, and the answer updates the list.</summary>
[Authored("the mailbox")]
public sealed class MailBoxUI : BoxUI
{
    [Authored] MailBoxListUI uiMailBoxList = null!;
    [Authored] Label? label_Notice = null;
    [Authored("there is no mail")] SceneObject? noMail = null;
    [Authored] Label? label_NoMail = null;
    [Authored] Label? label_RemoveReadPost = null;
    [Authored] Label? label_BundleReceive = null;
    [Authored] Button? button_RemoveReadPost = null;
    [Authored] Button? button_BundleReceive = null;

    readonly PacketRegister packetEvent = new();

    /// <summary>The last page that was requested.</summary>
    int currPage;

    public static MailBoxUI? OpenBox(int pageNo)
    {
        var box = MainUI.ActiveUI<MailBoxUI>(eUIRootType.Overlay, UI.MailBoxUI, new UIResc("MailBoxUI", "MailBoxUI"), 930);
        if (box == null) return null;
        MailManager.Inst.ResetMailBaseList();
        box.ResetUIState();
        // The list was just emptied, but that doesn't mean there is no mail. The hint stays hidden
        // until UpdateButtons runs on the answer.
        UIUtil.SetActive(box.noMail, false);
        // The page is stored before the answer can arrive, because OnList reads it to choose
        // between Apply and Refresh.
        GProtocol.OnSend_R_MAIL_LIST(box.currPage = pageNo);
        return box;
    }

    public override void Init()
    {
        packetEvent.Register(PROTOCOL_TYPE.A_MAIL_LIST, UI.MailBoxUI, OnList);
        packetEvent.Register<MailBase>(PROTOCOL_TYPE.A_MAIL_VIEW, UI.MailBoxUI, OnView);
        packetEvent.Register<List<PackageContentInfo>>(PROTOCOL_TYPE.A_MAIL_RECV, UI.MailBoxUI, OnReceived);
        packetEvent.Register(PROTOCOL_TYPE.A_MAIL_REMOVE, UI.MailBoxUI, OnRemoved);
        UIUtil.SetText(label_Notice, TextId.MailIsDeletedWhenItsTime);
        UIUtil.SetText(label_NoMail, TextId.YouHaveNoMail);
        UIUtil.SetText(label_RemoveReadPost, TextId.DeleteReadMail);
        UIUtil.SetText(label_BundleReceive, TextId.ReceiveUpToFive);
        uiMailBoxList.Init();
        uiMailBoxList.onExpireMail = UpdateButtons;
        uiMailBoxList.onCallNextPage = CallNextPage;
    }

    public override void Clear() => packetEvent.Clear();

    // --- Answers

    void OnList()
    {
        // The answer brings no page number to this handler, so the last requested page decides.
        // Page 1 fills the list anew; page 2 and later ones refresh it.
        if (currPage == 1) Apply();
        else Refresh();
        UpdateButtons();
    }

    void OnView(MailBase? mail)
    {
        // The box opens before the mail is marked below, because it copies isCanRemove when it
        // opens. With the order reversed, a new mail without contents would count as received
        // there, and its OK button would close the box without reloading this list.
        if (mail != null) MailDetailBoxUI.Open(mail);
        // The server marks a mail without contents as read when it is opened, and would refuse a request to receive it.
        if (mail is { isAttachItem: false }) mail.SetCanRemove();
        Refresh();
        UpdateButtons();
    }

    void OnReceived(List<PackageContentInfo>? contents)
    {
        var box = ItemReceiveBoxUI.Open(contents ?? [], ItemReceiveType.Mail, isReceived: false);
        // hasLeft is read before OpenBox(1) empties the list.
        if (uiMailBoxList.hasLeft) box?.SetNoticeLabel(Manage.Utility.GetString(TextId.MailThatFoundNoRoom));
        OpenBox(1);
    }

    void OnRemoved()
    {
        MessageUI.Active(TextId.TheReadMailWasDeleted, MessageUI.Type.Check, 2);
        OpenBox(1);
    }

    public void Apply() => uiMailBoxList.Apply(MailManager.Inst.lstBase);
    void Refresh() => uiMailBoxList.Refresh(MailManager.Inst.lstBase);

    void ResetUIState()
    {
        uiMailBoxList.Apply([]);
        UIUtil.SetButtonEnabled(button_RemoveReadPost, false);
        UIUtil.SetButtonEnabled(button_BundleReceive, false);
    }

    /// <summary>
    /// The page is raised first, so after page 1 this requests page 2, and OnList sees 2 when the
    /// answer comes.
    /// </summary>
    void CallNextPage() => GProtocol.OnSend_R_MAIL_LIST(++currPage);

    public void UpdateButtons()
    {
        // With one read and two unread mails both buttons are enabled. With no mails both are
        // disabled, as Exists is false for an empty list, and the hint appears.
        var mails = uiMailBoxList.lstBase;
        UIUtil.SetActive(noMail, mails.Count == 0);
        UIUtil.SetButtonEnabled(button_RemoveReadPost, mails.Exists(static mail => mail.isCanRemove));
        UIUtil.SetButtonEnabled(button_BundleReceive, mails.Exists(static mail => !mail.isCanRemove));
    }

    // --- Buttons

    [Authored]
    public void OnClickRemoveReadMails()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        GProtocol.OnSend_R_MAIL_REMOVE();
    }

    [Authored]
    public void OnClickBundleReceive()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // The list sends the request itself, as it knows which mails it holds.
        uiMailBoxList.BundleReceive();
    }
}
