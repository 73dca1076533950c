/*
 * Handles requests about team buffs: viewing a club's deck, developing buffs, and moving them in
 * and out of a roster. The three development requests only pass Developments.Buffs to shared base
 * classes, which do the work. The slot requests read a place, change it through the same
 * Developments.Buffs object and send the place back as confirmation.
 */
using Ballclub.Development;
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Opens the buffs of another club.</summary>
[Serves(PROTOCOL_TYPE.R_TEAM_DECK_OPEN)]
sealed class TeamDeckOpen : Request
{
    int club;

    public override void Read(PacketRead body) => club = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        TeamBuffs.OpenDeck(call, club).Write(call.Answer);
        return ResultCode.Success;
    }
}

[Serves(PROTOCOL_TYPE.R_TEAM_BUFF_NEW)]
sealed class TeamBuffNew() : BeginDevelopment(Developments.Buffs);

[Serves(PROTOCOL_TYPE.R_TEAM_BUFF_FAST_PRODUCT)]
sealed class TeamBuffFastProduct() : HurryDevelopment(Developments.Buffs);

[Serves(PROTOCOL_TYPE.R_TEAM_BUFF_UPDATE)]
sealed class TeamBuffUpdate() : CompleteDevelopment(Developments.Buffs);

/// <summary>Puts a complete buff into a place of a roster.</summary>
[Serves(PROTOCOL_TYPE.R_TEAM_BUFF_SLOT_EQUIP)]
sealed class TeamBuffSlotEquip : Request
{
    PlacedBuff placed;

    public override void Read(PacketRead body) => placed = PlacedBuff.Read(body);

    public override ResultCode Run(Call call)
    {
        // No result is checked here, so only an exception from Place would prevent the Success
        // answer.
        Developments.Buffs.Place(call, placed);
        placed.Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Takes a buff out of a roster.</summary>
[Serves(PROTOCOL_TYPE.R_TEAM_BUFF_SLOT_UNEQUIP)]
sealed class TeamBuffSlotUnequip : Request
{
    BuffPlace place;

    public override void Read(PacketRead body) => place = BuffPlace.Read(body);

    public override ResultCode Run(Call call)
    {
        // Only the place is needed, because the request doesn't say which buff is in it.
        Developments.Buffs.Free(call, place);
        place.Write(call.Answer);
        return ResultCode.Success;
    }
}
