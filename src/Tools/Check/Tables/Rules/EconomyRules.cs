/*
 * Checks the tables behind items, shop, missions, goals, events and lessons: whether numbers fit
 * together, prices make sense and rewards can be reached. A Begin collects what Check needs from
 * other tables and must run before it. Some rules skip a comparison when the other table is empty,
 * so that its absence doesn't mark every row. The rules for stores and shop share one convention:
 * a product that is paid by IAP has the number of the store's product in buyCost, not a price.
 */
namespace Ballclub.Tools;

sealed class ItemRows : RowRule<ItemData>
{
    HashSet<int> badges = null!;

    protected override void Begin() => badges = [.. Tables.Rows<TeamBadgeData>().Select(static badge => badge.badgeID)];

    protected override void Check(ItemData row)
    {
        // The last two digits are free: item 1205 must have effect type 12.
        Holds(nameof(row.TID), row.TID / 100 == row.itemEffectType, "the number must begin with the effect type");
        // The meaning of the value depends on the effect type. For AccelItem 3600 passes and 90
        // fails, since 30 seconds are left over. Types without a case here may have any value.
        string? wrong = (ItemEffectType)row.itemEffectType switch
        {
            ItemEffectType.AccelItem when row.itemEffectValue <= 0 || row.itemEffectValue % 60 != 0 => "whole minutes belong here, in seconds",
            ItemEffectType.JokerCard when row.itemEffectValue is < 1 or > 4 => "a kind of card from 1 to 4 belongs here",
            ItemEffectType.Badge when badges.Count > 0 && !badges.Contains(row.itemEffectValue) => $"there is no badge {row.itemEffectValue}",
            _ => null,
        };
        Holds(nameof(row.itemEffectValue), wrong == null, wrong!);
    }
}

/// <summary>Gold, rubies and experience are one item each. A second one would never be found.</summary>
sealed class SingleItems : GroupRule<ItemData, int>
{
    protected override int KeyOf(ItemData row) => row.itemEffectType;

    /// <summary>
    /// Other effect types may have as many rows as they like.
    /// </summary>
    protected override void Check(int type, List<ItemData> rows) =>
        Holds(nameof(ItemData.itemEffectType), (ItemEffectType)type is not (ItemEffectType.Gold or ItemEffectType.Cash or ItemEffectType.AccountExp) || rows.Count == 1, $"{(ItemEffectType)type} must be one item");
}

sealed class Memberships : RowRule<MonthlyShopData>
{
    /// <summary>
    /// A purchase may fill the limit exactly: 30 days with a maximum of 30 pass, 31 don't.
    /// </summary>
    protected override void Check(MonthlyShopData row) => Holds(nameof(row.maxDate), row.addDate <= row.maxDate, "one purchase gives more days than a user may hold");
}

/// <summary>The stores know a product by three ids, which end with the same name. More of the same costs more.</summary>
sealed class StoreProducts : RowRule<IAPProductData>
{
    /// <summary>
    /// Shared by all three id columns, so an id may not return in another column either, not even
    /// in the same row.
    /// </summary>
    readonly HashSet<string> seen = [];
    ILookup<int, ShopProductData> sold = null!;
    /// <summary>
    /// The row above in the sheet. Prices are compared between neighbours only, so the order of the
    /// rows decides what is compared.
    /// </summary>
    IAPProductData? before;

    /// <summary>
    /// Finds the shop's row by the number of the store's product. A number that nobody sells gives
    /// an empty group, not an error.
    /// </summary>
    protected override void Begin() => sold = Tables.Rows<ShopProductData>().Where(static product => product.buyMethod == (byte)ShopProductData.BuyMethod.IAP).ToLookup(static product => product.buyCost);

    protected override void Check(IAPProductData row)
    {
        // Two neighbours are comparable only if both are sold, contain no additional item, and
        // give the same item in the same group. Then the larger count must have the higher price,
        // and a count that isn't larger must not cost more: 500 for 4 after 100 for 1 passes, 500
        // for 1 doesn't.
        if (before != null && sold[before.productNo].FirstOrDefault() is { addItemID: 0 } other && sold[row.productNo].FirstOrDefault() is { addItemID: 0 } own
            && (own.groupType, own.itemID) == (other.groupType, other.itemID))
            Holds(nameof(row.price), own.itemCount > other.itemCount == row.price > before.price, $"{own.itemCount} of item {own.itemID} for {row.price}, but {other.itemCount} for {before.price}");
        // Must come after the comparison, or the row would be compared with itself.
        before = row;
        foreach (var (field, id) in new[] { (nameof(row.productID_AOS), row.productID_AOS), (nameof(row.productID_IOS), row.productID_IOS), (nameof(row.productID_WebPay), row.productID_WebPay) })
        {
            Holds(field, id.Length > 0 && seen.Add(id), $"'{id}' is empty or already above");
            // Compares what follows the last dot: x.gold5 and y.gold5 belong together, y.gold6
            // doesn't.
            Holds(field, id.Split('.')[^1] == row.productID_AOS.Split('.')[^1], $"'{id}' belongs to another product than {row.productID_AOS}");
        }
    }
}

