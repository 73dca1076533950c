/*
 * Answers every call with a default, whatever the arguments: null, false, a zero vector or the
 * enum member with value 0. Most names also exist in RunnerUtility, which does read the tables, so
 * the spelling of the class decides which behaviour a caller gets.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public static partial class RunnerUtiliy
{
    /// <summary>
    /// The exclamation mark only quiets the compiler; callers still receive null.
    /// </summary>
    public static REventMotionData? SelectEventMotion(RunnerState state, int param) => default!;
    public static REventMotionData? SelectEventMotion(REventMotion motion, int param) => default!;
    public static RReachMotionData? SelectReachMotion(RReachMotionCondition? condition) => default!;
    public static RReachMotion CalcHoldReturnType(float reachTime) => default!;
    public static bool RunnerSlidingReach(RReachMotion motion) => default!;
    public static void CallBackSlidingSound(RReachMotion motion) { }
    public static bool CheckLinearMove() => default!;
    public static Vector3 GetAwayPointOnLine(Vector3 center, Vector3 linePoint, Vector3 lineDirection, float distance) => default!;
    public static Vector3 CalcCurveAccelPos(MBaseType targetBase, Vector3 start, float distance) => default!;
    public static MBaseType GetCurrentBaseByDirection(RunDirection direction) => default!;
    public static MBaseType GetTargetBaseByDirection(RunDirection direction) => default!;
}
