/*
 * Declares the tables for throw, throw-catch and tag motions, a motion info table and a condition
 * list for each. Every class passes itself to its generic base as a type argument, and the
 * condition lists are read through a static GetData that goes to the inherited Inst.
 */
namespace Ballclub;

public sealed class DThrowMotionInfoTBL : MotionInfoTable<DThrowMotionInfoTBL, DThrowMotionInfo>
{
    /// <summary>
    /// Private by default, so other classes cannot construct a second table with new.
    /// </summary>
    DThrowMotionInfoTBL() { }
}

public sealed class DThrowMotionConditionTBL : ListTable<DThrowMotionConditionTBL, DThrowCondition>
{
    DThrowMotionConditionTBL() { }
    /// <summary>
    /// Passes on the shared instance's lstData without copying it here, so treat the list as
    /// read-only.
    /// </summary>
    public static List<DThrowCondition> GetData() => Inst.lstData;
    protected override string Name => FileName;
}

public sealed class DThrowCatchMotionInfoTBL : MotionInfoTable<DThrowCatchMotionInfoTBL, DThrowCatchMotionInfo>
{
    DThrowCatchMotionInfoTBL() { }
}

public sealed class DThrowCatchMotionConditionTBL : ListTable<DThrowCatchMotionConditionTBL, DThrowCatchMotionCondition>
{
    DThrowCatchMotionConditionTBL() { }
    public static List<DThrowCatchMotionCondition> GetData() => Inst.lstData;
}

public sealed class DTagCastMotionInfoTBL : MotionInfoTable<DTagCastMotionInfoTBL, DTagCastMotionInfo>
{
    DTagCastMotionInfoTBL() { }
}

public sealed class DTagCastMotionConditionTBL : ListTable<DTagCastMotionConditionTBL, DTagCastMotionCondition>
{
    DTagCastMotionConditionTBL() { }
    public static List<DTagCastMotionCondition> GetData() => Inst.lstData;
}
