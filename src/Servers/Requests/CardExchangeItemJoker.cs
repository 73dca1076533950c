using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Exchanges a card that can't be improved any more for jokers of its kind. Its equipment stays with the club.</summary>
[Serves(PROTOCOL_TYPE.R_CARD_EXCHANGE_ITEM_JOKER)]
sealed class CardExchangeItemJoker : Request
{
    int card;

    public override void Read(PacketRead body) => card = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        var grown = GrownCard.Of(call, card);
        if (grown.NextStep != null || grown.Experience < grown.TopExperience) return ResultCode.NotValid;
        if (grown.IsNeeded(call)) return ResultCode.InUse;
        Equipment.TakeAllOff(call, card);
        grown.GiveUp(call);
        Goods.Give(call, grown.Kind.jokerItemID, grown.Kind.value);

        new CardGivenUp(card, grown.Kind.jokerItemID, grown.Kind.value).Write(call.Answer);
        return ResultCode.Success;
    }
}
