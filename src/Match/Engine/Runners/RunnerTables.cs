/*
 * Holds the rows and constants that decide how runners move, each table read from the file that
 * its FileName gives. The base classes do the reading and hand the rows to Add or Take, and other
 * code asks through the static GetData methods or through Inst. Constants are looked up by enum
 * value, reach motions by name, and path sections by type and base, while event motions stay a
 * plain list that callers search from the top.
 */
namespace Ballclub;

/// <summary>In the file, each number comes after a name and a remark.</summary>
public sealed class DefaultRunnerConstTBL : RuleTable<DefaultRunnerConstTBL, DefaultRunnerConstType>
{
    DefaultRunnerConstTBL() { }
    protected override string FileName => "DefaultRunnerConstTBL";
    protected override int? CellsBefore => 2;
    protected override string KeyWord => "type";
}

public sealed class AddRunnerConstTBL : RuleTable<AddRunnerConstTBL, AddRunnerConstType>
{
    AddRunnerConstTBL() { }
    protected override string FileName => "AddRunner";
    protected override string KeyWord => "type";
    public override string ToString() => $"AddRunner({data.Length})";
}

public sealed class OffenseConstTBL : ConstTable<OffenseConstTBL, OffenseConst>
{
    OffenseConstTBL() { }
    protected override string FileName => "OffenseConstTBL";
    protected override int? CellsBefore => 2;
    /// <summary>
    /// The base class takes the values first, and then a list longer than Size is refused as well.
    /// With a Size of 10, ten values pass and eleven don't.
    /// </summary>
    protected override bool Take(List<float> values) => base.Take(values) && values.Count <= Size;
}

public sealed class BatterConstTBL : ConstTable<BatterConstTBL, BatterConst>
{
    BatterConstTBL() { }
    protected override string FileName => "BatterConstTBL";
    protected override int? CellsBefore => 2;
    protected override bool Take(List<float> values) => base.Take(values) && values.Count <= Size;
}

public sealed class RunnerMotionConstTBL : ConstTable<RunnerMotionConstTBL, RunnerMotionConstType>
{
    RunnerMotionConstTBL() { }
    protected override string FileName => "RunnerMotionConstTBL";
    protected override int? CellsBefore => 2;
}

public sealed class RunnerEventMotionTBL : ListTable<RunnerEventMotionTBL, REventMotionData>
{
    RunnerEventMotionTBL() { }
    protected override string FileName => "REventMotionData";
    /// <summary>
    /// This is the table's own list, not a copy. RunnerUtility.SelectEventMotion takes the first
    /// row that fits, so changing the order changes the motions.
    /// </summary>
    public List<REventMotionData> GetTBL() => lstData;
}

public sealed class RunnerReachMotionTBL : Table<RunnerReachMotionTBL, RReachMotionData>
{
    readonly Dictionary<RReachMotion, RReachMotionData> motionTBL = [];

    RunnerReachMotionTBL() { }

    protected override string FileName => "RReachMotionData";
    protected override int Count => motionTBL.Count;
    /// <summary>
    /// A motion may have one row at most, because Dictionary.Add throws on a second one with the
    /// same name.
    /// </summary>
    protected override void Add(RReachMotionData row) => motionTBL.Add(row.motionName, row);
    public override void Destroy() => motionTBL.Clear();

    /// <summary>
    /// Null means either that no motion was chosen or that the motion has no row. Callers have to
    /// handle both in the same way.
    /// </summary>
    public static RReachMotionData? GetData(RReachMotion motion) =>
        motion == RReachMotion.None ? null : Inst.motionTBL.GetValueOrDefault(motion);

    /// <summary>-1 for a motion without a row.</summary>
    public static float GetMotionActValue(RReachMotion motion) => GetData(motion)?.actValue ?? -1;
}

/// <summary>Sections of the runners' paths, by kind of path and the base where the runner stood.</summary>
public sealed class RunPathTBL : Table<RunPathTBL, RunPathData>
{
    readonly Dictionary<runPathType, Dictionary<int, List<RunPathData>>> hashData = [];

    RunPathTBL() { }

    protected override string FileName => "RunPathTBL";
    /// <summary>
    /// Counts the kinds of path, not the sections: 20 rows of 3 kinds give 3.
    /// </summary>
    protected override int Count => hashData.Count;

    protected override void Add(RunPathData row)
    {
        // Both levels are created when their first row arrives. Sections of the same kind and base
        // are appended, so they keep the order in which the rows come, and duplicates stay.
        if (!hashData.TryGetValue(row.type, out var bases)) hashData.Add(row.type, bases = []);
        if (!bases.TryGetValue(row.stdBase, out var sections)) bases.Add(row.stdBase, sections = []);
        sections.Add(row);
    }

    public override void Destroy() => hashData.Clear();

    public static Dictionary<runPathType, Dictionary<int, List<RunPathData>>> GetHashData() => Inst.hashData;
}
