namespace Ballclub.Vell.Mechanism;

/// <summary>How somebody takes a throw. Times are seconds on the defense clock.</summary>
public sealed partial class DThrowCatchInfo
{
    public DPlayer? Player, ThrowPlayer;
    public RunnerAI? BangBangPlayRunner;
    public DThrowCatchMotionInfo? MotionInfo;
    public MBaseType TargetBase;
    public BallAttachType AttachType;
    public HOME_BASE_TAG_TYPE BangBangPlayAtHomeType;
    /// <summary>The side from which the ball comes; finer for a catch on the run.</summary>
    public DEFENSE_DIRECTION Dir, DetailDir;
    /// <summary>The catch, and the arrival as first planned; -1 when unset.</summary>
    public float ActionTime = -1, ReachTime = -1;
    public float CatchAnimationStartTime, ThrowCatchAngle, Dist;
    /// <summary>Of the ball, centimetres.</summary>
    public float Height;
    /// <summary>By how much the runner comes later than the ball; the largest number when there is none.</summary>
    public float TimeDiffWithRunner = float.MaxValue;
    public bool IsOnBaseCatch, IsRunCatch, IsThrowWide, IsTagNeed, IsCatchMiss, IsRounding, IsTossCatch, IsHold;

    /// <summary>The throw misses its target and takes the receiver off his feet, or off his base.</summary>
    public bool IsOffTarget => MotionInfo is { AdjustCalcType: not 0 };

    public void Init()
    {
        (Player, ThrowPlayer, BangBangPlayRunner, MotionInfo) = (null, null, null, null);
        (TargetBase, AttachType, BangBangPlayAtHomeType) = (MBaseType.None, BallAttachType.None, HOME_BASE_TAG_TYPE.None);
        (Dir, DetailDir) = (DEFENSE_DIRECTION.None, DEFENSE_DIRECTION.None);
        (ActionTime, ReachTime, TimeDiffWithRunner) = (-1, -1, float.MaxValue);
        CatchAnimationStartTime = ThrowCatchAngle = Dist = Height = 0;
        IsOnBaseCatch = IsRunCatch = IsThrowWide = IsTagNeed = IsCatchMiss = IsRounding = IsTossCatch = IsHold = false;
    }
}
