using System.Globalization;

namespace Ballclub;

/// <summary>A task of the day or the week.</summary>
public sealed class MissionData : IRow
{
    /// <summary>The types that a server counts. A goal of any other could never be reached.</summary>
    internal const string Counted = "1..29 32..43 45 50..75 77..79 81..88 97..99";

    [Unique, Valid("1..")] public int missionTID;
    [NumberOf<Mission.MissionTab>, Valid("1 2")] public int missionTab = -1;
    /// <summary>The set to which the mission belongs. MissionRecordDate says which set is current.</summary>
    public int recordNo;
    [TextId] public int nameStringID;
    [TextId(1)] public int descStringID;
    public string iconName = "";
    [NumberOf<MissionType>, Valid(Counted)] public int type = -1;
    [Valid("1..500")] public int needCount;
    [NumberOf<MoneyType>, Valid("0 1")] public int rewardMoneyType = (int)MoneyType.Max;
    public int rewardMoneyValue;
    /// <summary>The points that the tab's counter gets when the reward is claimed.</summary>
    [Valid("0..100")] public int missionPoint;
    /// <summary>The reward with the bonuses of team upgrades.</summary>
    public int buffRewardValue;

    public void Read(ref Cells cells)
    {
        missionTID = cells.Int();
        missionTab = cells.Int();
        recordNo = cells.Int();
        nameStringID = cells.Int();
        descStringID = cells.Int();
        iconName = cells.Text();
        type = cells.Int();
        needCount = cells.Int();
        rewardMoneyType = cells.Int();
        rewardMoneyValue = cells.Int();
        missionPoint = cells.Int();
        buffRewardValue = rewardMoneyValue;
    }

    public void AddMoneyValue(int value) => buffRewardValue += Bonus(value);

    /// <summary>Returns a percentage of the reward. Only full hundreds of the reward count.</summary>
    public int Bonus(int percent) => rewardMoneyValue / 100 * percent;
}

/// <summary>A box that opens when enough points are gathered.</summary>
public sealed class MissionPointData : IRow
{
    [Valid("1 2"), Unique(nameof(record), nameof(needPoint))] public int missionTab;
    public int record;
    [CountsUp(1, Per = [nameof(missionTab), nameof(record)])] public int step;
    [Valid("1.."), Rises(Per = [nameof(missionTab), nameof(record)])] public int needPoint;
    [Asset("SpriteAtlas/Mission")] public string closeBoxIcon = "";
    [Asset("SpriteAtlas/Mission")] public string openBoxIcon = "";
    [RefersTo<ItemData>] public int rewardItemID;
    [Valid("1..")] public int rewardItemCount;

    public void Read(ref Cells cells)
    {
        missionTab = cells.Int();
        record = cells.Int();
        step = cells.Int();
        needPoint = cells.Int();
        closeBoxIcon = cells.Text();
        openBoxIcon = cells.Text();
        rewardItemID = cells.Int();
        rewardItemCount = cells.Int();
    }
}

/// <summary>The day on which a set of missions becomes current, at midnight UTC.</summary>
public sealed class MissionRecordDateData : IRow
{
    [Unique(nameof(tab))] public int record;
    [Valid("1 2", Each = true)] public int tab;
    public DateTime date;

    public void Read(ref Cells cells)
    {
        record = cells.Int();
        tab = cells.Int();
        date = DateTime.TryParseExact(cells.Next(), "yyyyMMdd", null, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var day)
            ? day
            : throw cells.Fault("a day such as 20210401 belongs here");
    }
}
