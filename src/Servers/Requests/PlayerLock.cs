/*
 * Sets or clears the lock of each listed card, then repeats the request as the answer.
 */
using Ballclub.Net;

namespace Ballclub.Servers.Requests;

/// <summary>Locks cards, so that they can't be used up, or unlocks them.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_LOCK)]
sealed class PlayerLock : Request
{
    CardLocks locks = null!;

    public override void Read(PacketRead body) => locks = CardLocks.Read(body);

    public override ResultCode Run(Call call)
    {
        // SQLite also counts a row whose value stays the same, so 0 means that the account has no
        // such card.
        foreach (int card in locks.Cards)
            if (call.Db.Run("UPDATE card SET locked = ?3 WHERE account = ?1 AND card = ?2", call.Account, card, locks.IsLocked ? 1 : 0) == 0) return ResultCode.NotOwned;
        locks.Write(call.Answer);
        return ResultCode.Success;
    }
}
