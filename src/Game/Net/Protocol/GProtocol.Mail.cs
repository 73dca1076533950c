/*
 * Sends the mailbox requests and applies the answers to mailMgr, which keeps the mails between
 * calls. The view, receive and remove handlers check the result first and leave the body unread
 * after a refusal, while the list handler goes straight to its page. Opening and collecting both
 * build their display lines with Merge, and collecting also pays out through it.
 */
using Ballclub.Items;

namespace Ballclub.Net;

// The mailbox.
public static partial class GProtocol
{
    public static Result OnSend_R_MAIL_LIST(int nPageNo) => Request(PROTOCOL_TYPE.R_MAIL_LIST, message => message.Serialize(nPageNo));

    /// <param name="addCount">The number of mails on the page.</param>
    public static Result OnRecv_A_MAIL_LIST(PacketRead reader, out int addCount, out int pageNo)
    {
        EndRequest(reader);
        var page = MailPage.Read(reader);
        (pageNo, addCount) = (page.Number, page.Mails.Count);
        // Nothing is cleared first, so AddMailBase decides what becomes of a mail that mailMgr
        // already knows.
        foreach (var mail in page.Mails) mailMgr.AddMailBase(mail.Mail, mail.Kind, mail.HasContents, mail.IsReceived, mail.IsUnlimited, mail.SecondsLeft);
        return Result.OK;
    }

    public static Result OnSend_R_MAIL_VIEW(long mailUID) => Request(PROTOCOL_TYPE.R_MAIL_VIEW, message => message.Serialize(mailUID));

    /// <param name="mailBase">Null if the mail is no longer in the list.</param>
    public static Result OnRecv_A_MAIL_VIEW(PacketRead reader, out MailBase? mailBase)
    {
        // Set before the first return, so a refused request also yields null.
        mailBase = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var opened = MailOpened.Read(reader);
        mailBase = mailMgr.GetMailBase(opened.Mail);
        // No callback is passed, as opening a mail must not pay it out. Lines match by ID and
        // kind, so card 5 and item 5 stay apart.
        var contents = Merge(opened.Contents, static (list, kind, id) => list.Find(line => line.contentID == id && line.type == kind));
        mailBase?.SetPackageContents(contents);
        mailBase?.SetCustomString(opened.Words);
        mailBase?.SetWroteDate(opened.Sent);
        return result;
    }

    public static Result OnSend_R_MAIL_RECV(List<long> isList) => Request(PROTOCOL_TYPE.R_MAIL_RECV, message =>
    {
        // The count travels as one byte, so the caller may pass 255 mails at most.
        message.Serialize((byte)isList.Count);
        foreach (long mail in isList) message.Serialize(mail);
    });

    /// <param name="lstPackage">Everything that the mails contained. It has already been added to the account.</param>
    public static Result OnRecv_A_MAIL_RECV(PacketRead reader, out List<PackageContentInfo> lstPackage)
    {
        lstPackage = [];
        var result = Answer(reader);
        if (!result.isOK) return result;
        var received = MailsReceived.Read(reader);
        // Mails that have left the local list are skipped, but their contents are still paid out
        // below.
        foreach (long mail in received.Mails) mailMgr.GetMailBase(mail)?.SetCanRemove();
        // The callback books each raw entry with its own kind and count, independent of how the
        // display lines are combined.
        lstPackage = Merge(received.Contents, static (list, _, id) => list.Find(line => line.contentID == id), static (kind, id, count) =>
        {
            if (kind == PackageContentType.PlayerCard) cardMgr.AddCard(id, count);
            else ReceiveItem(id, count);
        });
        return result;
    }

    public static Result OnSend_R_MAIL_REMOVE() => Request(PROTOCOL_TYPE.R_MAIL_REMOVE);

    public static Result OnRecv_A_MAIL_REMOVE(PacketRead reader)
    {
        var result = Answer(reader);
        // After a refusal the local list stays as it was.
        if (result.isOK) mailMgr.ResetMailBaseList();
        return result;
    }

    /// <summary>
    /// Leaves out entries without an ID or a count. If <paramref name="same"/> finds an equal entry, the two are added
    /// up.
    /// </summary>
    static List<PackageContentInfo> Merge(List<ItemGain> contents, Func<List<PackageContentInfo>, PackageContentType, int, PackageContentInfo?> same, Action<PackageContentType, int, int>? each = null)
    {
        var list = new List<PackageContentInfo>();
        foreach (var (type, id, count) in contents)
        {
            // Any type other than Player is treated as an item.
            var kind = type == UseItemResult.Type.Player ? PackageContentType.PlayerCard : PackageContentType.Item;
            // Comes before the callback, so that an entry with ID 0 or count 0 is neither shown
            // nor paid out.
            if (id < 1 || count < 1) continue;
            // Runs before the entries are combined: item 7 with counts 2 and 3 gives two calls,
            // but one line with 5.
            each?.Invoke(kind, id, count);
            if (same(list, kind, id) is { } line) line.AddCount(count);
            else list.Add(new PackageContentInfo(kind, id, count));
        }
        return list;
    }
}
