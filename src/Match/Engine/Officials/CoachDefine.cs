namespace Ballclub.Vell.Mechanism;

/// <summary>Times (seconds), distances (metres) and angles (degrees) of the base coaches.</summary>
public static class CoachDefine
{
    public const float RotateMinTime = 0.8f, QuarterFastRotateTime = 0.6f;
    /// <summary>Seconds that the clip of a turn takes at normal speed.</summary>
    public const float NormalRotateMotionTime = 1.75f;
    public const float HitTimeActionDelay = 0.5f, RunSignDelay = 1, TurnEndReleaseDelay = 1.2f, ChangeIdlePoseDelay = 0.3f, CoachStandPoseTime = 4;
    public const float ReactionStartDelay_Fast = 0.5f, ReactionStartDelay_Slow = 0.3f;

    // A foul ball that comes near.
    public const float FoulReactionAngle = 75, FoulReactionDist = 4, FoulForwardRange = 1.5f, CrouchHeight = 1.3f, CrouchMaxHeight = 2.4f;
    public const float TryBallCatchTime = 1.2f, DefenseAwayDistance = 7;
    public const int TryCatchBoundCount = 2;

    /// <summary>
    /// Seconds. A play at a base is close if the difference is smaller than the first value. If the ball comes later than
    /// the second one, there is no sign.
    /// </summary>
    public const float RunnerDeadHeatTime = 0.8f, SafeSignMaxTime = 1.7f;
    public const float coachMoveSpeed = 1.8f, FastMoveValue = 1.3f, MoveDistMax = 10, CheerActDist = 2.5f;

    /// <summary>Idle pose of a coach with a runner on his base.</summary>
    public const int OperateAnimValue = 4;
    /// <summary>The number of a base plus a multiple of this also says what has happened there (<see cref="BaseReachParam"/>).</summary>
    public const int EventValue = 10;
    public const int OverRunSignValue = 20, StopSignValue = 30;
}
