/*
 * Sets the limits for the numbers of a match: network times, strike zone, stealing, speeds, ball
 * physics, batted balls, hit camera and default stadiums. Each class covers one enumeration, whose
 * names stand for rows of a table. NumberRule loads that table and then calls Check, where the
 * helpers note a fault for each number that breaks a limit. The classes share nothing and can run
 * in any order.
 */
using static Ballclub.BallPhysicsConstantsType;
using static Ballclub.GameConfigType;
using static Ballclub.IngameCommonData;
using static Ballclub.SliceBattedBallData;

namespace Ballclub.Tools;

sealed class MatchNumbers : NumberRule<IngameCommonData>
{
    protected override void Check()
    {
        Positive(VsUser_SubstituteTime, NetworkLatency_CheckTime, Longhit_Checker, Inn3_SaveCondition, PlayTimeOver, VsUser_PlayerInfoTime, Pitcher_HP_Constant);
        Positive(NetworkLatencyTime_WarningPing);
        // The warning is above 0 by the line before, so a forced move that comes after it is above
        // 0 too. Equal times are a fault.
        Rise(NetworkLatencyTime_WarningPing, NetworkLatencyTime_ForceMovePing);
    }
}

sealed class LevelNumbers : NumberRule<GameConfigType>
{
    protected override void Check()
    {
        Positive(StrikeZoneWidth, StrikeZoneHeight);
        Within(0.05f, 0.95f, HitBlendDeadZone_X, HitBlendDeadZone_Y);
        // The best runner's limit may equal the worst one's but not exceed it, in each of these
        // four pairs.
        RiseOrStay(STEAL_STARTTIME_BEST_MAX, STEAL_STARTTIME_WORST_MAX);
        RiseOrStay(STEAL_STARTTIME_BEST_MIN, STEAL_STARTTIME_WORST_MIN);
        RiseOrStay(STEAL_STARTTIME_BEST_MAX_AI, STEAL_STARTTIME_WORST_MAX_AI);
        RiseOrStay(STEAL_STARTTIME_BEST_MIN_AI, STEAL_STARTTIME_WORST_MIN_AI);
    }
}

sealed class SpeedNumbers : NumberRule<GameSpeedType>
{
    /// <summary>
    /// The span follows the order of the enumeration, so a name inserted between these two is held
    /// to the same limits.
    /// </summary>
    protected override void Check() => Within(0.1f, 10, Through(GameSpeedType.Versus_Speed, GameSpeedType.ManualPlay_Defense_Speed));
}

sealed class BallNumbers : NumberRule<BallPhysicsConstantsType>
{
    protected override void Check()
    {
        // The upper end lies just below 1, so a ball that keeps all its speed is a fault.
        Within(0.999f, 0.999999f, BallSpeedDecreasePer10ThousandSec);
        Rise(BallBounce_Min_Power, BallBounce_Max_Power);
        Within(0, 1, BallBounce_Max_Power);
        Within(0.1f, 1.5f, Bound_Curve_Steepness);
        Positive(ThrowBallSpeedDecrease);
    }
}

/// <summary>The curve of batted balls: limits in the right order, and ranges of speed without gaps.</summary>
sealed class CurveNumbers : NumberRule<SliceBattedBallData>
{
    protected override void Check()
    {
        Rise(BATTING_LH_ANGLE_MIN, BATTING_LH_ANGLE_BASE, BATTING_LH_ANGLE_MAX);
        Rise(BATTING_PULL_ANGLE, BATTING_LR_ANGLE_BASE, BATTING_PUSH_ANGLE);
        Rise(BATTING_SPEED_MIN, BATTING_SPEED_BASE, BATTING_SPEED_MAX);
        // Point 1 is the fastest range, so its lower end must be the upper end of point 2. If
        // point 1 starts at 40, a 38 here leaves a gap and a 42 an overlap.
        Join(BATTING_ANGLE_POINT1_MIN_SPEED, BATTING_ANGLE_POINT2_MAX_SPEED);
        Join(BATTING_ANGLE_POINT2_MIN_SPEED, BATTING_ANGLE_POINT3_MAX_SPEED);

        void Join(SliceBattedBallData end, SliceBattedBallData next) =>
            Holds(next, this[end] == this[next], $"{this[next]} leaves a gap or an overlap to {end}, {this[end]}");
    }
}

sealed class HitCameraNumbers : NumberRule<HitCameraMovementDataType>
{
    protected override void Check()
    {
        Rise(HitCameraMovementDataType.Distance_Lerp_Min, HitCameraMovementDataType.Distance_Lerp_Max);
        Within(0, 200, HitCameraMovementDataType.Distance_Lerp_Min, HitCameraMovementDataType.Distance_Lerp_Max);
        Within(3, 60, HitCameraMovementDataType.Cam_Fov_Min_Dist, HitCameraMovementDataType.Cam_Fov_Max_Dist);
        Within(0, 60, Through(HitCameraMovementDataType.Cam_Move_Time_Rate, HitCameraMovementDataType.Cam_Follow_Time_Delay));
        Within(0, 60, Through(HitCameraMovementDataType.Cam_Fov_Time_Rate, HitCameraMovementDataType.Cam_Fov_Time_Delay));
    }
}

/// <summary>The first stadium of each edition exists.</summary>
sealed class StadiumNumbers : NumberRule<StadiumConfigType>
{
    protected override void Check()
    {
        // The numbers of the sheet are floats, so the keys are converted to match them; whole
        // numbers up to 16777216 convert exactly.
        var stadiums = Tables.Rows<StadiumData>().Select(static row => (float)row.TID).ToHashSet();
        // Without stadium rows there is nothing to compare with, and each default passes.
        foreach (var name in Through(StadiumConfigType.DefaultTID_RUA, StadiumConfigType.DefaultTID_TALU))
            Holds(name, stadiums.Count == 0 || stadiums.Contains(this[name]), $"there is no stadium {this[name]}");
    }
}
