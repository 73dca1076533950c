/*
 * Gives each kind of catch its own table of conditions, beside one table of the motions
 * themselves. The condition tables share a base that takes the table's own type as TTable, so
 * GetData called on one class reads that class's instance and no other's. Such a list fits the
 * rows parameter of DHitCatchFunc.CheckCondition. Loose balls need no conditions:
 * DLooseBallCatchManager picks a motion by direction or role and looks it up by number in
 * DHitCatchMotionInfoTBL.
 */
namespace Ballclub;

public sealed class DHitCatchMotionInfoTBL : MotionInfoTable<DHitCatchMotionInfoTBL, DHitCatchMotionInfo>
{
    /// <summary>
    /// Private, so other classes can't make a second table with new and have to go through the
    /// static access.
    /// </summary>
    DHitCatchMotionInfoTBL() { }
}

/// <summary>Motions of one kind of catch, tried in the order of the file.</summary>
public abstract class HitCatchMotionTable<TTable> : ListTable<TTable, DHitCatchCondition>
    where TTable : HitCatchMotionTable<TTable>
{
    /// <summary>
    /// No copy is made here, so treat the list as read-only: sorting it would change which motion
    /// is tried first.
    /// </summary>
    public static List<DHitCatchCondition> GetData() => Inst.lstData;
    protected override string Name => FileName;
}

public sealed class DHitCatchMotion_Easy_High_FlyTBL : HitCatchMotionTable<DHitCatchMotion_Easy_High_FlyTBL>
{
    DHitCatchMotion_Easy_High_FlyTBL() { }
}

public sealed class DHitCatchMotion_Easy_GroundTBL : HitCatchMotionTable<DHitCatchMotion_Easy_GroundTBL>
{
    DHitCatchMotion_Easy_GroundTBL() { }
}

public sealed class DHitCatchMotion_Easy_WaistTBL : HitCatchMotionTable<DHitCatchMotion_Easy_WaistTBL>
{
    DHitCatchMotion_Easy_WaistTBL() { }
}

public sealed class DHitCatchMotion_Easy_HeightTBL : HitCatchMotionTable<DHitCatchMotion_Easy_HeightTBL>
{
    DHitCatchMotion_Easy_HeightTBL() { }
}

public sealed class DHitCatchMotion_SafeFast_GroundTBL : HitCatchMotionTable<DHitCatchMotion_SafeFast_GroundTBL>
{
    DHitCatchMotion_SafeFast_GroundTBL() { }
}

public sealed class DHitCatchMotion_SafeFast_WaistTBL : HitCatchMotionTable<DHitCatchMotion_SafeFast_WaistTBL>
{
    DHitCatchMotion_SafeFast_WaistTBL() { }
}

public sealed class DHitCatchMotion_SafeFast_HeightTBL : HitCatchMotionTable<DHitCatchMotion_SafeFast_HeightTBL>
{
    DHitCatchMotion_SafeFast_HeightTBL() { }
}

public sealed class DHitCatchMotion_Tough_GroundTBL : HitCatchMotionTable<DHitCatchMotion_Tough_GroundTBL>
{
    DHitCatchMotion_Tough_GroundTBL() { }
}

public sealed class DHitCatchMotion_Tough_WaistTBL : HitCatchMotionTable<DHitCatchMotion_Tough_WaistTBL>
{
    DHitCatchMotion_Tough_WaistTBL() { }
}

public sealed class DHitCatchMotion_Tough_HeightTBL : HitCatchMotionTable<DHitCatchMotion_Tough_HeightTBL>
{
    DHitCatchMotion_Tough_HeightTBL() { }
}

public sealed class DHitCatchMotion_Dynamic_GroundTBL : HitCatchMotionTable<DHitCatchMotion_Dynamic_GroundTBL>
{
    DHitCatchMotion_Dynamic_GroundTBL() { }
}

public sealed class DHitCatchMotion_Line_DriveTBL : HitCatchMotionTable<DHitCatchMotion_Line_DriveTBL>
{
    DHitCatchMotion_Line_DriveTBL() { }
}

public sealed class DHitCatchMotion_Fence_PlayTBL : HitCatchMotionTable<DHitCatchMotion_Fence_PlayTBL>
{
    DHitCatchMotion_Fence_PlayTBL() { }
}
