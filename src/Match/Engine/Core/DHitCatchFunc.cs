/*
 * Groups the calculations about catching a batted ball as static calls that keep no fields, so
 * ball, fielder and plan come in as arguments. Bound balls and jump catches are passed as two
 * separate lists of DHitCatchParseBall, and a plan travels as a DHitCatchInfo.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class DHitCatchFunc
{
    /// <summary>
    /// Two ranges are provided for because an arc can cross a band of heights twice: one that peaks
    /// at 3 m passes 1 to 2 m while rising and again while falling.
    /// </summary>
    public static bool GetCatchableRange(BallBounceItem segment, float low, float high, out float s1, out float e1, out float s2, out float e2) { s1 = default!; e1 = default!; s2 = default!; e2 = default!; return default!; }
    public static DHitCatchInfo? SafeCatchCheck(DHitCatchInfo? plan, BallPhysics ball, List<DHitCatchParseBall> bound, List<DHitCatchParseBall> jump) => default!;
    public static DHitCatchInfo Calc_Best_Reach_Time(BallPhysics ball, DPlayer player, List<DHitCatchParseBall> bound, List<DHitCatchParseBall> jump, HIT_CATCH_SPEED_TYPE speedType) => default!;
    public static DHitCatchInfo Calc_Best_CatchTime_ByAttribute(BallPhysics ball, DPlayer player, List<DHitCatchParseBall> bound, List<DHitCatchParseBall> jump, HIT_CATCH_SPEED_TYPE speedType) => default!;
    public static bool ArriveTimeCheck(DPlayer player, Vector3 point, float ballTime, BallPhysics ball, bool isFencePlay, HIT_CATCH_SPEED_TYPE speedType) => default!;
    public static bool ChecckFoulFenceCatch(BallBounceItem first, Vector3 catchPos, DPlayer? player, Foul_Fence_Catch_Level level, out DHitCatchInfo info) { info = default!; return default!; }
    /// <summary>
    /// Returns nothing, so an outcome could reach the caller only through the objects passed in or
    /// shared state.
    /// </summary>
    public static void Calc_Hustle(BallPhysics ball, DPlayer? first, DPlayer? second, DPlayer? third, DPlayer? shortstop) { }
    public static bool IsJumpCatchPosition(E_PLAYER_POSITION role) => default!;
    public static bool IsFenceCatchPosition(E_PLAYER_POSITION role) => default!;
    public static HitCatchMotionType DecideMotionType(DHitCatchInfo plan) => default!;
    /// <summary>
    /// The result may be null, so check it before use; the two out values are assigned in either
    /// case.
    /// </summary>
    public static DHitCatchMotionInfo? SelectMotion(DHitCatchInfo? plan, out HitCatchMotionType motionType, out HIT_CATCH_MOVE_TYPE moveType) { motionType = default!; moveType = default!; return default!; }
    public static DHitCatchMotionInfo? CheckCondition(List<DHitCatchCondition>? rows, DHitCatchInfo? plan, bool randomize, bool checkStart) => default!;
}
