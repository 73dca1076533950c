using Ballclub.Net;

namespace Ballclub.Servers.Requests;

/// <summary>Deletes notices that the player has seen. If a notice has seconds left, it is deleted when they are over.</summary>
[Serves(PROTOCOL_TYPE.N_NOTIFY_UPDATE)]
sealed class NotifyUpdate : Request
{
    List<NoticeMark> seen = [];

    public override void Read(PacketRead body) => seen = body.ReadList(NoticeMark.Read);

    public override ResultCode Run(Call call)
    {
        foreach (var (type, key, seconds) in seen)
            if (seconds > 0)
                call.Db.Run("UPDATE notice SET until = ?4 WHERE account = ?1 AND type = ?2 AND key = ?3",
                    call.Account, (int)type, key, call.Now.Date.AddSeconds(seconds).ToOADate());
            else call.Db.Run("DELETE FROM notice WHERE account = ?1 AND type = ?2 AND key = ?3", call.Account, (int)type, key);
        return ResultCode.Success;
    }
}
