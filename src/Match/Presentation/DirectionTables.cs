/*
 * Arranges the rows of staged scenes by type and link, and looks up the times that belong to a
 * scene. Loading calls Add for one row at a time, which builds a list of groups for each type.
 */
namespace Ballclub;

/// <summary>The staged scenes. Each has several groups of rows, in the order of the file.</summary>
public sealed class IngameDirectionConditionTBL : Table<IngameDirectionConditionTBL, IngameDirectionConditionData>
{
    /// <summary>Rows that are played together.</summary>
    public sealed class Group(int link)
    {
        public readonly int directionLink = link;
        public readonly List<IngameDirectionConditionData> rows = [];
    }

    readonly Dictionary<IngameDirectionType, List<Group>> dicData = [];

    IngameDirectionConditionTBL() { }

    /// <summary>
    /// Counts the types of scenes, not the groups or rows.
    /// </summary>
    protected override int Count => dicData.Count;

    protected override void Add(IngameDirectionConditionData row)
    {
        if (!dicData.TryGetValue(row.type, out var groups)) dicData.Add(row.type, groups = []);
        // Rows with the same link needn't stand together. Links 5, 7, 5 give two groups: 5 with
        // the first and third row, then 7.
        var group = groups.Find(g => g.directionLink == row.directionLink);
        if (group == null) groups.Add(group = new Group(row.directionLink));
        group.rows.Add(row);
    }

    public override void Destroy() => dicData.Clear();

    /// <summary>
    /// An unknown type gives null without a report. The list is the table's own, so callers mustn't
    /// change it.
    /// </summary>
    public static List<Group>? GetData(IngameDirectionType type) => Inst.dicData.GetValueOrDefault(type);
}

public sealed class IngameDirectionInfoTBL : KeyedTable<IngameDirectionInfoTBL, IngameDirectionInfoData>
{
    IngameDirectionInfoTBL() { }
    protected override string KeyWord => "IngameDirectionInfo";

    /// <summary>
    /// A missing row gives 0, just like a row whose time is 0.
    /// </summary>
    public static float GetPlayTime(IngameDirectionInfo info) => GetData((int)info)?.playTime ?? 0;
    public static float GetSkipDelayTime(IngameDirectionInfo info) => GetData((int)info)?.skipDelayTime ?? 0;
}

public sealed partial class IngameDirectionConstTBL : ConstTable<IngameDirectionConstTBL, eIngameDirectionConst>
{
    IngameDirectionConstTBL() { }
    protected override int? CellsBefore => null;
}
