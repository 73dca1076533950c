using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>One way for one fielder to field a batted ball. The best of all is the plan of the play.</summary>
public sealed class DHitCatchInfo
{
    /// <summary>Seconds in which he sees where the ball goes, and in which he bends down for it.</summary>
    const float Sees = 0.25f, Bends = 0.45f;
    /// <summary>Seconds more in which nobody has come to a run.</summary>
    const float FirstStep = 0.2f;
    /// <summary>Seconds after which a turn out of his run has hardly begun.</summary>
    const float HardlyTurned = 0.15f;
    /// <summary>Metres a second of side steps, and metres beside him at which he still has the ball.</summary>
    const float SideSteps = 2.5f, AtArm = 0.75f;

    public DPlayer? Player { get; set; }
    /// <summary>100 more when the fielder fumbles the ball.</summary>
    public DEFENSE_HIT_CATCH_TYPE Type { get; set; }
    public HIT_CATCH_SPEED_TYPE CatchSpeedType { get; set; }
    /// <summary>Where he stands when the plan is made, and where he catches; on the ground.</summary>
    public Vector3 StartPos { get; set; }
    public Vector3 Position { get; set; }
    /// <summary>Centimetres above the ground.</summary>
    public float Height { get; set; }
    /// <summary>The largest number while there is none.</summary>
    public float Time { get; set; } = float.MaxValue;

    /// <summary>Before the ball has touched the ground.</summary>
    public bool IsFly { get; set; }
    /// <summary>On its line, next to the fielder.</summary>
    public bool IsLinedrive { get; set; }
    /// <summary>Such a ball, or any other in the air, is there before he could take a step to it: he only reaches, or throws himself after it.</summary>
    public bool IsSudden => (IsLinedrive || IsFly && IsAtOnce) && (IsJumpCatch || Player is not { OnDelay: false } || StepsToward > AtArm);
    bool IsAtOnce => Time < Sees + Bends + FirstStep;
    /// <summary>Who runs to it still looks where he runs when it comes.</summary>
    public bool IsBeforeTurn => Time < DDefine.Run_Rotate_End_Time + HardlyTurned;
    /// <summary>Metres aside to which a lunge takes him; for a ball beyond he throws himself.</summary>
    public float Lunge => IsAtOnce ? 1.5f : DDefine.LineDriveDist;
    public bool IsFencePlay { get; set; }
    public bool IsAfterFence { get; set; }
    /// <summary>Off the fence the ball comes to him so late that he stands there before it.</summary>
    public bool IsAwaited { get; set; }
    /// <summary>Nothing is left to do after it, so he plays his motion to its end.</summary>
    public bool IsToEndMotion { get; set; }
    public bool IsPlayerFenceHit { get; set; }
    public bool IsOneBoundStopCatch { get; set; }
    /// <summary>He has called for it before an infielder, and so he is sure to hold it.</summary>
    public bool IsCalled { get; set; }
    /// <summary>By a step, for a fly.</summary>
    public bool IsLate { get; set; }
    public bool IsJumpCatch { get; set; }
    public bool IsFenceHitCatch { get; set; }
    public bool IsFoulFenceHitCatch { get; set; }
    public Foul_Fence_Catch_Level FoulFenceCatchLevel { get; set; }

    // How it goes wrong.
    public bool IsFumble { get; set; }
    public bool IsOutFielderDivingFail { get; set; }
    public bool IsFenceHitCatchFail { get; set; }
    public bool IsFoulFenceHitCatchFail { get; set; }

    /// <summary>Of his way, for somebody who looks home.</summary>
    public DEFENSE_DIRECTION Dir { get; set; }
    public float CatchAngle { get; set; }
    /// <summary>Kilometres an hour over the ground.</summary>
    public float BallSpeed { get; set; }
    public float AverageSpeedOfPlayer { get; set; }
    /// <summary>What he has to spare at his safe speed.</summary>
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
        IsFly = IsLinedrive = IsFencePlay = IsAfterFence = IsAwaited = IsToEndMotion = IsPlayerFenceHit = IsOneBoundStopCatch = IsCalled = IsLate = IsJumpCatch = false;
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

    public void CheckFencePlay(float fenceImpactTime, float time) => IsFencePlay = fenceImpactTime > 0 && fenceImpactTime < time;
    public void CheckAfterFence(float fenceImpactTime, float time) => IsAfterFence = fenceImpactTime > 0 && fenceImpactTime < time;

    // --- The chosen plan

