namespace Ballclub;

/// <summary>A mail. Its contents are known when it has been opened.</summary>
public sealed class MailBase
{
    public long mailUID { get; }
    /// <summary>The row for this kind of mail. Null if the table has none.</summary>
    public MailData? mailData { get; }
    public int expireSec { get; }
    public ExpireTimer expireTimer;
    public List<PackageContentInfo> lstPackageContent { get; private set; } = [];
    public DateTime wroteDate { get; private set; }
    public bool isAttachItem { get; }
    /// <summary>True if its contents have been taken, or if it has none and was read.</summary>
    public bool isCanRemove { get; private set; }
    /// <summary>True if the server never deletes it.</summary>
    public bool isUnlimited { get; }
    /// <summary>Replaces the usual text of this kind of mail.</summary>
    public string customString { get; private set; } = "";

    public MailBase(long mailUID, int mailTID, bool isAttachItem, bool isCanRemove, bool isUnlimited, int remainSecond)
    {
        (this.mailUID, this.isAttachItem, this.isCanRemove, this.isUnlimited) = (mailUID, isAttachItem, isCanRemove, isUnlimited);
        mailData = MailBoxTBL.GetMailDataByID(mailTID);
        expireTimer.Active(expireSec = remainSecond);
    }

    public int contentCount => lstPackageContent.Count;
    public bool isCustomString => customString.Length > 0;

    /// <summary>True if it can be opened and its contents can be taken. Kinds without a time limit need no time left.</summary>
    public bool isValid => mailData != null && (mailData.isUnlimited || !expireTimer.isExpire);

    public void SetPackageContents(List<PackageContentInfo> contents)
    {
        if (contents.Count > 0) lstPackageContent = contents;
    }

    /// <param name="date">Days since 30 December 1899</param>
    public void SetWroteDate(double date) => wroteDate = DateTime.FromOADate(date).ToLocalTime();
    public void SetCustomString(string text) => customString = text;
    public void SetCanRemove() => isCanRemove = true;
}
