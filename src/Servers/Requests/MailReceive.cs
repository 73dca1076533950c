using Ballclub.Items;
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
    List<long> mails = [];

    public override void Read(PacketRead body) => mails = body.ReadList(static mail => mail.ReadInt64());

    public override ResultCode Run(Call call)
    {
        if (mails.Count is 0 or > MailsReceived.Most) return ResultCode.NotValid;
        var reason = ResultCode.Success;
        var contents = new List<ItemGain>();
        mails.RemoveAll(mail =>
        {
            var code = Post.Receive(call, mail, contents);
            if (code != ResultCode.Success) reason = code;
            return code != ResultCode.Success;
        });
        if (mails.Count == 0) return reason;
        new MailsReceived(mails, contents).Write(call.Answer);
        return ResultCode.Success;
    }
}