/// <summary>Everything that the shop sells has one place and one price, and a sale is really cheaper.</summary>
sealed class ShopProducts : RowRule<ShopProductData>
{
    /// <summary>
    /// Store products that a row has already claimed. The second row that claims one is the one
    /// reported.
    /// </summary>
    readonly HashSet<int> paid = [];
    HashSet<int> store = null!, offered = null!;

    protected override void Begin()
    {
        store = [.. Tables.Rows<IAPProductData>().Select(static product => product.productNo)];
        offered = [.. Tables.Rows<OfferData>().Select(static offer => offer.product)];
    }

    protected override void Check(ShopProductData row)
    {
        var group = (ShopGroupType)row.groupType;
        bool isOnPage = ShopBoxUI.PageOf(group) != null;
        // A product is reached in exactly one way. What OfferData names must be in group CRM and
        // on no page; everything else must be on a page, or nobody could see it.
        if (offered.Contains(row.prdUID)) Holds(nameof(row.groupType), group == ShopGroupType.CRM && !isOnPage, $"ShopOffer has it for single players: {(int)ShopGroupType.CRM} belongs here, which no page of the shop may have");
        else Holds(nameof(row.groupType), isOnPage, $"neither a page of the shop nor ShopOffer has it; pages: {string.Join(", ", ShopBoxUI.Pages.Select(static page => $"{(int)page.Group} {page.Group}"))}");
        var method = (ShopProductData.BuyMethod)row.buyMethod;
        // Free and a cost of 0 must come together, so a free product with a price fails as well as
        // a paid one without.
        Holds(nameof(row.buyCost), method == ShopProductData.BuyMethod.FREE == (row.buyCost == 0), method == ShopProductData.BuyMethod.FREE ? "what is free costs nothing" : "a price is missing");
        // Without store rows only the double use is checked. The order matters: a number that the
        // store doesn't know is never added to paid.
        if (method == ShopProductData.BuyMethod.IAP) Holds(nameof(row.buyCost), (store.Count == 0 || store.Contains(row.buyCost)) && paid.Add(row.buyCost), $"the stores have no product {row.buyCost}, or it pays for another row too");
        // The limit applies to gold and cash only. An IAP row has a product number in buyCost,
        // which may be of any size.
        int most = method switch { ShopProductData.BuyMethod.Gold => 200_000, ShopProductData.BuyMethod.Cash => 3_000, _ => int.MaxValue };
        Holds(nameof(row.buyCost), row.buyCost <= most, $"{row.buyCost} is more than anybody has, {most} at most");
        // saleCost is the former price, which is crossed out, and buyCost the one to pay. Values
        // below 1 mean that there is no sale.
        Holds(nameof(row.saleCost), row.saleCost < 1 || row.saleCost > row.buyCost, $"{row.saleCost} was no higher price");
        // Only tags such as -33% are reckoned; other texts and empty tags pass. 200 instead of 300
        // saves 33.3 percent, which is within the 1 point allowed for rounding.
        foreach (var tag in new[] { row.tagString1, row.tagString2, row.tagString3 })
            if (tag is ['-', .. var percent, '%'] && int.TryParse(percent, out int less) && row.saleCost > 0)
                Holds(nameof(row.buyCost), MathF.Abs(100 - 100f * row.buyCost / row.saleCost - less) <= 1, $"{row.buyCost} instead of {row.saleCost} isn't {tag}");
        // Both must be above 0 or neither.
        Holds(nameof(row.addItemCount), row.addItemID > 0 == row.addItemCount > 0, "an item and its count belong together");
        Holds(nameof(row.bonusItemCount), row.bonusItemID > 0 == row.bonusItemCount > 0, "an item and its count belong together");
    }
}

