/*
 * Makes an emblem the club's current one if the badge table lists it for this account, and answers
 * with its number.
 */
using Ballclub.Net;

namespace Ballclub.Servers.Requests;

/// <summary>Chooses another of the club's emblems.</summary>
[Serves(PROTOCOL_TYPE.R_BADGE_EQUIP)]
sealed class BadgeEquip : Request
{
    int badge;

    public override void Read(PacketRead body) => badge = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        // The update below doesn't look at the badge table, so only this count keeps out an emblem
        // that the account lacks.
        if (call.Db.Value<long>("SELECT count(*) FROM badge WHERE account = ?1 AND badge = ?2", call.Account, badge) == 0) return ResultCode.NotOwned;
        call.Db.Run("UPDATE account SET badge = ?2 WHERE id = ?1", call.Account, badge);
        call.Answer.Serialize(badge);
        return ResultCode.Success;
    }
}
