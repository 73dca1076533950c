namespace Ballclub;

/// <summary>One mail. What lies in it is known once it was opened.</summary>
public sealed class MailBase
{
    public long mailUID { get; }
    /// <summary>Its kind; none when the table lacks it.</summary>
    public MailData? mailData { get; }
    public int expireSec { get; }
    public ExpireTimer expireTimer;
    public List<PackageContentInfo> lstPackageContent { get; private set; } = [];
    public DateTime wroteDate { get; private set; }
    public bool isAttachItem { get; }
    /// <summary>It was received, or read where there is nothing to receive.</summary>
    public bool isCanRemove { get; private set; }
    /// <summary>The server keeps it for good.</summary>
    public bool isUnlimited { get; }
    /// <summary>Takes the place of the text that its kind has.</summary>
    public string customString { get; private set; } = "";

    public MailBase(long mailUID, int mailTID, bool isAttachItem, bool isCanRemove, bool isUnlimited, int remainSecond)
    {
        (this.mailUID, this.isAttachItem, this.isCanRemove, this.isUnlimited) = (mailUID, isAttachItem, isCanRemove, isUnlimited);
        mailData = MailBoxTBL.GetMailDataByID(mailTID);
        expireTimer.Active(expireSec = remainSecond);
    }

    public int contentCount => lstPackageContent.Count;
    public bool isCustomString => customString.Length > 0;

    /// <summary>It can be opened and received. A kind that is kept for good needs no time left.</summary>
    public bool isValid => mailData != null && (mailData.isUnlimited || !expireTimer.isExpire);

    public void SetPackageContents(List<PackageContentInfo> contents)
    {
        if (contents.Count > 0) lstPackageContent = contents;
    }

    /// <param name="date">Days since the end of 1899.</param>
    public void SetWroteDate(double date) => wroteDate = DateTime.FromOADate(date).ToLocalTime();
    public void SetCustomString(string text) => customString = text;
    public void SetCanRemove() => isCanRemove = true;
}
