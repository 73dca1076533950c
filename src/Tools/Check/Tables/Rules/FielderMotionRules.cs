/*
 * Checks the lists from which a fielder's motion is chosen by conditions. The public Check goes
 * through each sheet of the row type, tests every row against the known motions and for its place,
 * and then calls the Check for the whole sheet, which a derived class may override. Derived
 * classes can also change what counts as a row that always fits, with the text that explains it.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>
/// Lists of motions with their conditions: each row names an existing motion, and only the last row always fits. So a fielder
/// always finds a motion, and no row is out of reach.
/// </summary>
abstract class MotionConditionRule<TRow, TCondition, TMotion> : ITableRule
    where TRow : MotionCondition<TCondition> where TCondition : struct, Enum where TMotion : IKeyedRow
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        var motions = tables.Rows<TMotion>().Select(static motion => motion.Key).ToHashSet();
        foreach (var sheet in tables.Of(typeof(TRow)))
        {
            foreach (var line in sheet.Lines)
            {
                var row = (TRow)line.Row;
                if (!motions.Contains(row.Result)) yield return line.Fault(1, $"there is no motion {row.Result}");
                // The two sides must agree: a row that always fits must be the last, and the last
                // must always fit. The comparison therefore catches both mistakes, and the text
                // tells which one it is.
                if (FitsAlways(row) != (line == sheet.Lines[^1]))
                    yield return line.Fault(0, FitsAlways(row) ? "a row that always fits hides all below it" : $"the last row must fit always: it has {LastCondition}");
            }
            foreach (var fault in Check(sheet)) yield return fault;
        }
    }

    protected virtual string LastCondition => "no condition";
    protected virtual bool FitsAlways(TRow row) => row.Count == 0;
    protected virtual IEnumerable<Fault> Check(TableSheet sheet) => [];
}

sealed class HitCatchRule : MotionConditionRule<DHitCatchCondition, HIT_CATCH_CONDITION_TYPE, DHitCatchMotionInfo>;

sealed class TagRule : MotionConditionRule<DTagCastMotionCondition, TAG_CAST_CONDITION_TYPE, DTagCastMotionInfo>;

sealed class ThrowCatchRule : MotionConditionRule<DThrowCatchMotionCondition, THROW_CATCH_CONDITION_TYPE, DThrowCatchMotionInfo>
{
    protected override IEnumerable<Fault> Check(TableSheet sheet)
    {
        // The row at the end of the sheet must also have the highest Priority, since the rows are
        // ranked by it. If the last has 10, a row with 12 is a fault and another 10 passes. Last
        // needs at least one row.
        int last = sheet.Rows<DThrowCatchMotionCondition>().Last().Priority;
        foreach (var line in sheet.Lines)
            if (((DThrowCatchMotionCondition)line.Row).Priority > last) yield return line.Fault(2, $"the last row, which always fits, comes before this one with its {last}");
    }
}

/// <summary>
/// Throws that the match requests by their type, however the ball was caught. A row without a type would fit all of these requests.
/// </summary>
sealed class ThrowRule : MotionConditionRule<DThrowCondition, THROW_CONDITION_TYPE, DThrowMotionInfo>
{
    static readonly int[] asked = [1, 6, 7, 11, 14];

    protected override string LastCondition => "only ThrowType 0";
    /// <summary>
    /// A row with nothing but ThrowType 0 counts as always fitting, because the check below demands
    /// a ThrowType in every row and the last one can't do without it.
    /// </summary>
    protected override bool FitsAlways(DThrowCondition row) => row.Count == 0 || row.Count == 1 && Has(row, THROW_CONDITION_TYPE.ThrowType, 0);

    protected override IEnumerable<Fault> Check(TableSheet sheet)
    {
        foreach (var line in sheet.Lines)
            if (!((DThrowCondition)line.Row).ConditionType.Contains(THROW_CONDITION_TYPE.ThrowType))
                yield return line.Fault(0, "without a ThrowType the row allows every special throw; 0 is a normal one");
        // A row with CatchRun doesn't count, as it fits only some catches. The missing row has no
        // line, so the fault goes to the last line of the sheet.
        foreach (int type in asked)
            if (!sheet.Rows<DThrowCondition>().Any(row => Has(row, THROW_CONDITION_TYPE.ThrowType, type) && !row.ConditionType.Contains(THROW_CONDITION_TYPE.CatchRun)))
                yield return sheet.Fault(sheet.LastLine, 0, $"a row for ThrowType {type} without CatchRun is missing");
    }

    /// <summary>
    /// Type and parameter belong together by their index, and only the first Count entries are
    /// compared.
    /// </summary>
    static bool Has(DThrowCondition row, THROW_CONDITION_TYPE type, int value)
    {
        for (int i = 0; i < row.Count; i++)
            if (row.ConditionType[i] == type && row.ConditionParam[i] == value) return true;
        return false;
    }
}
