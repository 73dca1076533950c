/*
 * Sends the two requests for using items and applies their answers. Both answers have the same
 * layout and share ReadItemUse, which changes the managers and also lists every gain for the
 * caller to show.
 */
using Ballclub.Items;

namespace Ballclub.Net;

// Using items, which turns them into something else.
public static partial class GProtocol
{
    public static Result OnSend_R_ITEM_USE(int itemID, int itemCount) => Request(PROTOCOL_TYPE.R_ITEM_USE, new ItemOrder(itemID, itemCount).Write);
    public static Result OnRecv_A_ITEM_USE(PacketRead reader, out UseItemResultInfo usedResult) => ReadItemUse(reader, out usedResult);

    public static Result OnSend_R_ITEM_USE_BY_BADGE(int itemID, int itemCount, bool bIsExist) => Request(PROTOCOL_TYPE.R_ITEM_USE_BY_BADGE, new EmblemOrder(itemID, itemCount, bIsExist).Write);

    public static Result OnRecv_A_ITEM_USE_BY_BADGE(PacketRead reader, out UseItemResultInfo usedResult) => ReadItemUse(reader, out usedResult);

    static Result ReadItemUse(PacketRead reader, out UseItemResultInfo usedResult)
    {
        // Created before the check, so after a refusal the caller gets an empty result, not null.
        usedResult = new UseItemResultInfo();
        var result = Answer(reader);
        if (!result.isOK) return result;
        var used = ItemUsed.Read(reader);
        foreach (var (kind, id, count) in used.Gains)
        {
            // Each gain is listed, but only the three kinds below change a manager here. Gold,
            // cash and experience are set after the loop, from totals in the answer.
            usedResult.Add(new UseItemResult((int)kind, id, count, used.Item, used.Count));
            if (kind == UseItemResult.Type.Item) itemMgr.AddCount(id, count);
            else if (kind == UseItemResult.Type.Player) cardMgr.AddCard(id, count);
            else if (kind == UseItemResult.Type.Badge) userTeamMgr.AddBadgeID(id);
        }
        userInfo.SetMoney(MoneyType.Gold, used.Gold);
        userInfo.SetMoney(MoneyType.Cash, used.Cash);
        userInfo.SetExp(used.Experience);
        // Unlike the totals above, this is the amount used up.
        itemMgr.UseCount(used.Item, used.Count);
        return result;
    }
}
