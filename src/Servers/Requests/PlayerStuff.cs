using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Ballclub.Stuff;

namespace Ballclub.Servers.Requests;

/// <summary>Puts a piece of equipment on a card.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_STUFF_EQUIP)]
sealed class PlayerStuffEquip : Request
{
    PieceOfCard piece;

    public override void Read(PacketRead body) => piece = PieceOfCard.Read(body);

    public override ResultCode Run(Call call)
    {
        Equipment.PutOn(call, piece);
        piece.Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Takes a piece of equipment off a card.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_STUFF_UNEQUIP)]
sealed class PlayerStuffUnequip : Request
{
    PieceOfCard piece;

    public override void Read(PacketRead body) => piece = PieceOfCard.Read(body);

    public override ResultCode Run(Call call)
    {
        Equipment.TakeOff(call, piece);
        piece.Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Makes a piece of equipment by a recipe.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_STUFF_MAKE)]
sealed class PlayerStuffMake : Request
{
    int recipe;

    public override void Read(PacketRead body) => recipe = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        Equipment.Make(call, recipe).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Takes a piece of equipment apart.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_STUFF_RELEASE)]
sealed class PlayerStuffRelease : Request
{
    int piece;

    public override void Read(PacketRead body) => piece = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        Equipment.Release(call, piece).Write(call.Answer);
        return ResultCode.Success;
    }
}
