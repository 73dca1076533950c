/*
 * Stateless helpers for throws, in three groups: flight times, speeds and angles; checks whether a
 * special kind of throw is possible; and the choice of a motion. They get their input as arguments
 * and share no fields, so the order of calls matters only where one result is passed to the next.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class DThrowFunc
{
    public static float CalcSpeed(DPlayer thrower, DEFENSE_DIRECTION dir) => default!;
    /// <summary>
    /// Gives two answers: the result says yes or no, and the time comes through the out parameter.
    /// </summary>
    public static bool CalcThrowTime(DPlayer? thrower, Vector3 startPos, Vector3 targetPos, MBaseType targetBase, out float time, bool dontCheckDir) { time = default!; return default!; }
    public static float GetGeneralThrowTime() => default!;
    public static float ClacRealRechTime(DPlayer thrower, DEFENSE_DIRECTION dir, float expectedReachTime, float motionStartTime, float dist) => default!;
    /// <summary>
    /// DThrowInfo is a class, so a change to it in here would be seen by its other holders too.
    /// </summary>
    public static float Adjust_RealReachTime(DThrowInfo info, float subtract) => default!;
    public static float CalcThrowBall_fXSpeed(float flyTime, Vector3 start, Vector3 target, bool isAirResist) => default!;
    /// <summary>
    /// DThrowManager.CalcDetail has parameters with the names fTargetY and catchDist that default
    /// to -1, so a caller who passes them on brings -1 here.
    /// </summary>
    public static float CalcThrowBall_fYSpeed(DThrowInfo info, float flyTime, Vector3 start, Vector3 target, float fTargetY, float catchDist) => default!;
    public static float CalcYSpeed_WithHandHeight(float flyTime, float startHeight, float targetHeight) => default!;
    /// <summary>
    /// Both arguments are parts of one velocity, so they must belong to the same flight.
    /// </summary>
    public static float CalcThrowBallSpeed(float xSpeed, float ySpeed) => default!;
    public static float CalcThrowBallLHAngle(float xSpeed, float ySpeed) => default!;
    public static float Calc_ThrowAngle(DPlayer thrower, Vector3 moveVector, Vector3 targetPos) => default!;
    public static DThrowMotionInfo? SelectMotion(DThrowInfo? throwInfo, bool bWaitToThrow) => default!;
    /// <summary>
    /// This check and the four after it take the same arguments, so a caller can try them in turn
    /// with one set of values.
    /// </summary>
    public static bool RunningThrowPossible(DPlayer thrower, Vector3 runDirection, Vector3 startPos, Vector3 targetPos, float angle) => default!;
    public static bool OF_DelayCancelThrowPossible(DPlayer thrower, Vector3 runDirection, Vector3 startPos, Vector3 targetPos, float angle) => default!;
    public static bool DivingThrowPossible(DPlayer thrower, Vector3 runDirection, Vector3 startPos, Vector3 targetPos, float angle) => default!;
    public static bool DivingTossPossible(DPlayer thrower, Vector3 runDirection, Vector3 startPos, Vector3 targetPos, float angle) => default!;
    public static bool BareHandThrowPossible(DPlayer thrower, Vector3 runDirection, Vector3 startPos, Vector3 targetPos, float angle) => default!;
    /// <summary>
    /// The motion comes out as a plain number, which is also the form that
    /// DThrowManager.Setup_Rounding_Network takes.
    /// </summary>
    public static void SelectRoundingThrowMotion(ROUNDING_TYPE roundingType, int RoundingParam, DEFENSE_DIRECTION dir, bool isInfielder, bool alreadyRounding, out int roundingMotion) { roundingMotion = default!; }
}
