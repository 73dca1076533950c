using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>
/// Changes many places of a roster at once, as the client has calculated them. Places that aren't open stay as they
/// are, whatever the request says.
/// </summary>
[Serves(PROTOCOL_TYPE.R_LINEUP_OPTIMIZE)]
sealed class LineupOptimize : Request
{
    WholeLineup wanted = null!;

    public override void Read(PacketRead body) => wanted = WholeLineup.Read(body);

    public override ResultCode Run(Call call)
    {
        var lineup = new Lineup(call, wanted.Roster);
        var open = wanted.Places.FindAll(wish => lineup.IsOpen(wish.Slot));
        foreach (var (slot, card, position) in open) lineup.Put(slot, (PlayerPosition)position, Math.Max(card, 0));
        lineup.Save();
        new WholeLineup(wanted.Roster, open.ConvertAll(place => place with { Card = lineup.CardAt(place.Slot) })).Write(call.Answer);
        return ResultCode.Success;
    }
}
