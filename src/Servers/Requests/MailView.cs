/*
 * Looks up one unexpired mail of the account and answers with its text and contents, closing it on
 * the way if it holds nothing.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Opens a mail. If it has no contents, it then counts as received.</summary>
[Serves(PROTOCOL_TYPE.R_MAIL_VIEW)]
sealed class MailView : Request
{
    long mail;

    public override void Read(PacketRead body) => mail = body.ReadInt64();

    public override ResultCode Run(Call call)
    {
        var found = call.Db.Rows("SELECT sent, words FROM mail WHERE id = ?3 AND account = ?1 AND (until IS NULL OR until > ?2)",
            static r => (r.GetDouble(0), r.GetString(1)), call.Account, call.Now.Date.ToOADate(), mail);
        // No row means that the id is unknown, belongs to another account or has expired, and the
        // answer is the same for all three.
        if (found is not [var (sent, words)]) return ResultCode.TooLate;
        var contents = Post.Contents(call, mail);
        if (contents.Count == 0) Post.Close(call, mail);
        new MailOpened(mail, sent, words, contents).Write(call.Answer);
        return ResultCode.Success;
    }
}
