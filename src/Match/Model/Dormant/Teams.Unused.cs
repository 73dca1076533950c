/*
 * Looks up the rows for creating a team, and those for badges, uniforms, buffs and decks. Searches
 * by team group return the first match; on a miss they report it through TableManager.Missing and
 * then return null, so callers must still handle null.
 */
namespace Ballclub;

public sealed partial class TeamCreateListTBL
{
    public static TeamCreateListData? GetData(int teamGroupTID)
    {
        var data = Inst.lstData.Find(row => row.teamGroupTID == teamGroupTID);
        if (data == null) TableManager.Missing(Inst, "teamGroupTID", teamGroupTID);
        return data;
    }
}

public sealed partial class TeamCreateLineupDataList
{
    /// <summary>
    /// FindAll builds a new list, so callers can reorder it without disturbing lstLineupData. The
    /// rows in it are shared.
    /// </summary>
    public List<TeamCreateLineupData> GetPitcherDataList() => lstLineupData.FindAll(row => IsPitcher(row.position));
    public List<TeamCreateLineupData> GetBatterDataList() => lstLineupData.FindAll(row => IsBatter(row.position));
}

public sealed partial class TeamBadgeTBL
{
    public static Dictionary<int, TeamBadgeData> GetDataList() => Inst.dicData;
}

public sealed partial class UniformListTBL
{
    /// <summary>Returns the uniform to which these parts belong, at home or away.</summary>
    public static UniformListData? GetData_TeamPartsTID(int teamPartsTID)
    {
        // A uniform has one ID for each set of parts: with homeTID 11 and awayTID 12, both 11 and
        // 12 lead to the same row.
        foreach (var row in Inst.dicData.Values)
            if (row.homeTID == teamPartsTID || row.awayTID == teamPartsTID) return row;
        return null;
    }

    /// <summary>
    /// An empty table gives null rather than an empty list.
    /// </summary>
    public static List<UniformListData>? GetDataList() => Inst.dicData.Count > 0 ? [.. Inst.dicData.Values] : null;
}

public sealed partial class TeamBuffSortData
{
    public int groupCount => lstGroupID.Count;
}

public sealed partial class TeamBuffCardKindTBL
{
    public static TeamBuffCardKindListData? GetDataListByTeamID(int teamID) => Find(teamID);
}

public sealed partial class TeamDeckTBL
{
    public static TeamDeckData? GetData(int teamGroupTID)
    {
        var data = Inst.lstData.Find(row => row.teamGroupTID == teamGroupTID);
        if (data == null) TableManager.Missing(Inst, "teamID", teamGroupTID);
        return data;
    }
}
