/*
 * Finds team, group, resource and division rows by values other than a plain key lookup. The
 * searches walk all rows until the first match, so their cost grows with the table. A miss returns
 * null; the TeamListTBL searches also log an error, while the TeamResourceTBL one stays silent.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

public sealed partial class TeamListTBL
{
    public static TeamListData? GetDataByYear(int teamGroupTID, int year)
    {
        foreach (var row in Inst.dicData.Values)
            if (row.teamGroupTID == teamGroupTID && row.year == year) return row;
        Log.Error($"[TBL] {Inst} : team.no({teamGroupTID} team.yaer{year}) is not exists!");
        return null;
    }

    public static string? GetBadgeFileName(int badgeID)
    {
        foreach (var row in Inst.dicData.Values)
            if (row.badgeID == badgeID) return row.teamEmblemName;
        Log.Error($"[TBL] {Inst} : teamBadgeID = {badgeID}) is not exists!");
        return null;
    }

    /// <summary>
    /// Both dictionaries hold the same row type but are filled under different names, so the flag
    /// must fit the kind of key the caller has.
    /// </summary>
    public static Dictionary<int, TeamListData> GetDicData(bool byTeamGroup) => byTeamGroup ? Inst.dicTeamGroup : Inst.dicData;
}

public sealed partial class TeamGroupTBL
{
    public static List<TeamGroupData> GetListData() => Inst.lstData;
    public static int GetRandomKey() => Inst.lstData[Chance.Show.Range(0, Inst.lstData.Count)].teamGroupNo;
}

public sealed partial class TeamResourceTBL
{
    public static TeamResourceData? GetDataByTeamGroupTID(int teamGroupTID)
    {
        foreach (var row in Inst.dicData.Values)
            if (row.teamGroupTID == teamGroupTID) return row;
        return null;
    }
}

public sealed partial class TeamDivisionTBL
{
    /// <summary>
    /// This hides the inherited GetData, so the base type is named in full: a bare call would come
    /// back here and recurse. Divisions below 1 give null without asking the table.
    /// </summary>
    public static new TeamDivisionData? GetData(int division) =>
        division < 1 ? null : KeyedTable<TeamDivisionTBL, TeamDivisionData>.GetData(division);
}
