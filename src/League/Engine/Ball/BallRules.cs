namespace Ballclub;

/// <summary>How the ball slows down and bounces.</summary>
public enum BallPhysicsConstantsType
{
    BallSpeedDecreasePer10ThousandSec, BallBounce_Min_Power, BallBounce_Max_Power, BallFirstBounce_XAngle_Correction,
    BallAfterFirstBounce_XAngle_Correction, Bound_Curve_Steepness, ThrowBallSpeedDecrease, Max
}

/// <summary>
/// How much a batted ball curves, depending on its height, direction and force, and at which part of its flight the curve begins.
/// </summary>
public enum SliceBattedBallData
{
    SLICE_BALL_BASE_ANGLE, BATTING_LH_ANGLE_MAX, BATTING_LH_ANGLE_BASE, BATTING_LH_ANGLE_MIN, BATTING_LH_ANGLE_MAX_RATIO,
    BATTING_LH_ANGLE_BASE_RATIO, BATTING_LH_ANGLE_MIN_RATIO, BATTING_PULL_ANGLE, BATTING_LR_ANGLE_BASE,
    BATTING_PUSH_ANGLE, BATTING_PULL_ANGLE_RATIO, BATTING_LR_ANGLE_BASE_RATIO, BATTING_PUSH_ANGLE_RATIO,
    BATTING_SPEED_MAX, BATTING_SPEED_BASE, BATTING_SPEED_MIN, BATTING_SPEED_MAX_RATIO, BATTING_SPEED_BASE_RATIO,
    BATTING_SPEED_MIN_RATIO, BATTING_ANGLE_POINT1_MAX_SPEED, BATTING_ANGLE_POINT1_MIN_SPEED, BATTING_ANGLE_POINT1_RATIO,
    BATTING_ANGLE_POINT2_MAX_SPEED, BATTING_ANGLE_POINT2_MIN_SPEED, BATTING_ANGLE_POINT2_RATIO,
    BATTING_ANGLE_POINT3_MAX_SPEED, BATTING_ANGLE_POINT3_MIN_SPEED, BATTING_ANGLE_POINT3_RATIO, Max
}
