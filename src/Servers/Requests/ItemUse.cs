using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Uses up items: opens packs of cards, and turns VIP points into standing.</summary>
[Serves(PROTOCOL_TYPE.R_ITEM_USE)]
sealed class ItemUse : Request
{
    /// <summary>What came out of it, as a kind of thing.</summary>
    const byte Player = 4, VipPoints = 6;

    int item, count;

    public override void Read(PacketRead body) => (item, count) = (body.ReadInt32(), body.ReadInt32());

    public override ResultCode Run(Call call)
    {
        if (Tables.Items.Find(item) is not { itemEffectType: (int)ItemEffectType.CardDraft or (int)ItemEffectType.VIPPoint } used || count < 1 || count > used.useMax) return ResultCode.NotValid;
        if (!Goods.Take(call, item, count)) return ResultCode.NotEnoughItems;
        call.Answer.Serialize(item);
        call.Answer.Serialize(count);
        if (used.itemEffectType == (int)ItemEffectType.VIPPoint) AddPoints(call, used.itemEffectValue * count);
        else OpenPacks(call, used.itemEffectValue);
        call.Answer.Serialize(Goods.Experience(call));
        call.Answer.Serialize(Goods.Gold(call));
        call.Answer.Serialize(Goods.Cash(call));
        return ResultCode.Success;
    }

    void OpenPacks(Call call, int content)
    {
        Missions.Count(call, MissionType.CardPackOpen, count);
        call.Answer.Serialize((byte)count);
        for (int i = 0; i < count; i++)
        {
            int card = CardPacks.Draw(content);
            Goods.GiveCard(call, card, 1);
            Tell(call, Player, card, 1);
        }
    }

    void AddPoints(Call call, int points)
    {
        Vip.AddPoints(call, points);
        call.Answer.Serialize((byte)1);
        Tell(call, VipPoints, item, points);
    }

    static void Tell(Call call, byte kind, int id, int count)
    {
        call.Answer.Serialize(kind);
        call.Answer.Serialize(id);
        call.Answer.Serialize(count);
    }
}
