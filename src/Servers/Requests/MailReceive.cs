using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>
/// Receives one mail or a few. Those that can't be received stay behind, so that one card without room doesn't hold back
/// the others; only when none is left the request is refused.
/// </summary>
[Serves(PROTOCOL_TYPE.R_MAIL_RECV)]
sealed class MailReceive : Request
{
    const int Most = 5;

    readonly List<long> mails = [];

    public override void Read(PacketRead body)
    {
        for (int n = body.ReadByte(); n > 0; n--) mails.Add(body.ReadInt64());
    }

    public override ResultCode Run(Call call)
    {
        if (mails.Count is 0 or > Most) return ResultCode.NotValid;
        var reason = ResultCode.Success;
        var contents = new List<Post.Enclosure>();
        mails.RemoveAll(mail =>
        {
            var code = Post.Receive(call, mail, contents);
            if (code != ResultCode.Success) reason = code;
            return code != ResultCode.Success;
        });
        if (mails.Count == 0) return reason;
        call.Answer.Serialize((byte)mails.Count);
        foreach (long mail in mails) call.Answer.Serialize(mail);
        Post.Write(call.Answer, contents);
        return ResultCode.Success;
    }
}
