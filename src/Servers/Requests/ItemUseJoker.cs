using Ballclub.Joker;
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Turns a joker into a new card that the player has chosen. Copies of cards that he already has need another request.</summary>
[Serves(PROTOCOL_TYPE.R_ITEM_USE_JOKER)]
sealed class ItemUseJoker : Request
{
    int card;

    public override void Read(PacketRead body) => card = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        if (Tables.Players.Find(card) is not { } row) return ResultCode.NotValid;
        if (call.Db.Value<long>("SELECT count(*) FROM card WHERE account = ?1 AND card = ?2", call.Account, card) > 0) return ResultCode.AlreadyDone;
        int joker = Tables.CardKinds[row.cardKind].jokerItemID;
        if (!Goods.Take(call, joker, 1)) return ResultCode.NotEnoughItems;
        Goods.GiveCard(call, card, 1);
        Missions.Count(call, MissionType.ItemExchangeJoker);
        new JokerUsed(joker, 1, card, 1, 0).Write(call.Answer);
        return ResultCode.Success;
    }
}
