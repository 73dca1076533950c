using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Puts a card that isn't in the roster into one of its places, whether that is empty or not.</summary>
[Serves(PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER)]
sealed class LineupChangePlayer : Request
{
    PlacedCard wanted;

    public override void Read(PacketRead body) => wanted = PlacedCard.Read(body);

    public override ResultCode Run(Call call)
    {
        var (card, roster, slot, _) = wanted;
        var lineup = new Lineup(call, roster);
        if (card < 1) return ResultCode.NotValid;
        if (!lineup.IsOpen(slot)) return ResultCode.NotOpen;
        lineup.Put(slot, lineup.PositionAt(slot), card);
        lineup.Save();
        call.Answer.Serialize(0);
        (wanted with { Position = (byte)lineup.PositionAt(slot) }).Write(call.Answer);
        return ResultCode.Success;
    }
}
