using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Returns a page of the mailbox, the newest mails first. The page after the last one is empty.</summary>
[Serves(PROTOCOL_TYPE.R_MAIL_LIST, PlainAnswer = true)]
sealed class MailList : Request
{
    const int PageSize = 20;

    /// <summary>The remaining time of a mail that never expires. With 0, it would look expired.</summary>
    const int Long = int.MaxValue;

    int page;

    public override void Read(PacketRead body) => page = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        // Looking at the mailbox deletes expired mails, and updates the number on its mark.
        if (call.Db.Run("DELETE FROM mail WHERE account = ?1 AND until <= ?2", call.Account, call.Now.Date.ToOADate()) > 0) Post.Mark(call);
        var mails = call.Db.Rows("""
            SELECT id, kind, received, until, EXISTS (SELECT 1 FROM enclosure WHERE mail = id)
            FROM mail WHERE account = ?1 ORDER BY id DESC LIMIT ?2 OFFSET ?3
            """, r => new MailLine(r.GetInt64(0), r.GetInt32(1), IsReceived: r.GetBoolean(2), HasContents: r.GetBoolean(4), IsUnlimited: r.IsDBNull(3),
                r.IsDBNull(3) ? Long : AccountData.SecondsLeft(call, r, 3)),
            call.Account, PageSize, (Math.Max(page, 1) - 1L) * PageSize);
        new MailPage(page, mails).Write(call.Answer);
        return ResultCode.Success;
    }
}
