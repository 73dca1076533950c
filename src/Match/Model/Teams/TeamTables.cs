/*
 * Holds the tables that describe teams: by year, by club, by level, and their resources, colors,
 * divisions and uniforms. Some keep a second index beside the dictionary of KeyedTable, filled in
 * Add and emptied in Destroy, so both overrides must change together. TeamLevelTBL also adds up
 * the experience of its rows while they load, and its lookups by experience depend on these
 * totals.
 */
namespace Ballclub;

/// <summary>Teams by year and club. The latest team of each club can also be found by the club.</summary>
public sealed partial class TeamListTBL : KeyedTable<TeamListTBL, TeamListData>
{
    readonly Dictionary<int, TeamListData> dicTeamGroup = [];

    TeamListTBL() { }

    protected override string KeyWord => "team.id";

    protected override void Add(TeamListData row)
    {
        base.Add(row);
        // The highest teamTID wins, whatever the order of the rows: 201, 203 and 202 of one club
        // leave 203.
        if (!dicTeamGroup.TryGetValue(row.teamGroupTID, out var latest) || row.teamTID > latest.teamTID) dicTeamGroup[row.teamGroupTID] = row;
    }

    public override void Destroy()
    {
        base.Destroy();
        // Otherwise clubs would still lead to rows of the table that was dropped.
        dicTeamGroup.Clear();
    }

    public static new int Count => Inst.dicData.Count;

    /// <summary>
    /// An unknown club is reported to TableManager before null is returned.
    /// </summary>
    public static TeamListData? GetDataByTeamGroupTID(int teamGroupTID)
    {
        if (Inst.dicTeamGroup.TryGetValue(teamGroupTID, out var row)) return row;
        TableManager.Missing(Inst, "team.no", teamGroupTID);
        return null;
    }

    public override string ToString() => $"{Name}({dicData.Count},{dicTeamGroup.Count})";
}

public sealed partial class TeamGroupTBL : KeyedTable<TeamGroupTBL, TeamGroupData>
{
    readonly List<TeamGroupData> lstData = [];

    TeamGroupTBL() { }

    protected override string KeyWord => "team";

    protected override void Add(TeamGroupData row)
    {
        base.Add(row);
        lstData.Add(row);
    }

    public override void Destroy()
    {
        base.Destroy();
        lstData.Clear();
    }

    /// <summary>
    /// Numbers below 1 mean no club, and give null without a lookup in the base table.
    /// </summary>
    public static new TeamGroupData? GetData(int teamGroupTID) =>
        teamGroupTID < 1 ? null : KeyedTable<TeamGroupTBL, TeamGroupData>.GetData(teamGroupTID);

    public static Dictionary<int, TeamGroupData> GetData() => Inst.dicData;
}

public sealed class TeamLevelTBL : KeyedTable<TeamLevelTBL, TeamLevelData>
{
    readonly List<TeamLevelData> steps = [];

    TeamLevelTBL() { }

    public static int maxLevel { get; private set; }
    public static long maxExp { get; private set; }

    protected override string KeyWord => "level";

    protected override void Add(TeamLevelData row)
    {
        // Each total builds on the row before, so the rows must arrive in the order of their
        // levels. For example, needExp values of 0, 100 and 150 give totals of 0, 100 and 250.
        row.totalExp = row.needExp + (steps.Count > 0 ? steps[^1].totalExp : 0);
        base.Add(row);
        steps.Add(row);
        maxLevel = Math.Max(maxLevel, row.level);
        maxExp = Math.Max(maxExp, row.totalExp);
    }

    public override void Destroy()
    {
        base.Destroy();
        steps.Clear();
        // The next table may have fewer levels.
        maxLevel = 0;
        maxExp = 0;
    }

    public static TeamLevelData? GetDataByLevel(int level) => GetData(level);
    /// <summary>
    /// From maxExp on, the highest level is returned directly, so experience beyond the table still
    /// has a row. With totals of 0, 100 and 250, this holds for 250 and more; smaller values go
    /// through LevelSteps.
    /// </summary>
    public static TeamLevelData? GetDataByExp(long exp) => exp >= maxExp ? GetData(maxLevel) : LevelSteps.At(Inst.steps, exp).Row;
    /// <summary>
    /// Without a row, for example while the table is empty, the level is 1.
    /// </summary>
    public static int GetLevelByExp(long exp) => GetDataByExp(exp)?.level ?? 1;
}

public sealed partial class TeamResourceTBL : KeyedTable<TeamResourceTBL, TeamResourceData>
{
    TeamResourceTBL() { }

    protected override string KeyWord => "team.id";

    public static new int Count => Inst.dicData.Count;
}

public sealed class TeamColorTBL : KeyedTable<TeamColorTBL, TeamColorData>
{
    TeamColorTBL() { }

    protected override string KeyWord => "color";

    /// <summary>
    /// 0 means no color, so it gives null without a lookup.
    /// </summary>
    public static new TeamColorData? GetData(int tid) => tid == 0 ? null : KeyedTable<TeamColorTBL, TeamColorData>.GetData(tid);
}

public sealed partial class TeamDivisionTBL : KeyedTable<TeamDivisionTBL, TeamDivisionData>
{
    TeamDivisionTBL() { }

    protected override string KeyWord => "team";
}

/// <summary>The uniform parts of each team.</summary>
public sealed class TeamUniformTBL : KeyedTable<TeamUniformTBL, TeamUniformData>
{
    TeamUniformTBL() { }

    protected override string KeyWord => "uniform";
}
