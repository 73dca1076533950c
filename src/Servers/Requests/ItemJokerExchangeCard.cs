/*
 * Pays with jokers of the card's own kind for more copies of it, and answers with the new numbers
 * of both.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Turns jokers into copies of a card, up to the number that its next enchant step needs.</summary>
[Serves(PROTOCOL_TYPE.R_ITEM_JOKER_EXCHANGE_CARD)]
sealed class ItemJokerExchangeCard : Request
{
    int card, joker, count;

    public override void Read(PacketRead body) => (card, joker, count) = ItemsForCard.Read(body);

    public override ResultCode Run(Call call)
    {
        var grown = GrownCard.Of(call, card);
        if (grown.NextStep is not { } next) return ResultCode.AlreadyDone;
        // With a needCount of 10 and 4 copies, at most 6 are allowed; with 10 or more copies, no
        // count passes.
        if (joker != grown.Kind.jokerItemID || count < 1 || count > next.needCount - grown.Copies) return ResultCode.NotValid;
        if (!Goods.Take(call, joker, count)) return ResultCode.NotEnoughItems;
        call.Db.Run("UPDATE card SET copies = copies + ?3 WHERE account = ?1 AND card = ?2", call.Account, card, count);

        // The copies in grown are those from before the update, so count is added.
        new CopiesFromJokers(card, joker, Goods.Held(call, joker), grown.Copies + count).Write(call.Answer);
        return ResultCode.Success;
    }
}
