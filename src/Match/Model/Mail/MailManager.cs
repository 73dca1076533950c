namespace Ballclub;

/// <summary>The mails that have been loaded, page by page, since the mailbox was opened.</summary>
public sealed partial class MailManager : Singleton<MailManager>
{
    MailManager() { }

    public List<MailBase> lstBase { get; } = [];
    public int count => lstBase.Count;

    public void Initialize() => ResetMailBaseList();
    public void Destroy() => ResetMailBaseList();
    public void ResetMailBaseList() => lstBase.Clear();

    /// <summary>A mail may move to the next page while the pages are loaded. It is added only once.</summary>
    public MailBase? AddMailBase(long mailUID, int mailTID, bool isAttachItem, bool isCanRemove, bool isUnlimited, int remainSecond)
    {
        if (mailUID < 0) return null;
        var mail = new MailBase(mailUID, mailTID, isAttachItem, isCanRemove, isUnlimited, remainSecond);
        if (GetMailBase(mailUID) == null) lstBase.Add(mail);
        return mail;
    }

    public MailBase? GetMailBase(long mailUID) => lstBase.Find(mail => mail.mailUID == mailUID);
}
