using Ballclub.Pvp;

namespace Ballclub;

/// <summary>The daily or weekly reward for a range of ranks.</summary>
public sealed class PvpRewardUserRankData : IRow
{
    const int Items = 4;

    [Valid("1..")] public int rankMin;
    public int rankMax;
    [Valid("1..3"), Unique(nameof(rankMin))] public RewardType rewardType = RewardType.Max;
    /// <summary>This includes empty places, so code that shows the items must skip those with count 0.</summary>
    public readonly List<ItemUnit> lstItemUnit = [];

    public void Add(int itemID, int itemCount) => lstItemUnit.Add(new ItemUnit(itemID, itemCount));

    public void Read(ref Cells cells)
    {
        rankMin = cells.Int();
        rankMax = cells.Int();
        rewardType = (RewardType)cells.Int();
        for (int i = 0; i < Items; i++) Add(cells.Int(), cells.Int());
    }
}

/// <summary>A range of ranks with its rewards. The first row of a range decides where it ends.</summary>
public sealed class PvpRewardUserRankDataSet(int rankMin, int rankMax)
{
    public readonly int rankMin = rankMin, rankMax = rankMax;
    public readonly Dictionary<RewardType, PvpRewardUserRankData> dicData = [];

    public PvpRewardUserRankData? GetDataByType(RewardType type) => dicData.GetValueOrDefault(type);
}

/// <summary>The reward at the end of a season for everyone in a club, depending on the club's rank.</summary>
[Rows(5)]
public sealed class PvpRewardTeamRankData : IRow
{
    const int Items = 4;

    [CountsUp(1)] public int rank;
    public readonly List<ItemUnit> lstItemUnit = [];

    public void Add(int itemID, int itemCount) => lstItemUnit.Add(new ItemUnit(itemID, itemCount));

    public void Read(ref Cells cells)
    {
        rank = cells.Int();
        for (int i = 0; i < Items; i++) Add(cells.Int(), cells.Int());
    }
}
