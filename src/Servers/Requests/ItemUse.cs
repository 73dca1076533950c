using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Uses up items. So far packs of cards can be opened.</summary>
[Serves(PROTOCOL_TYPE.R_ITEM_USE)]
sealed class ItemUse : Request
{
    /// <summary>What came out of it, as a kind of thing.</summary>
    const byte Player = 4;

    int item, count;

    public override void Read(PacketRead body) => (item, count) = (body.ReadInt32(), body.ReadInt32());

    public override ResultCode Run(Call call)
    {
        if (Tables.Items.Find(item) is not { itemEffectType: (int)ItemEffectType.CardDraft } pack || count < 1 || count > pack.useMax) return ResultCode.NotValid;
        if (!Goods.Take(call, item, count)) return ResultCode.NotEnoughItems;
        Missions.Count(call, MissionType.CardPackOpen, count);
        call.Answer.Serialize(item);
        call.Answer.Serialize(count);
        call.Answer.Serialize((byte)count);
        for (int i = 0; i < count; i++)
        {
            int card = CardPacks.Draw(pack.itemEffectValue);
            Goods.GiveCard(call, card, 1);
            call.Answer.Serialize(Player);
            call.Answer.Serialize(card);
            call.Answer.Serialize(1);
        }
        call.Answer.Serialize(Goods.Experience(call));
        call.Answer.Serialize(Goods.Gold(call));
        call.Answer.Serialize(Goods.Cash(call));
        return ResultCode.Success;
    }
}
