using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// The way to a catch: he arrives with the ball, or before it and waits, or chases it. Offsets of a motion are seen from
/// home plate and change sides for a left-hander.
/// </summary>
readonly struct CatchMove
{
    static readonly DHitCatchMotionInfo plain = new();

    readonly DPlayer player;
    readonly BallPhysics ball;
    readonly DHitCatchMotionInfo row;
    readonly bool isLineDrive, isAfterFence, isBeforeTurn;
    readonly E_PLAYER_POSITION role;
    /// <summary>When he may set off, when his motion begins, when he has the ball.</summary>
    readonly float start, motionStart, time;
    readonly float reaction;
    /// <summary>Seconds after which a turn out of his run has hardly begun.</summary>
    const float HardlyTurned = 0.15f;
    readonly Vector3 foot, catchPos;

    public CatchMove(DPlayer player, BallPhysics ball, float start, DHitCatchInfo plan, float reaction)
    {
        (this.player, this.ball, this.start, this.reaction) = (player, ball, start, reaction);
        (time, motionStart, catchPos) = (plan.Time, plan.Time - reaction, plan.Position);
        (isLineDrive, isAfterFence, isBeforeTurn) = (plan.IsLinedrive, plan.IsAfterFence, plan.Time < DDefine.Run_Rotate_End_Time + HardlyTurned);
        // Without a motion he runs to the ball itself.
        row = plan.MotionInfo ?? plain;
        (foot, role) = (player.FootStepPos, player.DefenseRole);
    }

    /// <summary>Gives the time at which he is there.</summary>
    public float Compose(HIT_CATCH_MOVE_TYPE planned)
    {
        if (start > motionStart && !isLineDrive)
        {
            player.AddActRotation(start, reaction, foot, catchPos);
            player.AddActMove(start, time, foot, Stand(Blend(player.forwadVector(), catchPos - foot, (time - start) / reaction)));
            RunThrough();
            return time;
        }
        if (planned != HIT_CATCH_MOVE_TYPE.FLY_ARRIVE_AND_WAIT && SideSteps()) return time;
        if (planned == HIT_CATCH_MOVE_TYPE.None || isLineDrive) planned = row == plain ? HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME : (HIT_CATCH_MOVE_TYPE)row.MoveType;
        float end = Way(planned);
        RunThrough();
        return end;
    }

    /// <summary>A catch on the run is none that he stops for.</summary>
    void RunThrough()
    {
        if (row.RunMotion == (int)HIT_CATCH_RUN_MOTION_TYPE.Running) player.RunThrough(time);
    }

    float Way(HIT_CATCH_MOVE_TYPE type) => type switch
    {
        HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME => WithBall(),
        HIT_CATCH_MOVE_TYPE.GROUND_ARRIVE_AND_WAIT => WaitForGrounder(MathF.Min(motionStart, ToughArrival), turnHome: !isAfterFence && role != E_PLAYER_POSITION.ePP_C),
        HIT_CATCH_MOVE_TYPE.FLY_ARRIVE_AND_WAIT => Instance.INFO_CONTAINER.isFoul && role == E_PLAYER_POSITION.ePP_C ? CatcherUnderFoulFly() : UnderFly(),
        HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME_2STEP => InTwoSteps(),
        HIT_CATCH_MOVE_TYPE.FENCE_PLAY_MOVE => OffFence(),
        HIT_CATCH_MOVE_TYPE.LINEDRIVE_MOVE => ToLineDrive(0.2f),
        HIT_CATCH_MOVE_TYPE.LINEDRIVE_DIVING_MOVE => Dive(),
        HIT_CATCH_MOVE_TYPE.FENCE_HIT_MOVE => BackToFence(),
        HIT_CATCH_MOVE_TYPE.NO_MOTION_MOVE => Straight(),
        HIT_CATCH_MOVE_TYPE.LOSE_BALL_CHASE or HIT_CATCH_MOVE_TYPE.WILD_PITCH_BALL_CHASE => Chase(),
        HIT_CATCH_MOVE_TYPE.FENCE_PLAY_ARRIVE_AND_WAIT => WaitForGrounder(ToughArrival, turnHome: false),
        HIT_CATCH_MOVE_TYPE.CATCHER_FOUL_FLY_ARRIVE_AND_WAIT => CatcherUnderFoulFly(),
        _ => time,
    };

    // --- Places

    float Aside(float x) => player.isLeftHand ? -x : x;

    /// <summary>The catcher before the plate looks out to the field, so his sides change.</summary>
    Vector3 Beside(Vector3 point, float x, float z) => CalculateUtility.CalcAdjustXZPosition(point, Aside(x), z, role);

    /// <summary>So that the glove of his motion is at the ball when he is turned this way.</summary>
    Vector3 Stand(Vector3 ahead)
    {
        ahead = (ahead with { Y = 0 }).Unit();
        var right = ahead.ToRight();
        var stand = catchPos - right * Aside(row.CatchPosAdjustX) + ahead * row.CatchPosAdjustZ;
        // A ball at the foot of the wall is taken from in front of it.
        const float room = 0.35f;
        return Utility.IsFloor(stand, out var wall) ? stand : Utility.GetAwayPosition(wall, Utility.MoundPos, room);
    }

    float ToughArrival => start + player.Catch_Reach_Time(catchPos, HIT_CATCH_SPEED_TYPE.ToughSpeed);

    // --- Running and looking

    int RunType(Vector3 target, DEFENSE_RUN_TYPE type = DEFENSE_RUN_TYPE.Fast) =>
        DPlayerFunc.GetDirectionalRunType(player, type, target, DActManager.HomeFrom(foot));

    void Run(int runType, Vector3 target) => DActManager.Run(player, start, runType, foot, target);

    void LookAtBall(int runType, float until) =>
        player.AddHeadLook(DPlayerFunc.GetHeadLookStartTimeByRunType(runType, start), until, DDefine.Catch_LookAt_Weight);

    /// <summary>The turn with which he takes the ball, at the end of a way; without one he stays as he runs. A ball off the fence comes towards him.</summary>
    (Vector3 Target, float Duration, bool FromStand)? LastTurn(Vector3 from, Vector3 stand) => (HIT_CATCH_ROTATE_TYPE)row.RotateType switch
    {
        HIT_CATCH_ROTATE_TYPE.None => null,
        _ when isAfterFence => null,
        HIT_CATCH_ROTATE_TYPE.TO_ZERO => (Vector3.Zero, DDefine.Fast_Rotation_Time, true),
        HIT_CATCH_ROTATE_TYPE.TO_ZERO_DURING_CATCH_MOTION => (Vector3.Zero, reaction, true),
        HIT_CATCH_ROTATE_TYPE.TO_ZERO_DURING_CATCH_MOTION_TO_DELAY_MOTION => (Vector3.Zero, row.DelayTime + reaction, true),
        HIT_CATCH_ROTATE_TYPE.TO_TARGET_90DEGREE => (stand + Quarter(stand - from, true), DDefine.Fast_Rotation_Time, false),
        HIT_CATCH_ROTATE_TYPE.TO_TARGET_MINUS90DEGREE => (stand + Quarter(stand - from, false), DDefine.Fast_Rotation_Time, false),
        HIT_CATCH_ROTATE_TYPE.TO_ZERO_90DEGREE => (stand + Quarter(stand, true), reaction, true),
        HIT_CATCH_ROTATE_TYPE.TO_ZERO_MINUS90DEGREE => (stand + Quarter(stand, false), reaction, true),
        _ => (stand, reaction, false),
    };

    float LastTurnTime => MathF.Max(motionStart, DDefine.Run_Rotate_End_Time);

    void TurnToBall(Vector3 from, Vector3 stand)
    {
        if (LastTurn(from, stand) is var (target, duration, fromStand)) player.AddActRotation(LastTurnTime, duration, stand, target, bForceOrigPos: fromStand);
    }

    /// <summary>Which way he looks when the ball comes: some turns have only begun by then.</summary>
    Vector3 AheadAtCatch(int run)
    {
        var running = DPlayerFunc.GetRotateTarget_ByRunType(run, foot, catchPos, player.isLeftHand) - foot;
        float begun = start + AIFunc.GetRunStartRotateDelay(role, run), turned = MathF.Min(time, LastTurnTime);
        var ahead = Blend(player.forwadVector(), running, (turned - begun) / DDefine.Run_Rotate_Duration);
        return LastTurn(foot, catchPos) is var (target, duration, _) ? Blend(ahead, target - catchPos, (time - LastTurnTime) / duration) : ahead;
    }

    static Vector3 Blend(Vector3 first, Vector3 last, float share) =>
        Vector3.Transform(Vector3.UnitZ, Quaternion.Lerp(Turn.Look(first with { Y = 0 }), Turn.Look(last with { Y = 0 }), Math.Clamp(share, 0, 1)));

    Vector3 Quarter(Vector3 way, bool left) => CalculateUtility.RotateVectorToAngle(way, left != player.isLeftHand ? 90 : -90);

    // --- On the run

    float WithBall()
    {
        // A ball off the fence lies before him, and he dives straight ahead: he looks where he runs.
        int run = isAfterFence || row.IsDivingCatch ? RunMotion.FromReady : RunType(catchPos);
        var stand = Stand(AheadAtCatch(run));
        player.AddActMoveAccel(start, time, foot, stand);
        Run(run, stand);
        TurnToBall(foot, stand);
        LookAtBall(run, motionStart);
        return time;
    }

    /// <summary>First to where the motion begins, then with it to the ball.</summary>
    float InTwoSteps()
    {
        // Faster than anybody runs, he would be shot there.
        const float slowest = 3, fastest = 9;
        // The second part leads home: he would slide there sideways.
        if (isBeforeTurn && row.RunMotion == (int)HIT_CATCH_RUN_MOTION_TYPE.Running) return WithBall();
        int run = RunType(catchPos);
        var stand = Stand(AheadAtCatch(run));
        // A motion that doesn't carry him has no first part: he would be there too soon and run on the spot.
        if (row is { ActStartPosAdjustX: 0, ActStartPosAdjustZ: 0, ActStartAdjustDist: 0 }) return WithBall();
        var begin = Beside(stand, row.ActStartPosAdjustX, row.ActStartPosAdjustZ);
        if (row.ActStartAdjustDist != 0) begin = Utility.ExtendVector(foot, begin, row.ActStartAdjustDist);
        if (start >= motionStart) return WithBall();
        if (Vector3.Distance(begin, stand) > Vector3.Distance(foot, stand) || Vector3.Distance(begin, foot) / (motionStart - start) is < slowest or > fastest) return WithBall();

        player.AddActMove(start, motionStart, foot, begin);
        player.AddActMove(motionStart + row.SecondMoveTime, time, begin, stand, bAtStartTimePos: true);
        DActManager.Run(player, start, run, foot, begin, AIFunc.GetRunStartRotateDuration(run));
        if (role == E_PLAYER_POSITION.ePP_C) player.AddActRotation(MathF.Max(motionStart, DDefine.Run_Rotate_End_Time), reaction, begin, stand);
        else TurnToBall(begin, stand);
        LookAtBall(run, motionStart);
        return motionStart;
    }

    /// <summary>An infielder near whom the ball passes keeps his face to it, and is in its way when he bends down.</summary>
    bool SideSteps()
    {
        const float sees = 0.25f, bending = 0.3f, few = 3, slowest = 1.8f, fastest = 3.2f;
        if (isLineDrive || isAfterFence || !player.isInfielder || player.OnDelay || row == plain || row.RunMotion != (int)HIT_CATCH_RUN_MOTION_TYPE.None) return false;
        var stand = Stand(-catchPos);
        float setOff = start + sees, arrival = motionStart + bending * reaction, way = Vector3.Distance(foot, stand);
        if (way > few || way > fastest * (arrival - setOff)) return false;
        arrival = MathF.Min(arrival, setOff + way / slowest);
        player.AddActMove(setOff, arrival, foot, stand);
        player.ComeToRest(arrival);
        player.AddActRotation(setOff, DDefine.Default_Rotation_Time, stand, Vector3.Zero, bForceOrigPos: true);
        LookAtBall(RunMotion.FromReady, time);
        return true;
    }

    float Straight()
    {
        var stand = Stand(catchPos - foot);
        player.AddActMove(start, time, foot, stand);
        player.AddActRotation(start, DDefine.Fast_Rotation_Time, foot, stand);
        return time;
    }

    /// <summary>A step or a lunge, as soon as he has seen where the ball goes.</summary>
    float ToLineDrive(float sees)
    {
        const float stepSpeed = 5, least = 0.1f;
        var stand = Stand(player.forwadVector());
        float way = Vector3.Distance(foot, stand);
        if (isLineDrive && way > least) player.AddActMove(MathF.Max(start, MathF.Min(start + sees, time - way / stepSpeed)), time, foot, stand);
        return time;
    }

    /// <summary>Who throws himself after it needs no step when it is near.</summary>
    float Dive()
    {
        if (isLineDrive && Vector3.Distance(foot, catchPos) > MathF.Abs(row.ActStartAdjustDist)) ToLineDrive(motionStart - start);
        return time;
    }

    // --- There before the ball

    float WaitForGrounder(float arrival, bool turnHome)
    {
        int run = RunType(catchPos);
        var stand = Stand(turnHome ? -catchPos : catchPos - foot);
        LookAtBall(run, time);
        float stop = arrival - DDefine.Ground_Arrive_Stop_Time;
        if (start < motionStart)
        {
            if (start < arrival - 0.25f) Run(run, stand);
            player.AddActAnimation(stop, "RunStop", "RunStopType", StopMotion.ForGrounder);
            if (turnHome) player.AddActRotation(stop, DDefine.Fast_Rotation_Time, stand, Vector3.Zero);
        }
        player.AddActMoveAccel(start, arrival, foot, stand);
        if (turnHome) player.AddActRotation(arrival, DDefine.Default_Rotation_Time, stand, Vector3.Zero);
        return arrival;
    }

    float UnderFly()
    {
        const float near = 5, slowDown = 2, lastSteps = 0.7f;
        // His motion may carry him on, so it begins farther out than it ends.
        var stand = CalculateUtility.CalcAdjustXZPosition(Stand(-catchPos), Aside(row.ActStartPosAdjustX), row.ActStartPosAdjustZ);
        float distance = Vector3.Distance(foot, stand), arrival;
        var side = DPlayerFunc.CalcDirection2(-stand, player.isLeftHand, stand - foot, out _);
        if (distance < near)
        {
            arrival = start + player.Catch_Reach_Time(stand, HIT_CATCH_SPEED_TYPE.SafeSpeed);
            player.AddActMove(start, arrival, foot, stand);
        }
        else
        {
            float slow = start + (distance - slowDown) / MathF.Max(player.Safe_Speed_By_Dist(distance - slowDown), 0.1f);
            var before = Utility.ExtendVector(foot, stand, -slowDown);
            arrival = slow + lastSteps;
            player.AddActMove(start, slow, foot, before);
            player.AddActMove(slow, arrival, before, stand);
        }
        int run = RunType(stand);
        float last = arrival - 1;
        bool runs = last > start + 0.5f;
        if (runs) Run(run, stand);
        if (StopUnderFly(side) is var stop and > 0) player.AddActAnimation(runs ? last : start, "RunStop", "RunStopType", (runs ? StopMotion.UnderFly : StopMotion.StepUnderFly) + stop);
        // The motion that ends a run begins turned as he ran, and brings him round to face the ball.
        player.AddActRotation(MathF.Min(runs ? last : last + 1.3f, motionStart), DDefine.Fast_Rotation_Time, stand, Vector3.Zero);
        if (motionStart > last + 3) player.AddActAnimation(last + 2, "CallPlay", "CallPlayType", Chance.Match.Range(0, 4));
        LookAtBall(run, arrival);
        return arrival;
    }

    static int StopUnderFly(DEFENSE_DIRECTION side) => side switch
    {
        DEFENSE_DIRECTION.Front => 1,
        DEFENSE_DIRECTION.ForeHand => 2,
        DEFENSE_DIRECTION.BackHand => 3,
        DEFENSE_DIRECTION.Back => 4,
        DEFENSE_DIRECTION.Back_ForeHand => 5,
        DEFENSE_DIRECTION.Back_BackHand => 6,
        DEFENSE_DIRECTION.Front_ForeHand => 7,
        DEFENSE_DIRECTION.Front_BackHand => 8,
        _ => 0,
    };

    /// <summary>He has to get up first.</summary>
    float CatcherUnderFoulFly()
    {
        const float up = DDefine.Catcher_FoulFly_StandUp_Time, first = DDefine.Catcher_FoulFly_StandUp_Dist;
        var stand = Beside(Stand(catchPos - foot), row.ActStartPosAdjustX, row.ActStartPosAdjustZ);
        float distance = Vector3.Distance(foot, stand), arrival;
        if (motionStart < up || distance < first)
        {
            float way = distance / MathF.Max(player.Tough_Speed_By_Dist(distance), 0.1f);
            // With little time he sets off at once, and is still on his way while he reaches for the ball.
            float begin = Math.Clamp(time - way, start, start + DDefine.Catcher_FoulFly_StandUp_Delay);
            arrival = MathF.Min(motionStart, up);
            player.AddActRotation(begin, DDefine.Run_Rotate_Duration, foot, stand);
            player.AddActMove(begin, MathF.Max(arrival, MathF.Min(begin + way, time)), foot, stand);
            player.AddActAnimation(arrival, "RunStop", "RunStopType", StopMotion.CatcherUnderFly);
            return arrival;
        }
        var before = foot + (stand - foot).Unit() * first;
        player.AddActMove(start, up, foot, before);
        player.AddActRotation(start, DDefine.Run_Rotate_Duration, foot, stand);
        player.AddActAnimation(up, "Run", "RunType", RunMotion.FromReady);
        arrival = up + (distance - first) / MathF.Max(player.Tough_Speed_By_Dist(distance - first), 0.1f);
        player.AddActAnimation(arrival, "RunStop", "RunStopType", StopMotion.CatcherUnderFly);
        player.AddActMove(up, arrival, before, stand);
        return arrival;
    }

    // --- At the fence

    /// <summary>He reads the rebound while he jogs after it, and only stops for one that comes to him.</summary>
    float OffFence()
    {
        const float stopBefore = 0.5f, jog = 3.5f;
        player.FencePlay_Reach_Time(ball.FenceImpactTime, ball.FenceImpactForce, ball.GetFenceImpactPos(), catchPos, out var wait, out float arrival, out float delay);
        int run = RunType(catchPos);
        var stand = Stand(catchPos - wait);
        float turnDelay = AIFunc.GetRunStartRotateDelay(role, run), stop = arrival - stopBefore;
        float go = MathF.Min(ball.FenceImpactTime + delay, MathF.Max(ball.FenceImpactTime, time - Vector3.Distance(wait, stand) / jog));
        bool stops = go > arrival + stopBefore;
        if (!stops) go = arrival;
        player.AddActRotation(start + turnDelay, DDefine.Run_Rotate_Duration, foot, wait);
        player.AddActMoveAccel(start, arrival, foot, wait);
        if (stop > start) Run(run, wait);
        if (stops)
        {
            player.ComeToRest(arrival);
            bool isForeHand = DPlayerFunc.CalcDirection_WideSide(wait - foot, player.isLeftHand, catchPos - wait, out _) == DEFENSE_DIRECTION.ForeHand;
            player.AddActAnimation(stop, "RunStop", "RunStopType", isForeHand ? StopMotion.FenceForehand : StopMotion.FenceBackhand);
            player.AddActRotation(stop, DDefine.Default_Rotation_Time, wait, ball.GetFenceImpactPos());
        }
        player.AddActRotation(go + turnDelay, DDefine.Run_Rotate_Duration, wait, catchPos);
        player.AddActMoveAccel(go, time, wait, stand);
        player.AddActAnimation(go, "Run", "RunType", RunMotion.FromReady);
        LookAtBall(run, motionStart);
        return stop;
    }

    /// <summary>Backwards to the wall with the ball in his eyes, then up.</summary>
    float BackToFence()
    {
        var stand = Stand(catchPos - foot);
        if (start >= motionStart) player.AddActMoveAccel(start, time, foot, stand);
        else
        {
            var before = Utility.ExtendVector(foot, stand, row.ActStartAdjustDist);
            player.AddActMoveAccel(start, motionStart, foot, before);
            player.AddActMove(motionStart, time, before, stand);
        }
        float speed = time > start ? Vector3.Distance(foot, stand) / (time - start) : DDefine.Base_Cover_Speed_Slow;
        int run = RunType(stand, DEFENSE_RUN_TYPE.BackRunBlend);
        player.AddActAnimation(start, "Run", "RunType", run);
        if (speed < DDefine.Base_Cover_Speed_Slow) player.AddActAnimation(motionStart * Chance.Match.Range(0.4f, 0.6f), "SlowRunJogTrigger");
        player.SetParameterFloat("SlowRunBlend", Utility.Ratio(DDefine.Base_Cover_Speed_Walk, DDefine.Base_Cover_Speed_Slow, speed));
        DActManager.TurnWithRun(player, start, run, foot, stand);
        player.AddActRotation(MathF.Max(motionStart, DDefine.Run_Rotate_End_Time), reaction, foot, stand);
        LookAtBall(run, motionStart);
        player.ActiveCheckOutSide(-1);
        return time;
    }

    // --- After a loose ball

    float Chase()
    {
        // An outfielder who has dived past it gets up beside it, and doesn't turn round to it first.
        const float atFeet = 1.2f;
        bool isThere = Utility.IsOutFielder(role) && Vector3.Distance(foot, catchPos) < atFeet;
        var stand = Stand(isThere ? player.forwadVector() : catchPos - foot);
        player.AddActMove(start, time, foot, stand);
        if (isThere) return time;
        if (motionStart < start) player.AddActRotation(motionStart, DDefine.Run_Rotate_Duration, foot, catchPos);
        else Run(RunMotion.ToBase, catchPos);
        return time;
    }
}
