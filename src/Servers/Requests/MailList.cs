using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>A page of the mailbox, newest first. The one after the last is empty.</summary>
[Serves(PROTOCOL_TYPE.R_MAIL_LIST, PlainAnswer = true)]
sealed class MailList : Request
{
    const int PageSize = 20;

    /// <summary>Mail that is kept for good has a time, too: it mustn't look as if it was over.</summary>
    const int Long = int.MaxValue;

    int page;

    public override void Read(PacketRead body) => page = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        // Whoever looks into his mailbox clears it of what has expired.
        call.Db.Run("DELETE FROM mail WHERE account = ?1 AND until <= ?2", call.Account, call.Now.Date.ToOADate());
        call.Answer.Serialize(page);
        call.Answer.Serialize(0);
        var mails = call.Db.Rows("""
            SELECT id, kind, received, until, EXISTS (SELECT 1 FROM enclosure WHERE mail = id)
            FROM mail WHERE account = ?1 ORDER BY id DESC LIMIT ?2 OFFSET ?3
            """, r => (Id: r.GetInt64(0), Kind: r.GetInt32(1), IsReceived: r.GetBoolean(2), Left: r.IsDBNull(3) ? Long : AccountData.SecondsLeft(call, r, 3), HasContents: r.GetBoolean(4)),
            call.Account, PageSize, (Math.Max(page, 1) - 1L) * PageSize);
        call.Answer.Serialize((byte)mails.Count);
        foreach (var (id, kind, isReceived, left, hasContents) in mails)
        {
            call.Answer.Serialize(id);
            call.Answer.Serialize(kind);
            call.Answer.Serialize((byte)(isReceived ? 1 : 0));
            call.Answer.Serialize((byte)(hasContents ? 1 : 0));
            call.Answer.Serialize((byte)(left == Long ? 1 : 0));
            call.Answer.Serialize(left);
        }
        return ResultCode.Success;
    }
}