/// <summary>A joker, with which the player chooses his card, costs more than a random card from a pack.</summary>
sealed class JokerPrices : RowRule<ShopProductData>
{
    protected override void Check(ShopProductData row)
    {
        int kind = KindIn(row, ItemEffectType.JokerCard);
        if (kind == 0) return;
        // Looks for a pack with the same kind and currency that costs more per card. Multiplying
        // crosswise avoids rounding: 10 cards for 3000 against one joker for 250 gives 3000 >
        // 2500, so the joker is too cheap. The same price per card passes.
        var pack = Tables.Rows<ShopProductData>().FirstOrDefault(pack => pack.buyMethod == row.buyMethod && KindIn(pack, ItemEffectType.CardDraft) == kind && pack.buyCost * row.itemCount > row.buyCost * pack.itemCount);
        Holds(nameof(row.buyCost), pack == null, $"product {pack?.prdUID} costs more, and nobody knows who comes out of it");
    }

    /// <summary>The kind of card in a product that contains nothing else and is sold for the game's own money; 0 for all others.</summary>
    int KindIn(ShopProductData product, ItemEffectType type) =>
        product.buyMethod < (int)ShopProductData.BuyMethod.IAP && product.addItemID == 0 && Tables.Items.TryGetValue(product.itemID, out var item) && item.itemEffectType == (int)type ? item.itemEffectValue : 0;
}

sealed class EventRuns : RowRule<EventRunData>
{
    /// <summary>
    /// Counted from start to start, so an event of 7 days may return every 7 days but not every 5.
    /// With 0 the length doesn't matter.
    /// </summary>
    protected override void Check(EventRunData row) => Holds(nameof(row.every), row.every == 0 || row.every >= row.days, "it begins again before it is over");
}

sealed class MissionRows : RowRule<MissionData>
{
    HashSet<(int, int)> records = null!;

    /// <summary>
    /// The pairs are record first, then tab; Check must ask in the same order, as both are plain
    /// numbers and a swap would still compile.
    /// </summary>
    protected override void Begin() => records = [.. Tables.Rows<MissionRecordDateData>().Select(static row => (row.record, row.tab))];

    protected override void Check(MissionData row)
    {
        // The last three digits are free: mission 2015 belongs to tab 2.
        Holds(nameof(row.missionTID), row.missionTID / 1000 == row.missionTab, "the number must begin with the tab");
        bool counter = row.type == (int)MissionType.MissionPoint;
        Holds(nameof(row.recordNo), records.Count == 0 || records.Contains((row.recordNo, row.missionTab)), $"set {row.recordNo} of this tab has no date");
        // Bonuses count for each full hundred of gold.
        var (least, most) = counter ? (0, 0) : row.rewardMoneyType == (int)MoneyType.Gold ? (100, 50_000) : (1, 200);
        // The point counter gets the range 0 to 0, so any reward on it is a fault.
        Holds(nameof(row.rewardMoneyValue), least <= row.rewardMoneyValue && row.rewardMoneyValue <= most, counter ? "the point counter pays nothing itself" : $"{least} to {most} belongs here");
    }
}

/// <summary>Each set of missions has one point counter, and enough points for its last box.</summary>
sealed class MissionSets : GroupRule<MissionData, (int Tab, int Record)>
{
    protected override (int Tab, int Record) KeyOf(MissionData row) => (row.missionTab, row.recordNo);

    protected override void Check((int Tab, int Record) key, List<MissionData> rows)
    {
        Holds(nameof(MissionData.type), rows.Count(static row => row.type == (int)MissionType.MissionPoint) == 1, $"tab {key.Tab} needs one mission of type 50, the point counter");
        // Adds up all missions of the set, so the last box may need every one of them, but not a
        // point more.
        int points = rows.Sum(static row => row.missionPoint);
        // A set without boxes needs 0 points. Without DefaultIfEmpty, Max would throw there.
        int last = Tables.Rows<MissionPointData>().Where(row => (row.missionTab, row.record) == key).Select(static row => row.needPoint).DefaultIfEmpty().Max();
        Holds(nameof(MissionData.missionPoint), points >= last, $"tab {key.Tab} gives {points} points, its last box needs {last}");
    }
}

/// <summary>The last step of a goal doesn't ask for more than there is, such as more stages than the campaign has.</summary>
sealed class GoalSteps : RowRule<AchievementStepData>
{
    Dictionary<int, int> there = null!;

    protected override void Begin()
    {
        // The limit for each goal is the number of rows in the table that it counts. Other types
        // get int.MaxValue and can't fail. A new type that counts rows needs its own case here.
        there = Tables.Rows<AchievementListData>().ToDictionary(static goal => goal.groupTID, goal => (MissionType)goal.type switch
        {
            MissionType.TeamLevelUp => Tables.Rows<TeamLevelData>().Count(),
            MissionType.TeamUpgradeDevelop => Tables.Rows<TeamUpgradeData>().Count(),
            MissionType.TeamBuffDevelop => Tables.Rows<TeamBuffData>().Count(),
            MissionType.CampaignStageClear => Tables.Rows<CampaignStageData>().Count(),
            MissionType.CampaignChapterClear => Tables.Rows<CampaignChapterData>().Count(),
            _ => int.MaxValue,
        });
    }

