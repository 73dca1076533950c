/*
 * Exchanges several cards for a new one and keeps the combine experience and reward points, which
 * live in the card manager. The info answer sets both values, and the reward answer later changes
 * them by what was gained and spent. Making a combination and claiming a reward also hand the
 * caller what to show, which stays null if the server refuses. Cards that are to be used can first
 * have their equipment taken off by a request of its own.
 */
using Ballclub.Combine;

namespace Ballclub.Net;

// Combining several cards into one, and the rewards for it.
public static partial class GProtocol
{
    public static Result OnSend_R_PLAYER_COMBINE_INFO() => Request(PROTOCOL_TYPE.R_PLAYER_COMBINE_INFO);

    /// <summary>The server can't refuse this request, so the answer has no result.</summary>
    public static Result OnRecv_A_PLAYER_COMBINE_INFO(PacketRead reader)
    {
        EndRequest(reader);
        var at = CombineProgress.Read(reader);
        cardMgr.SetCombineExp(at.Experience);
        cardMgr.SetCombineRewardPoint(at.Points);
        return Result.OK;
    }

    public static Result OnSend_R_PLAYER_COMBINE_MAKE(List<int> cards, int nCombineLevel) =>
        Request(PROTOCOL_TYPE.R_PLAYER_COMBINE_MAKE, new CombineOrder(new(cards), nCombineLevel).Write);

    public static Result OnRecv_A_PLAYER_COMBINE_MAKE(PacketRead reader, out CombineResultInfo? resultInfo)
    {
        resultInfo = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var made = CombineOutcome.Read(reader);
        resultInfo = new CombineResultInfo(made.Points);
        // An answer may bring no card: with card 0 or 0 copies, only points and items are shown.
        // The flag is needed twice, as the card is shown here but added only after the used ones
        // are gone.
        bool isCard = made.Card > 0 && made.Copies > 0;
        if (isCard) resultInfo.Add(new PackageContentInfo(PackageContentType.PlayerCard, made.Card, made.Copies));
        foreach (var item in made.Items)
        {
            resultInfo.Add(new PackageContentInfo(PackageContentType.Item, item.itemTID, item.itemCount));
            ReceiveItem(item.itemTID, item.itemCount);
        }
        userInfo.SetMoney(MoneyType.Gold, made.Gold);
        // Remove the used cards first: the new card may be the same player as one of them, and starts without his progress.
        foreach (int card in made.Used.Cards) cardMgr.RemoveCard(card);
        if (isCard) cardMgr.AddCard(made.Card, made.Copies);
        return result;
    }

    public static Result OnSend_R_PLAYER_COMBINE_REWARD(byte btCombineLevel) =>
        Request(PROTOCOL_TYPE.R_PLAYER_COMBINE_REWARD, message => message.Serialize(btCombineLevel));

    public static Result OnRecv_A_PLAYER_COMBINE_REWARD(PacketRead reader, out ItemUnit? itemUnit, out bool isLevelUp)
    {
        (itemUnit, isLevelUp) = (null, false);
        var result = Answer(reader);
        if (!result.isOK) return result;
        var reward = CombineReward.Read(reader);
        // Must be read before the experience changes. No level is set here; it follows from the
        // experience, so going from 3 to 4 makes isLevelUp true.
        int before = cardMgr.combineLevel;
        cardMgr.SetCombineExp(cardMgr.combineExp + reward.Experience);
        // The answer gives the points spent, so 30 points are added as -30. Experience is a gain
        // on top of the current total.
        cardMgr.AddCombineRewardPoint(-reward.Points);
        isLevelUp = cardMgr.combineLevel > before;
        itemUnit = new ItemUnit(reward.Item, reward.Count);
        ReceiveItem(reward.Item, reward.Count);
        return result;
    }

    public static Result OnSend_R_PLAYER_COMBINE_STUFF_UNEQUIP(List<int> cards) =>
        Request(PROTOCOL_TYPE.R_PLAYER_COMBINE_STUFF_UNEQUIP, new CombineCards(cards).Write);

    public static Result OnRecv_A_PLAYER_COMBINE_STUFF_UNEQUIP(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        // Each entry holds one card and the pieces it wore, and only pieces that the server lists
        // are taken off.
        foreach (var off in reader.ReadList(TakenOff.Read))
            foreach (int piece in off.Pieces) Manage.Utility.UnEquipStuff(piece, off.Card);
        return result;
    }
}
