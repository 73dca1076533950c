/*
 * Reads the PvP settings and the rewards by rank, where player rewards are grouped into rank spans
 * as rows are added and team rewards are found by exact rank.
 */
namespace Ballclub;

public sealed class PvpConfigTBL : ConstTable<PvpConfigTBL, PvpConfigType>
{
    PvpConfigTBL() { }
    protected override string FileName => "PvPConfig";
    protected override int? CellsBefore => null;
    protected override string KeyWord => "rule";

    public static new int GetData(PvpConfigType rule) => (int)ConstTable<PvpConfigTBL, PvpConfigType>.GetData(rule);
}

public sealed class PvpRewardUserRankTBL : Table<PvpRewardUserRankTBL, PvpRewardUserRankData>
{
    public readonly List<PvpRewardUserRankDataSet> lstDataSet = [];

    PvpRewardUserRankTBL() { }
    protected override string Name => "RewardUserRankTBL";
    protected override string FileName => "PvPRewardUserRank";
    protected override int Count => lstDataSet.Count;

    protected override void Add(PvpRewardUserRankData row)
    {
        // Only rankMin decides the span: two rows for ranks 1 to 10 with different reward types
        // share one set, and a later row's rankMax is ignored.
        var span = lstDataSet.Find(set => set.rankMin == row.rankMin);
        if (span == null) lstDataSet.Add(span = new PvpRewardUserRankDataSet(row.rankMin, row.rankMax));
        span.dicData.Add(row.rewardType, row);
    }

    /// <summary>
    /// Empties the very list that GetDataList hands out, so a caller who kept it sees it empty too.
    /// </summary>
    public override void Destroy() => lstDataSet.Clear();

    public static List<PvpRewardUserRankDataSet> GetDataList() => Inst.lstDataSet;
}

public sealed class PvpRewardTeamRankTBL : ListTable<PvpRewardTeamRankTBL, PvpRewardTeamRankData>
{
    PvpRewardTeamRankTBL() { }
    protected override string Name => "RewardTeamRankTBL";
    protected override string FileName => "PvPRewardTeamRank";

    public static PvpRewardTeamRankData? GetData(int rank)
    {
        // No nearest rank is tried: a rank without a row is reported and gives null.
        if (Inst.lstData.Find(row => row.rank == rank) is { } data) return data;
        TableManager.Missing(Inst, "rank", rank);
        return null;
    }
}
