using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>The list of mails. As its last one comes into sight it asks for the next page.</summary>
[Authored("the list of mails")]
public sealed class MailBoxListUI : UIBase
{
    [Authored] UnitScrollRectUI uiScrollRect = null!;

    /// <summary>The next page was asked for and hasn't come, or there is none.</summary>
    bool isWaitRefresh;

    /// <summary>Those that were to be received together.</summary>
    List<long> asked = [];

    /// <summary>Some of them have stayed: the servers pass over what finds no room.</summary>
    public bool hasLeft => asked.Exists(static mail => MailManager.Inst.GetMailBase(mail) is { isCanRemove: false, isValid: true });

    /// <summary>The mails on show: those whose time is over leave.</summary>
    public List<MailBase> lstBase { get; private set; } = [];
    public Action? onCallNextPage { get; set; }
    public Action? onExpireMail { get; set; }

    public override void Init() => uiScrollRect.Init();

    public void Apply(List<MailBase> mails)
    {
        asked = [];
        Show(mails, stay: false);
    }

    public void Refresh(List<MailBase> mails) => Show(mails, stay: true);

    void Show(List<MailBase> mails, bool stay)
    {
        lstBase = mails.FindAll(static mail => mail.isValid);
        // Rows that are filled now were not scrolled to: a short list has no next page.
        isWaitRefresh = true;
        uiScrollRect.Show<MailListItemUI>(lstBase.Count, UpdateItems, stay);
        isWaitRefresh = false;
    }

    void UpdateItems(MailListItemUI item, int index)
    {
        if (index + 1 == lstBase.Count && !isWaitRefresh)
        {
            isWaitRefresh = true;
            onCallNextPage?.Invoke();
        }
        item.onExpireMail ??= OnExpire;
        item.Apply(lstBase[index]);
    }

    void OnExpire()
    {
        bool isWaiting = isWaitRefresh;
        Refresh(lstBase);
        isWaitRefresh = isWaiting;
        onExpireMail?.Invoke();
    }

    /// <summary>The first few of those that can be received; the server takes no more at a time.</summary>
    public static List<long> NextToReceive(List<MailBase> mails) =>
        [.. mails.Where(static mail => !mail.isCanRemove && mail.isValid).Take(MailsReceived.Most).Select(static mail => mail.mailUID)];

    public void BundleReceive()
    {
        asked = NextToReceive(lstBase);
        if (asked.Count > 0) GProtocol.OnSend_R_MAIL_RECV(asked);
    }
}
