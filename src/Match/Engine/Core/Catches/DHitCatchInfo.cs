using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>A way in which one fielder can field a batted ball. The best of all becomes the plan of the play.</summary>
public sealed partial class DHitCatchInfo
{
    public DPlayer? Player { get; set; }
    /// <summary>If the fielder fumbles the ball, 100 is added to the type.</summary>
    public DEFENSE_HIT_CATCH_TYPE Type { get; set; }
    public HIT_CATCH_SPEED_TYPE CatchSpeedType { get; set; }
    /// <summary>Where he stands when the plan is made, and where he catches; on the ground.</summary>
    public Vector3 StartPos { get; set; }
    public Vector3 Position { get; set; }
    /// <summary>Centimetres above the ground.</summary>
    public float Height { get; set; }
    /// <summary>Seconds after the hit at which he has the ball; <see cref="float.MaxValue"/> without a plan.</summary>
    public float Time { get; set; } = float.MaxValue;

    /// <summary>He catches the ball before it touches the ground.</summary>
    public bool IsFly { get; set; }
    /// <summary>A line drive that passes close to the fielder.</summary>
    public bool IsLinedrive { get; set; }
    public bool IsFencePlay { get; set; }
    public bool IsAfterFence { get; set; }
    /// <summary>The play is over after this catch, so his motion is played to its end.</summary>
    public bool IsToEndMotion { get; set; }
    public bool IsPlayerFenceHit { get; set; }
    public bool IsOneBoundStopCatch { get; set; }
    public bool IsJumpCatch { get; set; }
    public bool IsFenceHitCatch { get; set; }
    public bool IsFoulFenceHitCatch { get; set; }
    public Foul_Fence_Catch_Level FoulFenceCatchLevel { get; set; }

    // Ways in which the catch fails
    public bool IsFumble { get; set; }
    public bool IsOutFielderDivingFail { get; set; }
    public bool IsFenceHitCatchFail { get; set; }
    public bool IsFoulFenceHitCatchFail { get; set; }

    /// <summary>The direction of his way to the ball, relative to his view when he looks at home plate.</summary>
    public DEFENSE_DIRECTION Dir { get; set; }
    public float CatchAngle { get; set; }
    /// <summary>Kilometres an hour over the ground.</summary>
    public float BallSpeed { get; set; }
    public float AverageSpeedOfPlayer { get; set; }
    /// <summary>Seconds that he would have to spare at his safe speed.</summary>
    public float RemainTimeWithBestSpeed { get; set; }
    public DHitCatchMotionInfo? MotionInfo { get; set; }
    public HitCatchMotionType MotionType { get; set; }
    public HIT_CATCH_MOVE_TYPE MoveType { get; set; }

    public void Init()
    {
        (Player, MotionInfo) = (null, null);
        (Type, CatchSpeedType, Dir, MotionType, MoveType) = (0, 0, 0, 0, 0);
        StartPos = Position = Vector3.Zero;
        Time = float.MaxValue;
        Height = CatchAngle = BallSpeed = AverageSpeedOfPlayer = RemainTimeWithBestSpeed = 0;
        IsFly = IsLinedrive = IsFencePlay = IsAfterFence = IsToEndMotion = IsPlayerFenceHit = IsOneBoundStopCatch = IsJumpCatch = false;
        IsFenceHitCatch = IsFoulFenceHitCatch = IsFumble = IsOutFielderDivingFail = IsFenceHitCatchFail = IsFoulFenceHitCatchFail = false;
        FoulFenceCatchLevel = Foul_Fence_Catch_Level.None;
    }

    public void Setup(DPlayer? player, bool isFly, Vector3 position, float time, float height, HIT_CATCH_SPEED_TYPE speedType)
    {
        if (player == null) return;
        (Player, StartPos, CatchSpeedType) = (player, player.FootStepPos, speedType);
        (IsFly, Position, Time, Height) = (isFly, position, time, height);
    }

    public void CalcBallSpeed(Vector3 from, Vector3 to, float time) =>
        BallSpeed = time > 0 ? DPlayerFunc.Distance(from, to) / time * 3.6f : 0;

    public void CheckAfterFence(float fenceImpactTime, float time) => IsAfterFence = fenceImpactTime > 0 && fenceImpactTime < time;

    // --- The chosen plan

