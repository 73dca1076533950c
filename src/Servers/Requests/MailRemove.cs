using Ballclub.Net;

namespace Ballclub.Servers.Requests;

/// <summary>Deletes all mails that have been received.</summary>
[Serves(PROTOCOL_TYPE.R_MAIL_REMOVE)]
sealed class MailRemove : Request
{
    public override ResultCode Run(Call call)
    {
        call.Db.Run("DELETE FROM mail WHERE account = ?1 AND received = 1", call.Account);
        return ResultCode.Success;
    }
}
