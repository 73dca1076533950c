using Ballclub.Combine;
using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>Combines several cards into one. It uses the same tables from which the player is shown his chances.</summary>
static class Combining
{
    /// <summary>100 percent, in the unit of the tables.</summary>
    const int Whole = 10000;

    /// <summary>Uses up the cards and returns the result. Refuses the request if one of the cards can't be used.</summary>
    public static CombineOutcome Make(Call call, CombineCards used)
    {
        var materials = Materials(call, used.Cards);
        int points = materials.Sum(static card => Tables.CombinePoints.Find(((int)card.Kind.kind, card.Step, card.Level))?.point ?? 0);
        var mix = MixOf(materials);
        var chances = Tables.CombineChances.All.FindAll(row => row.groupID == mix.rewardGroupID && Tables.CombineSpans[row.pointGroupID].IsContain(points));
        if (chances.Count == 0) throw new RefusedException(ResultCode.NotValid);
        int cost = CombineRules.Cost(points, Tables.Common(GameCommonType.CombinePointPerGold), Goods.Upgraded(call, TeamUpgradeType.CombineCostReduce));
        if (!Goods.Pay(call, MoneyType.Gold, cost)) throw new RefusedException(ResultCode.NotEnoughMoney);

        foreach (var card in materials) card.GiveUp(call);
        // The copies of the used cards are gone as well. So if the player gets one of these cards back, it is a new one.
        int made = CardPacks.Draw(call, KindOf(call, chances)), copies = 1 + mix.addPlayerCount;
        Goods.GiveCard(call, made, copies);
        var items = Tables.CombineItems.All.Where(row => row.pointGroupID == chances[0].pointGroupID).Select(static row => new ItemUnit(row.itemID, row.itemCount)).ToList();
        foreach (var item in items) Goods.Give(call, item.itemTID, item.itemCount);
        if (IsDoubled(call)) points *= Tables.Common(GameCommonType.CombineBonusPointMultiple);
        call.Db.Run("UPDATE account SET combine_points = combine_points + ?2 WHERE id = ?1", call.Account, points);
        Missions.Count(call, MissionType.CardCombineAttempt);
        return new(points, Goods.Gold(call), used, made, copies, items);
    }

    static List<GrownCard> Materials(Call call, List<int> cards)
    {
        int least = Tables.Common(GameCommonType.CombineSlotCount), most = Math.Min(least + Goods.Upgraded(call, TeamUpgradeType.CombineBonusSlot), CombineRules.Places);
        if (cards.Count < least || cards.Distinct().Count() < cards.Count) throw new RefusedException(ResultCode.NotValid);
        if (cards.Count > most) throw new RefusedException(ResultCode.NotOpen);
        var materials = cards.ConvertAll(card => GrownCard.Of(call, card));
        // The equipment that a card wears would be lost with it.
        if (materials.Exists(card => card.IsNeeded(call) || card.IsDressed(call))) throw new RefusedException(ResultCode.InUse);
        return materials;
    }

    /// <summary>Returns the row for this number of cards of one kind, or the one for all other mixes.</summary>
    static CombinePlayerKindBuffData MixOf(List<GrownCard> materials)
    {
        int kind = (int)materials[0].Kind.kind;
        return materials.TrueForAll(card => (int)card.Kind.kind == kind) && Tables.CombineKinds.Find((kind, materials.Count)) is { } same ? same : Tables.CombineKinds[(0, 0)];
    }

    static int KindOf(Call call, List<CombinePlayerRewardData> chances)
    {
        int roll = call.Luck.Range(0, chances.Sum(static row => row.probabilityUnit.probability));
        return chances.Find(row => (roll -= row.probabilityUnit.probability) < 0)!.probabilityUnit.cardKind;
    }

    static bool IsDoubled(Call call) =>
        call.Luck.Range(0, Whole) < Tables.Common(GameCommonType.CombineBonusPointRatio) + Goods.Upgraded(call, TeamUpgradeType.CombineBonusPointRatio);

    public static CombineProgress Progress(Call call) =>
        call.Db.Row("SELECT combine_points, combine_experience FROM account WHERE id = ?1", static r => new CombineProgress(r.GetInt32(0), r.GetInt32(1)), call.Account)!;

    /// <summary>Turns points into experience, and gives the player the reward of the account's current level.</summary>
    public static CombineReward Claim(Call call, int level)
    {
        var at = Progress(call);
        if (LevelSteps.At(Tables.CombineLevels.All, at.Experience).Row is not { } row || row.level != level) throw new RefusedException(ResultCode.NotValid);
        if (at.Points < row.needRewardExp) throw new RefusedException(ResultCode.NotOpen);
        call.Db.Run("UPDATE account SET combine_points = combine_points - ?2, combine_experience = combine_experience + ?2 WHERE id = ?1", call.Account, row.needRewardExp);
        Goods.Give(call, row.rewardItemID, row.rewardItemCount);
        return new(row.needRewardExp, row.needRewardExp, row.rewardItemID, row.rewardItemCount);
    }
}
