using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Somebody from outside the roster takes a place in it, an empty one or another's.</summary>
[Serves(PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER)]
sealed class LineupChangePlayer : Request
{
    int card;
    byte roster, slot;

    /// <summary>Last comes the position, which the place has anyway.</summary>
    public override void Read(PacketRead body)
    {
        (card, roster, slot) = (body.ReadInt32(), body.ReadByte(), body.ReadByte());
        body.ReadByte();
    }

    public override ResultCode Run(Call call)
    {
        var lineup = new Lineup(call, roster);
        if (card < 1) return ResultCode.NotValid;
        if (!lineup.IsOpen(slot)) return ResultCode.NotOpen;
        lineup.Put(slot, lineup.PositionAt(slot), card);
        lineup.Save();
        call.Answer.Serialize(0);
        call.Answer.Serialize(card);
        call.Answer.Serialize(roster);
        call.Answer.Serialize(slot);
        call.Answer.Serialize((byte)lineup.PositionAt(slot));
        return ResultCode.Success;
    }
}
