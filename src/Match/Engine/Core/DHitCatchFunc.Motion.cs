/*
 * Declares the choice of a motion without stored state: a motion type from the plan, condition
 * rows held against the plan, and the motion together with its move type.
 */
namespace Ballclub.Vell.Mechanism;

public static partial class DHitCatchFunc
{
    public static HitCatchMotionType DecideMotionType(DHitCatchInfo plan) => default!;
    public static DHitCatchMotionInfo? SelectMotion(DHitCatchInfo? plan, out HitCatchMotionType motionType, out HIT_CATCH_MOVE_TYPE moveType) { motionType = default!; moveType = default!; return default!; }
    public static DHitCatchMotionInfo? CheckCondition(List<DHitCatchCondition>? rows, DHitCatchInfo? plan, bool randomize, bool checkStart) => default!;
}
