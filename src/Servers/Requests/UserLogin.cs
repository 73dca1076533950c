using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>A client that has been open over the turn of the day reports for the new one.</summary>
[Serves(PROTOCOL_TYPE.R_USER_LOGIN)]
sealed class UserLogin : Request
{
    public override ResultCode Run(Call call)
    {
        Visits.Count(call);
        call.Answer.Serialize(Days.SecondsToNext(call));
        return ResultCode.Success;
    }
}
