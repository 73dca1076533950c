using Ballclub.Pvp;

namespace Ballclub;

/// <summary>What a span of ranks is paid by the day or the week.</summary>
public sealed class PvpRewardUserRankData : IRow
{
    const int Items = 4;

    [Valid("1..")] public int rankMin;
    public int rankMax;
    [Valid("1..3"), Unique(nameof(rankMin))] public RewardType rewardType = RewardType.Max;
    /// <summary>Empty places too: whoever shows them skips those without a count.</summary>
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

/// <summary>A span of ranks with its rewards; the first row of a span says how far it reaches.</summary>
public sealed class PvpRewardUserRankDataSet(int rankMin, int rankMax)
{
    public readonly int rankMin = rankMin, rankMax = rankMax;
    public readonly Dictionary<RewardType, PvpRewardUserRankData> dicData = [];

    public PvpRewardUserRankData? GetDataByType(RewardType type) => dicData.GetValueOrDefault(type);
}

/// <summary>What everyone in a club is paid for its rank at the end of a season.</summary>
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
