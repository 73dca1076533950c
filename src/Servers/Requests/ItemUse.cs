using Ballclub.Items;
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Uses items: opens packs of cards and crates of equipment, and adds VIP points.</summary>
[Serves(PROTOCOL_TYPE.R_ITEM_USE)]
sealed class ItemUse : Request
{
    int item, count;

    public override void Read(PacketRead body) => (item, count) = ItemOrder.Read(body);

    public override ResultCode Run(Call call)
    {
        if (Tables.Items.Find(item) is not { } used || count < 1 || count > used.useMax) return ResultCode.NotValid;
        Func<Call, int, List<ItemGain>>? use = (ItemEffectType)used.itemEffectType switch
        {
            ItemEffectType.CardDraft => OpenPacks,
            ItemEffectType.Box => OpenCrates,
            ItemEffectType.VIPPoint => AddPoints,
            _ => null,
        };
        if (use == null) return ResultCode.NotValid;
        if (!Goods.Take(call, item, count)) return ResultCode.NotEnoughItems;
        var gains = use(call, used.itemEffectValue);
        new ItemUsed(item, count, gains, Goods.Experience(call), Goods.Gold(call), Goods.Cash(call)).Write(call.Answer);
        return ResultCode.Success;
    }

    /// <summary>
    /// Copies of the same card are counted together. Otherwise the client would take the second copy of a new card for one of a known card.
    /// </summary>
    List<ItemGain> OpenPacks(Call call, int content)
    {
        CardPacks.CheckRoom(call, content, count);
        Missions.Count(call, MissionType.CardPackOpen, count);
        var drawn = Enumerable.Range(0, count).Select(_ => CardPacks.Draw(call, content)).CountBy(static card => card).ToList();
        foreach (var (card, copies) in drawn) Goods.GiveCard(call, card, copies);
        return drawn.ConvertAll(static some => new ItemGain(UseItemResult.Type.Player, some.Key, some.Value));
    }

    /// <summary>Sends a message for each new piece of equipment, since the answer can't contain the bonuses.</summary>
    List<ItemGain> OpenCrates(Call call, int grade)
    {
        for (int i = 0; i < count; i++)
        {
            var piece = Equipment.Unpack(call, grade);
            var to = call.Push(PROTOCOL_TYPE.A_PLAYER_STUFF_MAKE);
            to.Serialize((byte)ResultCode.Success);
            piece.Write(to);
        }
        return [];
    }

    List<ItemGain> AddPoints(Call call, int worth)
    {
        Vip.AddPoints(call, worth * count);
        return [new(UseItemResult.Type.VIPPoint, item, worth * count)];
    }
}

/// <summary>Adds an emblem to the collection. A second one of the same kind is turned into gold leaf.</summary>
[Serves(PROTOCOL_TYPE.R_ITEM_USE_BY_BADGE)]
sealed class ItemUseByBadge : Request
{
    const int GoldLeaf = 608, LeavesOfEmblem = 3;

    int item, count;

    public override void Read(PacketRead body) => (item, count, _) = EmblemOrder.Read(body);

    public override ResultCode Run(Call call)
    {
        if (Tables.Items.Find(item) is not { itemEffectType: (int)ItemEffectType.Badge, itemEffectValue: var badge } || count != 1) return ResultCode.NotValid;
        if (!Goods.Take(call, item, 1)) return ResultCode.NotEnoughItems;
        var gain = new ItemGain(UseItemResult.Type.Badge, badge, 1);
        if (call.Db.Run("INSERT OR IGNORE INTO badge VALUES (?1, ?2)", call.Account, badge) == 0)
        {
            Goods.Give(call, GoldLeaf, LeavesOfEmblem);
            gain = new ItemGain(UseItemResult.Type.Item, GoldLeaf, LeavesOfEmblem);
        }
        new ItemUsed(item, 1, [gain], Goods.Experience(call), Goods.Gold(call), Goods.Cash(call)).Write(call.Answer);
        return ResultCode.Success;
    }
}
