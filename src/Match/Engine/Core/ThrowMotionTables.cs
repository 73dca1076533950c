/*
 * Gives static access to the tables from which throws, catches and tags get their motions. They
 * work in pairs: a list of condition rows is searched for a row that fits, and that row's Result
 * is the key of a motion in the keyed table.
 */
namespace Ballclub;

public sealed class DThrowMotionInfoTBL : KeyedTable<DThrowMotionInfoTBL, DThrowMotionInfo>
{
    DThrowMotionInfoTBL() { }
    /// <summary>
    /// An unknown key gives null, so a caller that must have a motion needs its own fallback.
    /// </summary>
    public static new DThrowMotionInfo? GetData(int key) => Inst.dicData.GetValueOrDefault(key);
}

public sealed class DThrowMotionConditionTBL : ListTable<DThrowMotionConditionTBL, DThrowCondition>
{
    DThrowMotionConditionTBL() { }
    /// <summary>
    /// Hands out the table's own list. Its order counts, since the first row that fits decides the
    /// throw.
    /// </summary>
    public static List<DThrowCondition> GetData() => Inst.lstData;
    protected override string Name => FileName;
}

public sealed class DThrowCatchMotionInfoTBL : KeyedTable<DThrowCatchMotionInfoTBL, DThrowCatchMotionInfo>
{
    DThrowCatchMotionInfoTBL() { }
    public static new DThrowCatchMotionInfo? GetData(int key) => Inst.dicData.GetValueOrDefault(key);
}

public sealed class DThrowCatchMotionConditionTBL : ListTable<DThrowCatchMotionConditionTBL, DThrowCatchMotionCondition>
{
    DThrowCatchMotionConditionTBL() { }
    public static List<DThrowCatchMotionCondition> GetData() => Inst.lstData;
}

public sealed class DTagCastMotionInfoTBL : KeyedTable<DTagCastMotionInfoTBL, DTagCastMotionInfo>
{
    DTagCastMotionInfoTBL() { }
    public static new DTagCastMotionInfo? GetData(int key) => Inst.dicData.GetValueOrDefault(key);
}

public sealed class DTagCastMotionConditionTBL : ListTable<DTagCastMotionConditionTBL, DTagCastMotionCondition>
{
    DTagCastMotionConditionTBL() { }
    public static List<DTagCastMotionCondition> GetData() => Inst.lstData;
}
