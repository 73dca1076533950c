using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>The list of mails. When the last one becomes visible, it requests the next page.</summary>
[Authored("the list of mails")]
public sealed class MailBoxListUI : UIBase
{
    [Authored] UnitScrollRectUI uiScrollRect = null!;

    /// <summary>True if the next page was requested and hasn't arrived, or if there is none.</summary>
    bool isWaitRefresh;

    /// <summary>The mails whose contents the player wanted to receive together.</summary>
    List<long> asked = [];

    /// <summary>True if some of them are still there. The server skips mails whose contents have no room in the account.</summary>
    public bool hasLeft => asked.Exists(static mail => MailManager.Inst.GetMailBase(mail) is { isCanRemove: false, isValid: true });

    /// <summary>The mails in the list. Expired ones are removed.</summary>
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
        // Rows that are filled now became visible without scrolling, so they mustn't request the next page.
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

    /// <summary>The first mails whose contents can be received. The server accepts only a few at a time.</summary>
    public static List<long> NextToReceive(List<MailBase> mails) =>
        [.. mails.Where(static mail => !mail.isCanRemove && mail.isValid).Take(MailsReceived.Most).Select(static mail => mail.mailUID)];

    public void BundleReceive()
    {
        asked = NextToReceive(lstBase);
        if (asked.Count > 0) GProtocol.OnSend_R_MAIL_RECV(asked);
    }
}
