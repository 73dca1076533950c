namespace Ballclub.Tools;

sealed class ItemRows : RowRule<ItemData>
{
    HashSet<int> badges = null!;

    protected override void Begin() => badges = [.. Tables.Rows<TeamBadgeData>().Select(static badge => badge.badgeID)];

    protected override void Check(ItemData row)
    {
        Holds(nameof(row.TID), row.TID / 100 == row.itemEffectType, "the number begins with the effect type");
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

/// <summary>Gold, rubies and experience are one item each; the first would hide a second.</summary>
sealed class SingleItems : GroupRule<ItemData, int>
{
    protected override int KeyOf(ItemData row) => row.itemEffectType;

    protected override void Check(int type, List<ItemData> rows) =>
        Holds(nameof(ItemData.itemEffectType), (ItemEffectType)type is not (ItemEffectType.Gold or ItemEffectType.Cash or ItemEffectType.AccountExp) || rows.Count == 1, $"{(ItemEffectType)type} must be one item");
}

sealed class Memberships : RowRule<MonthlyShopData>
{
    protected override void Check(MonthlyShopData row) => Holds(nameof(row.maxDate), row.addDate <= row.maxDate, "one purchase gives more days than a user may hold");
}

sealed class StoreProducts : RowRule<IAPProductData>
{
    readonly HashSet<string> seen = [];

    protected override void Check(IAPProductData row)
    {
        Holds(nameof(row.productID_AOS), row.productID_AOS.Length > 0 && row.productID_IOS.Length > 0, "every store needs an id");
        Holds(nameof(row.productID_WebPay), row.productID_WebPay.Length > 0 && seen.Add(row.productID_WebPay), $"'{row.productID_WebPay}' is empty or stands above already");
    }
}

sealed class MissionRows : RowRule<MissionData>
{
    HashSet<(int, int)> records = null!;

    protected override void Begin() => records = [.. Tables.Rows<MissionRecordDateData>().Select(static row => (row.record, row.tab))];

    protected override void Check(MissionData row)
    {
        Holds(nameof(row.missionTID), row.missionTID / 1000 == row.missionTab, "the number begins with the tab");
        bool counter = row.type == (int)MissionType.MissionPoint;
        Holds(nameof(row.recordNo), records.Count == 0 || records.Contains((row.recordNo, row.missionTab)), $"set {row.recordNo} of this tab has no date");
        // Bonuses count for each full hundred of gold.
        int least = counter ? 0 : row.rewardMoneyType == (int)MoneyType.Gold ? 100 : 1;
        Holds(nameof(row.rewardMoneyValue), counter ? row.rewardMoneyValue == 0 : row.rewardMoneyValue >= least, counter ? "the point counter pays nothing itself" : $"at least {least} belongs here");
    }
}

/// <summary>Each set of missions has one point counter, and enough points for its last box.</summary>
sealed class MissionSets : GroupRule<MissionData, (int Tab, int Record)>
{
    protected override (int Tab, int Record) KeyOf(MissionData row) => (row.missionTab, row.recordNo);

    protected override void Check((int Tab, int Record) key, List<MissionData> rows)
    {
        Holds(nameof(MissionData.type), rows.Count(static row => row.type == (int)MissionType.MissionPoint) == 1, $"tab {key.Tab} needs one mission of type 50, the point counter");
        int points = rows.Sum(static row => row.missionPoint);
        int last = Tables.Rows<MissionPointData>().Where(row => (row.missionTab, row.record) == key).Select(static row => row.needPoint).DefaultIfEmpty().Max();
        Holds(nameof(MissionData.missionPoint), points >= last, $"tab {key.Tab} gives {points} points, its last box needs {last}");
    }
}

sealed class MissionDates : GroupRule<MissionRecordDateData, int>
{
    protected override int KeyOf(MissionRecordDateData row) => row.tab;

    protected override void Check(int tab, List<MissionRecordDateData> rows)
    {
        Holds(nameof(MissionRecordDateData.date), rows[0].date <= DateTime.UtcNow, "the first missions lie in the future", rows[0]);
        for (int i = 1; i < rows.Count; i++) Holds(nameof(MissionRecordDateData.date), rows[i].date > rows[i - 1].date, "later sets begin later", rows[i]);
    }
}

/// <summary>An event is either for coming or for exchanging.</summary>
sealed class EventRows : RowRule<EventData>
{
    protected override void Check(EventData row)
    {
        int days = Tables.Rows<EventAttendanceData>().Count(day => day.eventID == row.uid), offers = Tables.Rows<EventExchangeData>().Count(offer => offer.eventID == row.uid);
        Holds(nameof(row.uid), days > 0 != offers > 0, "it needs days or offers, not both");
        Holds(nameof(row.uid), days is 0 or >= 7 and <= 31, $"{days} days, the calendar shows 7 to 31");
    }
}

sealed class ExchangeOffers : RowRule<EventExchangeData>
{
    protected override void Check(EventExchangeData row)
    {
        Holds(nameof(row.sequence), row.lstNeedItem.Count > 0 && row.lstRewardItem.Count > 0, "an offer asks for something and gives something");
        Holds(nameof(row.sequence), row.lstRewardItem.DistinctBy(static unit => unit.itemTID).Count() == row.lstRewardItem.Count, "it gives one item twice");
    }
}

sealed class TeamLevels : RowRule<TeamLevelData>
{
    protected override void Check(TeamLevelData row) => Holds(nameof(row.level), row.level == 1 || row.lstRewards.Count > 0, "reaching a level must give something");
}

sealed class Lessons : RowRule<TutorialData>
{
    protected override void Check(TutorialData row)
    {
        int steps = Tables.Rows<TutorialStepData>().Where(step => step.tutorialID == row.tutorialID).Select(static step => step.tutorialStep).DefaultIfEmpty().Max();
        Holds(nameof(row.stepCount), row.stepCount == steps, $"the lesson has {steps} steps");
    }
}

sealed class LessonSteps : RowRule<TutorialStepData>
{
    protected override void Check(TutorialStepData row)
    {
        // The lessons in a match are told by their fingers.
        Holds(nameof(row.fingerObject), row.isFinger || row.tutorialIdx is not (43 or 44 or 47 or 48), "this step needs a finger");
        Holds(nameof(row.descString), !row.isFinger || row.descString > 0, "a finger shows after its text only");
        bool known = row.addRewardType switch { 4 => Tables.Cards.ContainsKey(row.rewardID), 5 => Tables.Items.ContainsKey(row.rewardID), _ => row.rewardID == 0 };
        Holds(nameof(row.rewardID), known, row.addRewardType == 0 ? "a step without a reward has 0 here" : $"there is no such {(row.addRewardType == 4 ? "card" : "item")}");
    }
}
