using Ballclub.Net;

namespace Ballclub.Servers.Requests;

/// <summary>Keeps cards from being used up, or releases them.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_LOCK)]
sealed class PlayerLock : Request
{
    bool isLocked;
    readonly List<int> cards = [];

    public override void Read(PacketRead body)
    {
        isLocked = body.ReadByte() != 0;
        for (int n = body.ReadByte(); n > 0; n--) cards.Add(body.ReadInt32());
    }

    public override ResultCode Run(Call call)
    {
        foreach (int card in cards)
            if (call.Db.Run("UPDATE card SET locked = ?3 WHERE account = ?1 AND card = ?2", call.Account, card, isLocked ? 1 : 0) == 0) return ResultCode.NotOwned;
        call.Answer.Serialize((byte)(isLocked ? 1 : 0));
        call.Answer.Serialize((byte)cards.Count);
        foreach (int card in cards) call.Answer.Serialize(card);
        return ResultCode.Success;
    }
}
