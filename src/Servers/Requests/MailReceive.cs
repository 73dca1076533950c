using Ballclub.Items;
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>
/// Receives one or several mails. If some can't be received, for example because there is no room for a card, they stay in the
/// mailbox. The request is only refused if none of them can be received.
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
