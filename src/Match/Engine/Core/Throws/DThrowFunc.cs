using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Calculates throws. As in <see cref="BallPhysics"/>, a thrown ball slows down evenly over the ground and falls with half of the
/// real gravity, so that it lands where it should.
/// </summary>
public static partial class DThrowFunc
{
    const float HalfFall = BallPhysicsUtil.cfGravity_ThrowBall / 2;

    /// <summary>Degrees. An outfielder doesn't throw to a base at a steeper angle than this.</summary>
    const float SteepestThrow = 20;

    /// <summary>Metres a second. Even a player without stats gets the ball to its target.</summary>
    const float SlowestThrow = 5;

    static float Slowdown => BallPhysicsConstantsTBL.GetData(BallPhysicsConstantsType.ThrowBallSpeedDecrease);

    public static float GetGeneralThrowTime() => DDefine.General_Throw_Time;

    /// <summary>
    /// In one of the four directions, a man always throws with the same speed. Without a direction, the
    /// speed differs from throw to throw.
    /// </summary>
    public static float CalcSpeed(DPlayer thrower, DEFENSE_DIRECTION dir)
    {
        float percent = dir switch
        {
            DEFENSE_DIRECTION.Front => thrower.Throw_Front_Speed_Rate,
            DEFENSE_DIRECTION.Back => thrower.Throw_Back_Speed_Rate,
            DEFENSE_DIRECTION.ForeHand => thrower.Throw_ForeHand_Speed_Rate,
            DEFENSE_DIRECTION.BackHand => thrower.Throw_BackHand_Speed_Rate,
            _ => 100 + Chance.Match.Range(-thrower.Throw_Speed_Deviation, thrower.Throw_Speed_Deviation),
        };
        return MathF.Max(thrower.Base_Throw_Speed * percent / 100, SlowestThrow);
    }

    /// <summary>How long the ball flies; false when an outfielder can't throw it there.</summary>
    public static bool CalcThrowTime(DPlayer? thrower, Vector3 startPos, Vector3 targetPos, MBaseType targetBase, out float time, bool dontCheckDir)
    {
        time = float.MaxValue;
        if (thrower == null) return false;
        var way = targetPos - startPos;
        var dir = dontCheckDir ? DEFENSE_DIRECTION.None : DPlayerFunc.CalcDirection_WideForeHand(thrower.forwardVector(), thrower.isLeftHand, way);
        float speed = CalcSpeed(thrower, dir), slowdown = Slowdown;
        float rest = speed * speed - 2 * slowdown * way.Length();
        if (rest < 0 && !thrower.isInfielder) return false;

        // If the target is beyond an infielder's reach, the time until the ball stops is used. Without a time, the play would never end.
        float flight = (speed - MathF.Sqrt(MathF.Max(rest, 0))) / slowdown;
        if (targetBase != MBaseType.Relay && !thrower.isInfielder && CalcThrowBallLHAngle(speed, HalfFall * flight) > SteepestThrow) return false;
        time = flight;
        return true;
    }

    public static float CalcRealReachTime(DPlayer thrower, DEFENSE_DIRECTION dir, float expectedReachTime, float motionStartTime, float dist) =>
        MathF.Max(dist / CalcSpeed(thrower, dir), expectedReachTime - motionStartTime);

    public static float Adjust_RealReachTime(DThrowInfo info, float subtract) => info.BallStartTime + info.RealReachTime - subtract;

    // --- How the ball leaves the hand

    public static float CalcThrowBall_fXSpeed(float flyTime, Vector3 start, Vector3 target, bool isAirResist) =>
        Vector3.Distance(start, target) / flyTime + (isAirResist ? Slowdown * flyTime / 2 : 0);

    public static float CalcThrowBall_fYSpeed(DThrowInfo info, float flyTime, Vector3 start, Vector3 target, float fTargetY, float catchDist)
    {
        float xSpeed = Vector3.Distance(start, target) / flyTime;
        if (fTargetY > 0 && start.Y > fTargetY) return CalcToTargetYSpeed(xSpeed, start, target, start.Y - fTargetY, catchDist);
        if (info.IsThrowBound) return CalcOneBoundYSpeed(xSpeed, start, target, start.Y);
        return info.IsHold ? Chance.Match.Range(0.5f, 0.8f) : HalfFall * flyTime;
    }

    /// <summary>
    /// The upward speed of a ball that has fallen by <paramref name="drop"/> when it is still
    /// <paramref name="catchDist"/> metres from its target.
    /// </summary>
    static float CalcToTargetYSpeed(float xSpeed, Vector3 start, Vector3 target, float drop, float catchDist) =>
        UpwardSpeed((Vector3.Distance(start, target) - catchDist) / xSpeed, -drop);

    /// <summary>The upward speed of a ball that bounces shortly before its target.</summary>
    static float CalcOneBoundYSpeed(float xSpeed, Vector3 start, Vector3 target, float height)
    {
        float short_ = Chance.Match.Range(DDefine.Throw_OneBound_BoundPos, DDefine.Throw_OneBound_BoundPos2);
        return UpwardSpeed(Vector3.Distance(start, target) * (1 - short_) / xSpeed, -height);
    }

    public static float CalcYSpeed_WithHandHeight(float flyTime, float startHeight, float targetHeight) => UpwardSpeed(flyTime, targetHeight - startHeight);

    static float UpwardSpeed(float time, float rise) => time > 0 ? (HalfFall * time * time + rise) / time : 0;

    public static float CalcThrowBallSpeed(float xSpeed, float ySpeed) => MathF.Sqrt(xSpeed * xSpeed + ySpeed * ySpeed);
    public static float CalcThrowBallLHAngle(float xSpeed, float ySpeed) => MathF.Atan2(ySpeed, xSpeed) * CalculateUtility.Rad2Angle;

    /// <summary>How far a man must turn from the way he runs to throw there.</summary>
    public static float Calc_ThrowAngle(DPlayer thrower, Vector3 moveVector, Vector3 targetPos) =>
        CalculateUtility.GetAngleXZ(moveVector, targetPos - thrower.FootStepPos);
}