    /// <summary>Completes the plan that was chosen: how difficult the catch is, whether he fails, and which motion he uses.</summary>
    public void SetupDetail(BallPhysics ball)
    {
        if (Player is not { } player) return;
        CheckAfterFence(ball.FenceImpactTime, Time);
        IsToEndMotion = IsFly && (AIFunc.GetRunnerCount(RunnerCountType.normal) < 1 || Engine.INFO_CONTAINER.outCount > 1);
        Position = Position with { Y = 0 };
        StartPos = player.FootStepPos;
        Type = Kind();
        RollFailures(player);
        SetupWay(player);
        if (FailedMotion(player) is var (key, type, move) && DHitCatchMotionInfoTBL.GetData(key) is { } failed)
            (MotionInfo, MotionType, MoveType) = (failed, type, move);
        else
        {
            MotionInfo = DHitCatchFunc.SelectMotion(this, out type, out move);
            (MotionType, MoveType) = (type, move);
            if (MotionInfo == null) (MotionInfo, MoveType) = (DHitCatchMotionInfoTBL.GetSpare(101), HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME);
        }
        player.IsHitCatchState = true;
    }

    DEFENSE_HIT_CATCH_TYPE Kind()
    {
        if (IsLinedrive) return IsFly ? DEFENSE_HIT_CATCH_TYPE.Fly_Linedrive : DEFENSE_HIT_CATCH_TYPE.Ground_Linedrive;
        if (IsFenceHitCatch) return DEFENSE_HIT_CATCH_TYPE.Fly_FenceHit;
        if (CatchSpeedType is < HIT_CATCH_SPEED_TYPE.SafeSpeed or > HIT_CATCH_SPEED_TYPE.DynamicSpeed) return Type;
        return (IsFly ? DEFENSE_HIT_CATCH_TYPE.Fly_Easy : DEFENSE_HIT_CATCH_TYPE.Ground_Easy) + (CatchSpeedType - HIT_CATCH_SPEED_TYPE.SafeSpeed);
    }

    void RollFailures(DPlayer player)
    {
        if (player.isInfielder)
        {
            if (Type != DEFENSE_HIT_CATCH_TYPE.Ground_Easy || !DPlayerFunc.IsFumble(player)) return;
            IsFumble = true;
            Type += (int)DEFENSE_HIT_CATCH_TYPE.Catch_Fumble;
        }
        else if (Type is DEFENSE_HIT_CATCH_TYPE.Fly_Tough or DEFENSE_HIT_CATCH_TYPE.Fly_Dynamic) IsOutFielderDivingFail = DPlayerFunc.IsOutfielderDivingFail(player);
        else if (Type == DEFENSE_HIT_CATCH_TYPE.Fly_FenceHit) IsFenceHitCatchFail = DPlayerFunc.IsOutfielderFenceHitCatchFail(player);
    }

    void SetupWay(DPlayer player)
    {
        var way = Position - StartPos;
        Dir = DPlayerFunc.CalcDirection_WideSide(-StartPos, player.isLeftHand, way, out float angle);
        CatchAngle = angle;
        // The catcher comes out from behind the plate, so the ball is always in front of him.
        if (player.DefenseRole == E_PLAYER_POSITION.ePP_C) Dir = DEFENSE_DIRECTION.Front;
        AverageSpeedOfPlayer = 0;
        if (!(Time > 0)) return;
        float reaction = DDefine.CatchReactionTime + (player.OnDelay ? DDefine.Pitcher_Delay : 0), distance = way.Length();
        AverageSpeedOfPlayer = reaction >= Time ? player.Dynamic_Speed_By_Dist(distance) : distance / (Time - reaction);
        RemainTimeWithBestSpeed = Time - player.Catch_Reach_Time(Position, HIT_CATCH_SPEED_TYPE.SafeSpeed);
    }

    (int Key, HitCatchMotionType Type, HIT_CATCH_MOVE_TYPE Move)? FailedMotion(DPlayer player)
    {
        if (IsOutFielderDivingFail)
        {
            int key = Dir switch { DEFENSE_DIRECTION.ForeHand => 90012, DEFENSE_DIRECTION.BackHand => 90013, _ => 90011 };
            return (key, HitCatchMotionType.DYNAMIC_GROUND_HIGH, HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME);
        }
        if (!IsFenceHitCatchFail && !IsFoulFenceHitCatchFail) return null;
        bool second = (CatchAngle is > 0 and <= 180) != player.isLeftHand;
        return ((IsFenceHitCatchFail ? 30011 : 30205) + (second ? 1 : 0), HitCatchMotionType.FENCE_HIT, HIT_CATCH_MOVE_TYPE.FENCE_HIT_MOVE);
    }
}
