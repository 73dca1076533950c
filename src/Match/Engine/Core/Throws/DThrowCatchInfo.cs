namespace Ballclub.Vell.Mechanism;

/// <summary>How somebody catches a throw. Times are seconds on the defense clock.</summary>
public sealed partial class DThrowCatchInfo
{
    public DPlayer? Player, ThrowPlayer;
    public RunnerAI? BangBangPlayRunner;
    public DThrowCatchMotionInfo? MotionInfo;
    public MBaseType TargetBase;
    public BallAttachType AttachType;
    public HOME_BASE_TAG_TYPE BangBangPlayAtHomeType;
    /// <summary>The side from which the ball comes. <see cref="DetailDir"/> has more directions, for a catch on the run.</summary>
    public DEFENSE_DIRECTION Dir, DetailDir;
    /// <summary>The time of the catch, and that of the arrival as first planned; -1 when unset.</summary>
    public float ActionTime = -1, ReachTime = -1;
    public float CatchAnimationStartTime, ThrowCatchAngle, Dist;
    /// <summary>Height of the ball in centimetres.</summary>
    public float Height;
    /// <summary>Seconds by which the runner comes later than the ball; <see cref="float.MaxValue"/> without a runner.</summary>
    public float TimeDiffWithRunner = float.MaxValue;
    public bool IsOnBaseCatch, IsRunCatch, IsThrowWide, IsTagNeed, IsCatchMiss, IsRounding, IsTossCatch, IsHold;

    /// <summary>The throw misses its target, so the receiver has to jump or to leave his base.</summary>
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