    /// <summary>Now that he is the one: how hard it is, whether he fails, and with which motion he does it.</summary>
    public void SetupDetail(BallPhysics ball)
    {
        if (Player is not { } player) return;
        Type = Kind();
        RollFailures(player);
        if (IsFly && !IsLinedrive && !IsJumpCatch && !IsFenceHitCatch && !IsFoulFenceHitCatch) LetFall(ball.GetBallBounceItem(0));
        // Found on the straight line between two moments of a flight that bends and slows down.
        if (IsBeforeTurn) Position = ball.GetPosition(Time);
        CheckAfterFence(ball.FenceImpactTime, Time);
        IsAwaited = IsAfterFence && Awaits(ball, player);
        IsToEndMotion = IsFly && (AIFunc.GetRunnerCount(RunnerCountType.normal) < 1 || Instance.INFO_CONTAINER.outCount > 1);
        Position = Position with { Y = 0 };
        StartPos = player.FootStepPos;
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

    /// <summary>
    /// Flies are reckoned from where a stretched man on his toes could touch them. An instant later they are in the glove of
    /// one who stands, or near the ground for an outfielder who dives.
    /// </summary>
    void LetFall(BallBounceItem flight)
    {
        const float standing = 2.02f, diving = 0.6f, instant = 0.3f, lowest = 0.15f;
        if (Height < lowest * 100 && Time > flight.Max_Height_Time)
        {
            // Who has it in the last moment has it before it touches the grass, for all to see.
            Position = flight.GetYPos(lowest, out float above);
            (Time, Height) = (above, lowest * 100);
            return;
        }
        bool dives = IsOutFielderDivingFail || CatchSpeedType == HIT_CATCH_SPEED_TYPE.DynamicSpeed && Height < DDefine.Waist_Hight_Catch_Height && Player is { isInfielder: false };
        float reach = dives ? diving : standing;
        if (Height <= reach * 100 || Time < flight.Max_Height_Time) return;
        var position = flight.GetYPos(reach, out float time);
        if (!(time > Time && time < MathF.Min(Time + instant, flight.ImpactTime))) return;
        (Time, Position, Height) = (time, position, reach * 100);
    }

    /// <summary>Who would be there a little sooner runs a little slower, and to a ball that is as good as at rest he goes in any case.</summary>
    bool Awaits(BallPhysics ball, DPlayer player)
    {
        const float muchSooner = 0.6f, atRest = 1.5f;
        float arrival = player.Catch_Reach_Time(Position, HIT_CATCH_SPEED_TYPE.ToughSpeed);
        return arrival < muchSooner * Time && DPlayerFunc.Distance(ball.GetPosition(arrival), Position) > atRest;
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
        else if (!IsCalled && Type is DEFENSE_HIT_CATCH_TYPE.Fly_Tough or DEFENSE_HIT_CATCH_TYPE.Fly_Dynamic) IsOutFielderDivingFail = DPlayerFunc.IsOutfielderDivingFail(player);
        else if (Type == DEFENSE_HIT_CATCH_TYPE.Fly_FenceHit) IsFenceHitCatchFail = DPlayerFunc.IsOutfielderFenceHitCatchFail(player);
    }

    /// <summary>Metres that are missing when he has gone to meet the ball with side steps; below 0 he waits for it.</summary>
    float StepsToward => DPlayerFunc.Distance(StartPos, Position) - SideSteps * (Time - Sees - Bends);

    void SetupWay(DPlayer player)
    {
        var way = Position - StartPos;
        Dir = DPlayerFunc.CalcDirection_WideSide(-StartPos, player.isLeftHand, way, out float angle);
        CatchAngle = angle;
        // He comes out from behind the plate: whatever he does, the field is before him. And nobody reaches aside for a ball that he can get in front of.
        if (player.DefenseRole == E_PLAYER_POSITION.ePP_C || IsLinedrive && !IsSudden && StepsToward <= 0) Dir = DEFENSE_DIRECTION.Front;
        AverageSpeedOfPlayer = 0;
        if (!(Time > 0)) return;
        float reaction = DDefine.CatchReactionTime + (player.OnDelay ? DDefine.Pitcher_Delay : 0), distance = way.Length();
        AverageSpeedOfPlayer = reaction >= Time ? player.Dynamic_Speed_By_Dist(distance) : distance / (Time - reaction);
        RemainTimeWithBestSpeed = Time - player.Catch_Reach_Time(Position, HIT_CATCH_SPEED_TYPE.SafeSpeed);
    }

    /// <summary>The motion of a catch that fails.</summary>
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
