namespace Ballclub;

public sealed class TeamUpgradeTBL : KeyedTable<TeamUpgradeTBL, TeamUpgradeData>
{
    TeamUpgradeTBL() { }

    protected override string KeyWord => "TeamUpgradeData ID ";
}

public sealed class TeamBadgeTBL : KeyedTable<TeamBadgeTBL, TeamBadgeData>
{
    TeamBadgeTBL() { }

    protected override string Name => "TeamEmblemTBL";
    protected override string KeyWord => "emblemID";

    public static Dictionary<int, TeamBadgeData> GetDataList() => Inst.dicData;
}

public sealed class UniformListTBL : KeyedTable<UniformListTBL, UniformListData>
{
    UniformListTBL() { }

    protected override string KeyWord => "TID";

    /// <summary>The uniform that dresses a team in these parts, at home or away.</summary>
    public static UniformListData? GetData_TeamPartsTID(int teamPartsTID)
    {
        foreach (var row in Inst.dicData.Values)
            if (row.homeTID == teamPartsTID || row.awayTID == teamPartsTID) return row;
        return null;
    }

    public static List<UniformListData>? GetDataList() => Inst.dicData.Count > 0 ? [.. Inst.dicData.Values] : null;

    public override string ToString() => Name;
}
