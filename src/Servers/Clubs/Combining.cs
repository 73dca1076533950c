using Ballclub.Combine;
using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>What several cards become together. The tables are those that the player is shown his chances from.</summary>
static class Combining
{
    /// <summary>All chances of a reward together, and all of doubled points.</summary>
    const int Whole = 10000;

    /// <summary>What came of the cards, which are gone now. Refuses the request when one of them can't be used.</summary>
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
        // His own copies went with him, so somebody who comes back out of the ball is new again.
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
        // What somebody wears would be lost with him.
        if (materials.Exists(card => card.IsNeeded(call) || card.IsDressed(call))) throw new RefusedException(ResultCode.InUse);
        return materials;
    }

    /// <summary>The row of so many cards of one kind, or that of any other mix.</summary>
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

    /// <summary>Points become experience, and the reward of the level that the account has reached.</summary>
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
