namespace Ballclub.Vell.Mechanism;

/// <summary>How somebody takes a throw. Times are seconds on the defense clock.</summary>
public sealed partial class DThrowCatchInfo
{
    static readonly (DEFENSE_DIRECTION Side, D_THROW_FLAG Flag)[] Sides =
    [
        (DEFENSE_DIRECTION.Front, D_THROW_FLAG.THROW_CATCH_DIR_FRONT), (DEFENSE_DIRECTION.Back, D_THROW_FLAG.THROW_CATCH_DIR_BACK),
        (DEFENSE_DIRECTION.ForeHand, D_THROW_FLAG.THROW_CATCH_DIR_FOREHAND), (DEFENSE_DIRECTION.BackHand, D_THROW_FLAG.THROW_CATCH_DIR_BACKHAND),
    ];

    static readonly (DEFENSE_DIRECTION Side, D_THROW_FLAG Flag)[] DetailSides =
    [
        (DEFENSE_DIRECTION.Front, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_FRONT), (DEFENSE_DIRECTION.Back, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_BACK),
        (DEFENSE_DIRECTION.ForeHand, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_FOREHAND), (DEFENSE_DIRECTION.BackHand, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_BACKHAND),
        (DEFENSE_DIRECTION.Front_ForeHand, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_FRONT_FOREHAND), (DEFENSE_DIRECTION.Front_BackHand, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_FRONT_BACKHAND),
        (DEFENSE_DIRECTION.Back_ForeHand, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_BACK_FOREHAND), (DEFENSE_DIRECTION.Back_BackHand, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_BACK_BACKHAND),
    ];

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

    /// <summary>Takes what the flags name; what they don't stays.</summary>
    public void ParseFlag(D_THROW_FLAG flag)
    {
        IsTagNeed |= flag.HasFlag(D_THROW_FLAG.THROW_CATCH_TAG_NEED);
        IsTossCatch |= flag.HasFlag(D_THROW_FLAG.THROW_CATCH_TOSS_CATCH);
        for (var type = HOME_BASE_TAG_TYPE.Home_Base_Tag_Short_1; type <= HOME_BASE_TAG_TYPE.Home_Base_Tag_Long_3; type++)
            if (flag.HasFlag(BangBangFlag(type))) BangBangPlayAtHomeType = type;
        Dir = First(Sides, flag, Dir);
        DetailDir = First(DetailSides, flag, DetailDir);
    }

    /// <summary>The six kinds of a close play at home have a bit each, one after the other.</summary>
    static D_THROW_FLAG BangBangFlag(HOME_BASE_TAG_TYPE type) => (D_THROW_FLAG)((int)D_THROW_FLAG.THROW_CATCH_BANGBANG_SHORT_1 << (int)type - 1);

    static DEFENSE_DIRECTION First((DEFENSE_DIRECTION Side, D_THROW_FLAG Flag)[] sides, D_THROW_FLAG flags, DEFENSE_DIRECTION otherwise)
    {
        foreach (var (side, flag) in sides)
            if (flags.HasFlag(flag)) return side;
        return otherwise;
    }
}
