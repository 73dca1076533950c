using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>A whole lineup at once, as the client has worked it out. Closed places stay closed whatever it says about them.</summary>
[Serves(PROTOCOL_TYPE.R_LINEUP_OPTIMIZE)]
sealed class LineupOptimize : Request
{
    byte roster;
    readonly List<(byte Slot, int Card, byte Position)> wishes = [];

    public override void Read(PacketRead body)
    {
        roster = body.ReadByte();
        for (int n = body.ReadByte(); n > 0; n--) wishes.Add((body.ReadByte(), body.ReadInt32(), body.ReadByte()));
    }

    public override ResultCode Run(Call call)
    {
        var lineup = new Lineup(call, roster);
        var open = wishes.FindAll(wish => lineup.IsOpen(wish.Slot));
        foreach (var (slot, card, position) in open) lineup.Put(slot, (PlayerPosition)position, Math.Max(card, 0));
        lineup.Save();
        call.Answer.Serialize(roster);
        call.Answer.Serialize((byte)open.Count);
        foreach (var (slot, _, position) in open)
        {
            call.Answer.Serialize(slot);
            call.Answer.Serialize(lineup.CardAt(slot));
            call.Answer.Serialize(position);
        }
        return ResultCode.Success;
    }
}