    /// <summary>
    /// With 30 stages a step for 30 passes and one for 31 fails. A step whose goal isn't in the
    /// list passes.
    /// </summary>
    protected override void Check(AchievementStepData row) =>
        Holds(nameof(row.needCount), !there.TryGetValue(row.groupID, out int most) || row.needCount <= most, $"there are only {most}");
}

sealed class MissionDates : GroupRule<MissionRecordDateData, int>
{
    protected override int KeyOf(MissionRecordDateData row) => row.tab;

    protected override void Check(int tab, List<MissionRecordDateData> rows)
    {
        // Depends on the day of the check: a tab whose first set hasn't begun fails today and
        // passes once its date is reached.
        Holds(nameof(MissionRecordDateData.date), rows[0].date <= DateTime.UtcNow, "the first missions lie in the future", rows[0]);
        // Goes by the order of the rows, and two sets with the same date are a fault too. The
        // fault is put on the later row.
        for (int i = 1; i < rows.Count; i++) Holds(nameof(MissionRecordDateData.date), rows[i].date > rows[i - 1].date, "later sets begin later", rows[i]);
    }
}

/// <summary>An event has either rewards for each day of attendance or offers for an exchange, not both.</summary>
sealed class EventRows : RowRule<EventData>
{
    protected override void Check(EventData row)
    {
        int days = Tables.Rows<EventAttendanceData>().Count(day => day.eventID == row.uid), offers = Tables.Rows<EventExchangeData>().Count(offer => offer.eventID == row.uid);
        // Fails if the event has both and also if it has neither.
        Holds(nameof(row.uid), days > 0 != offers > 0, "it needs days or offers, not both");
        // Zero days must pass, because an event with exchange offers has none.
        Holds(nameof(row.uid), days is 0 or >= 7 and <= 31, $"{days} days, the calendar shows 7 to 31");
    }
}

sealed class ExchangeOffers : RowRule<EventExchangeData>
{
    protected override void Check(EventExchangeData row)
    {
        Holds(nameof(row.sequence), row.lstNeedItem.Count > 0 && row.lstRewardItem.Count > 0, "an offer asks for something and gives something");
        Holds(nameof(row.sequence), row.lstRewardItem.DistinctBy(static unit => unit.itemTID).Count() == row.lstRewardItem.Count, "it gives one item twice");
        // Compares the items only, whatever their counts: giving 5 of an item for 3 of the same is
        // a fault as well.
        Holds(nameof(row.lstRewardItem), !row.lstRewardItem.Exists(reward => row.lstNeedItem.Exists(need => need.itemTID == reward.itemTID)), "it gives an item that it takes");
    }
}

sealed class TeamLevels : RowRule<TeamLevelData>
{
    /// <summary>
    /// Level 1 is exempt and may have an empty list.
    /// </summary>
    protected override void Check(TeamLevelData row) => Holds(nameof(row.level), row.level == 1 || row.lstRewards.Count > 0, "reaching a level must give something");
}

sealed class Lessons : RowRule<TutorialData>
{
    protected override void Check(TutorialData row)
    {
        // Takes the highest step number, not the number of rows: steps 1, 2 and 4 give 4. A lesson
        // without steps gives 0.
        int steps = Tables.Rows<TutorialStepData>().Where(step => step.tutorialID == row.tutorialID).Select(static step => step.tutorialStep).DefaultIfEmpty().Max();
        Holds(nameof(row.stepCount), row.stepCount == steps, $"the lesson has {steps} steps");
    }
}

sealed class LessonSteps : RowRule<TutorialStepData>
{
    protected override void Check(TutorialStepData row)
    {
        // Lessons that take place in a match need the finger.
        Holds(nameof(row.fingerObject), row.isFinger || row.tutorialIdx is not (43 or 44 or 47 or 48), "this step needs a finger");
        Holds(nameof(row.descString), !row.isFinger || row.descString > 0, "a finger shows after its text only");
        // Type 4 gives a card and type 5 an item, which must exist. Any other type must leave
        // rewardID at 0.
        bool known = row.addRewardType switch { 4 => Tables.Cards.ContainsKey(row.rewardID), 5 => Tables.Items.ContainsKey(row.rewardID), _ => row.rewardID == 0 };
        Holds(nameof(row.rewardID), known, row.addRewardType == 0 ? "a step without a reward has 0 here" : $"there is no such {(row.addRewardType == 4 ? "card" : "item")}");
    }
}
