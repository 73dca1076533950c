using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Chooses the account's club, which can't be changed later, and gives it everything that it starts with.</summary>
[Serves(PROTOCOL_TYPE.R_ACCOUNT_CREATE)]
sealed class AccountCreate : Request
{
    /// <summary>This club can't be chosen.</summary>
    const ResultCode WrongClub = (ResultCode)1;

    int club;

    public override void Read(PacketRead body) => club = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        if (Tables.OfferedClubs.All.Find(row => row.teamGroupTID == club) is not { } offer) return WrongClub;
        if (call.Db.Value<long>("SELECT club FROM account WHERE id = ?1", call.Account) != 0) return ResultCode.AlreadyDone;
        Founding.Found(call, offer);
        Visits.Count(call);
        AccountData.Push(call);
        return ResultCode.Success;
    }
}
