using Ballclub.Combine;
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Returns the account's progress in combining.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_COMBINE_INFO, PlainAnswer = true)]
sealed class PlayerCombineInfo : Request
{
    public override ResultCode Run(Call call)
    {
        Combining.Progress(call).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Combines several cards into one. The tables decide what it costs and what the player gets, not the client.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_COMBINE_MAKE)]
sealed class PlayerCombineMake : Request
{
    CombineCards cards = null!;

    public override void Read(PacketRead body) => (cards, _) = CombineOrder.Read(body);

    public override ResultCode Run(Call call)
    {
        Combining.Make(call, cards).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Gives the reward of the current combine level.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_COMBINE_REWARD)]
sealed class PlayerCombineReward : Request
{
    byte level;

    public override void Read(PacketRead body) => level = body.ReadByte();

    public override ResultCode Run(Call call)
    {
        Combining.Claim(call, level).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Takes all equipment off cards that are about to be combined.</summary>
[Serves(PROTOCOL_TYPE.R_PLAYER_COMBINE_STUFF_UNEQUIP)]
sealed class PlayerCombineStuffUnequip : Request
{
    CombineCards cards = null!;

    public override void Read(PacketRead body) => cards = CombineCards.Read(body);

    public override ResultCode Run(Call call)
    {
        var off = cards.Cards.Distinct().Select(card => new TakenOff(GrownCard.Of(call, card).Id, Equipment.TakeAllOff(call, card))).ToList();
        call.Answer.SerializeList(off, static (to, card) => card.Write(to));
        return ResultCode.Success;
    }
}
