using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Counts the visit on a new day for a client that was already open the day before.</summary>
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
