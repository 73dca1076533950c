/*
 * Feeds experience items to a card, but takes only as many as still have an effect, and reports
 * that number instead of the requested one.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Turns items into experience of a card. Items that would go beyond its highest level aren't used up.</summary>
[Serves(PROTOCOL_TYPE.R_ITEM_PLAYER_EXP_USE)]
sealed class ItemPlayerExpUse : Request
{
    int card, item, count;

    public override void Read(PacketRead body) => (card, item, count) = ItemsForCard.Read(body);

    public override ResultCode Run(Call call)
    {
        if (count < 1 || Tables.Items.Find(item) is not { itemEffectType: (int)ItemEffectType.ExpItem, itemEffectValue: > 0 and int worth }) return ResultCode.NotValid;
        var grown = GrownCard.Of(call, card);
        int room = grown.TopExperience - grown.Experience;
        if (room < 1) return ResultCode.AlreadyDone;

        // Divides rounding up: with room for 250 and items worth 100, 249 / 100 + 1 gives 3, so an
        // order of 5 uses 3.
        int used = Math.Min(count, (room - 1) / worth + 1);
        if (!Goods.Take(call, item, used)) return ResultCode.NotEnoughItems;
        // The last item may be worth more than what is left: 300 is cut to 250, which ends exactly
        // at TopExperience.
        int experience = grown.Experience + Math.Min(used * worth, room);
        call.Db.Run("UPDATE card SET experience = ?3 WHERE account = ?1 AND card = ?2", call.Account, card, experience);

        Missions.Count(call, MissionType.ItemUseCardEXP, used);

        new ExperienceFed(card, experience, item, used).Write(call.Answer);
        return ResultCode.Success;
    }
}
