using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Ballclub.Stuff;

namespace Ballclub.Servers.Requests;

/// <summary>Changes a card's equipment. The answer repeats the request.</summary>
abstract class WearRequest(Action<Call, PieceOfCard> change) : Request
{
    PieceOfCard piece;

    public sealed override void Read(PacketRead body) => piece = PieceOfCard.Read(body);

    public sealed override ResultCode Run(Call call)
    {
        change(call, piece);
        piece.Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Puts a piece of equipment on a card.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_STUFF_EQUIP)]
sealed class PlayerStuffEquip() : WearRequest(Equipment.PutOn);

/// <summary>Takes a piece of equipment off a card.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_STUFF_UNEQUIP)]
sealed class PlayerStuffUnequip() : WearRequest(Equipment.TakeOff);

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
