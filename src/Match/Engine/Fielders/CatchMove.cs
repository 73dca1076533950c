/*
 * Turns the plan for one catch into timed moves, turns, head looks and animations on a player's
 * timeline. The constructor copies the plan and works out when the catch motion has to begin;
 * Compose then picks one way of moving, and that method adds its entries to the player. The fields
 * are readonly, so the only effects are on the player, and composing twice would add a second set
 * of entries. The ways share helpers that shift the standing place by the motion's offsets, keep
 * it off the wall and choose the run type. The returned time depends on the way: the ball's time,
 * an earlier arrival, or the moment the next motion takes over.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// A fielder's way to his catch: he arrives together with the ball, or before it and waits, or he chases it. Offsets of a motion
/// are given as seen from home plate and are mirrored for a left-hander.
/// </summary>
readonly struct CatchMove
{
    /// <summary>
    /// Used as the row when a plan has no motion. Compose compares row with it, so that such a plan
    /// becomes a plain run to the ball instead of reading MoveType from an empty row.
    /// </summary>
    static readonly DHitCatchMotionInfo plain = new();

    readonly DPlayer player;
    readonly BallPhysics ball;
    readonly DHitCatchMotionInfo row;
    readonly bool isLineDrive, isAfterFence;
    readonly E_PLAYER_POSITION role;
    /// <summary>When he may start, when his motion begins, and when he has the ball.</summary>
    readonly float start, motionStart, time;
    /// <summary>
    /// Seconds from the beginning of the catch motion to the ball. With time 3.0 and reaction 0.4,
    /// motionStart is 2.6. Several turns also use it as their duration, so that they end with the
    /// catch.
    /// </summary>
    readonly float reaction;
    /// <summary>
    /// foot is read once, at construction, and each way is measured from it. The value is out of
    /// date if the player moves before Compose is called.
    /// </summary>
    readonly Vector3 foot, catchPos;

    public CatchMove(DPlayer player, BallPhysics ball, float start, DHitCatchInfo plan, float reaction)
    {
        (this.player, this.ball, this.start, this.reaction) = (player, ball, start, reaction);
        (time, motionStart, catchPos) = (plan.Time, plan.Time - reaction, plan.Position);
        (isLineDrive, isAfterFence) = (plan.IsLinedrive, plan.IsAfterFence);
        // Without a motion there are no offsets, and he runs to the ball itself.
        row = plan.MotionInfo ?? plain;
        (foot, role) = (player.FootStepPos, player.DefenseRole);
    }

    /// <summary>Adds the way to his timeline. Returns the time at which he is there.</summary>
    public float Compose(HIT_CATCH_MOVE_TYPE planned)
    {
        // He starts too late for the motion, so the planned type is ignored. With start 1.0, time
        // 1.3 and reaction 0.5 the motion would begin at 0.8, before he may move. Line drives go
        // on, since ToLineDrive copes with a motion that should already have begun. Below this
        // block, start is later than motionStart only for line drives.
        if (start > motionStart && !isLineDrive)
        {
            player.AddActRotation(start, reaction, foot, catchPos);
            // Only the sideways offset counts here. The wall check still applies, as the shifted
            // place may lie behind the fence.
            player.AddActMove(start, time, foot, BeforeWall(Beside(catchPos, row.CatchPosAdjustX, 0)));
            return time;
        }
        // A line drive takes its type from the row even if the caller planned another one. A type
        // the switch doesn't list adds nothing to the timeline and returns time.
        if (planned == HIT_CATCH_MOVE_TYPE.None || isLineDrive) planned = row == plain ? HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME : (HIT_CATCH_MOVE_TYPE)row.MoveType;
        return planned switch
        {
            HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME => WithBall(catchPos),
            HIT_CATCH_MOVE_TYPE.GROUND_ARRIVE_AND_WAIT => WaitForGrounder(MathF.Min(motionStart, ToughArrival), turnHome: !isAfterFence && role != E_PLAYER_POSITION.ePP_C),
            HIT_CATCH_MOVE_TYPE.FLY_ARRIVE_AND_WAIT => Engine.INFO_CONTAINER.isFoul && role == E_PLAYER_POSITION.ePP_C ? CatcherUnderFoulFly() : UnderFly(),
            HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME_2STEP => InTwoSteps(),
            HIT_CATCH_MOVE_TYPE.FENCE_PLAY_MOVE => OffFence(),
            HIT_CATCH_MOVE_TYPE.LINEDRIVE_MOVE => ToLineDrive(0.2f),
            HIT_CATCH_MOVE_TYPE.LINEDRIVE_DIVING_MOVE => ToLineDrive(0),
            HIT_CATCH_MOVE_TYPE.FENCE_HIT_MOVE => BackToFence(),
            HIT_CATCH_MOVE_TYPE.NO_MOTION_MOVE => Straight(),
            HIT_CATCH_MOVE_TYPE.LOSE_BALL_CHASE => Chase(isWildPitch: false),
            HIT_CATCH_MOVE_TYPE.WILD_PITCH_BALL_CHASE => Chase(isWildPitch: true),
            HIT_CATCH_MOVE_TYPE.FENCE_PLAY_ARRIVE_AND_WAIT => motionStart < ToughArrival ? WithBall(catchPos) : WaitForGrounder(ToughArrival, turnHome: false),
            HIT_CATCH_MOVE_TYPE.CATCHER_FOUL_FLY_ARRIVE_AND_WAIT => CatcherUnderFoulFly(),
            _ => time,
        };
    }

    // --- Places

    float Aside(float x) => player.isLeftHand ? -x : x;

    /// <summary>A catcher in front of the plate looks out to the field, so his left and right are swapped.</summary>
    Vector3 Beside(Vector3 point, float x, float z) => CalculateUtility.CalcAdjustXZPosition(point, Aside(x), z, role);

    /// <summary>
    /// The distance is measured along the way from foot, and a negative one ends short of the
    /// point. ExtendVector puts the result on the ground, while a distance of 0 returns the point
    /// with its height.
    /// </summary>
    Vector3 Beyond(Vector3 point, float distance) => distance == 0 ? point : Utility.ExtendVector(foot, point, distance);

    /// <summary>Where he has to stand so that his glove is at the ball in this motion.</summary>
    Vector3 Stand(Vector3 point) => BeforeWall(Beyond(Beside(point, row.CatchPosAdjustX, row.CatchPosAdjustZ), row.CatchPosAdjustZ));

    /// <summary>If he would have to stand inside the wall, he stands in front of it.</summary>
    static Vector3 BeforeWall(Vector3 stand)
    {
        const float room = 0.35f;
        // The step back leads from the wall point towards the mound, not towards foot, so it goes
        // into the field even if he runs along the wall.
        return Utility.IsFloor(stand, out var wall) ? stand : Utility.GetAwayPosition(wall, Utility.MoundPos, room);
    }

    /// <summary>
    /// Calculated anew at each read, and counted on the same clock as start and time. Compose uses
    /// it to see whether he can be there before the motion begins.
    /// </summary>
    float ToughArrival => start + player.Catch_Reach_Time(catchPos, HIT_CATCH_SPEED_TYPE.ToughSpeed);

    // --- Running and looking

    int RunType(Vector3 target, DEFENSE_RUN_TYPE type = DEFENSE_RUN_TYPE.Fast) =>
        DPlayerFunc.GetDirectionalRunType(player, type, target, DActManager.HomeFrom(foot));

    /// <summary>
    /// Adds only the run itself from the start; the caller adds the move over the same way, and
    /// both must have the same target.
    /// </summary>
    void Run(int runType, Vector3 target) => DActManager.Run(player, start, runType, foot, target);

    void LookAtBall(int runType, float until) =>
        player.AddHeadLook(DPlayerFunc.GetHeadLookStartTimeByRunType(runType, start), until, DDefine.Catch_LookAt_Weight);

    /// <summary>Adds the turn that belongs to his catch, at the end of his way.</summary>
    void TurnToBall(Vector3 from, Vector3 stand)
    {
        // The values are the point to face, the duration and whether the turn is forced to begin
        // from stand. The origin is home plate, so stand - from is his running direction and stand
        // alone points from the plate to him. Quarter turns that direction, and adding it to stand
        // gives a point at his side.
        var (target, duration, fromStand) = (HIT_CATCH_ROTATE_TYPE)row.RotateType switch
        {
            HIT_CATCH_ROTATE_TYPE.None => (Vector3.Zero, -1f, false),
            HIT_CATCH_ROTATE_TYPE.TO_ZERO => (Vector3.Zero, DDefine.Fast_Rotation_Time, true),
            HIT_CATCH_ROTATE_TYPE.TO_ZERO_DURING_CATCH_MOTION => (Vector3.Zero, reaction, true),
            HIT_CATCH_ROTATE_TYPE.TO_ZERO_DURING_CATCH_MOTION_TO_DELAY_MOTION => (Vector3.Zero, row.DelayTime + reaction, true),
            HIT_CATCH_ROTATE_TYPE.TO_TARGET_90DEGREE => (stand + Quarter(stand - from, true), DDefine.Fast_Rotation_Time, false),
            HIT_CATCH_ROTATE_TYPE.TO_TARGET_MINUS90DEGREE => (stand + Quarter(stand - from, false), DDefine.Fast_Rotation_Time, false),
            HIT_CATCH_ROTATE_TYPE.TO_ZERO_90DEGREE => (stand + Quarter(stand, true), reaction, true),
            HIT_CATCH_ROTATE_TYPE.TO_ZERO_MINUS90DEGREE => (stand + Quarter(stand, false), reaction, true),
            _ => (stand, reaction, false),
        };
        // The duration of -1 from the None row means that no turn is added.
        if (duration >= 0) player.AddActRotation(LastTurnTime, duration, stand, target, bForceOrigPos: fromStand);
    }

    /// <summary>
    /// The run has a turn of its own at the beginning. If the motion begins before
    /// Run_Rotate_End_Time, the last turn waits until then, so that the two don't overlap.
    /// </summary>
    float LastTurnTime => MathF.Max(motionStart, DDefine.Run_Rotate_End_Time);

    /// <summary>
    /// A left-hander turns the other way: left gives 90 degrees for a right-hander and -90 for a
    /// left-hander.
    /// </summary>
    Vector3 Quarter(Vector3 way, bool left) => CalculateUtility.RotateVectorToAngle(way, left != player.isLeftHand ? 90 : -90);

    // --- On the run

    float WithBall(Vector3 point)
    {
        var stand = Stand(point);
        int run = RunType(stand);
        // The move lasts until the ball is there, so his speed follows from the distance and he
        // never waits. The catch motion plays over the last part of it.
        player.AddActMoveAccel(start, time, foot, stand);
        Run(run, stand);
        TurnToBall(foot, stand);
        LookAtBall(run, motionStart);
        return time;
    }

    /// <summary>He runs to the place where the motion begins, and the motion takes him to the ball.</summary>
    float InTwoSteps()
    {
        // Metres per second. With 2 s until the motion, a begin less than 6 m away would make him
        // crawl, so he runs with the ball instead. A begin 25 m away is cut to 20 m, and the
        // second move covers the rest.
        const float slowest = 3, fastest = 10;
        if (start > motionStart) return WithBall(catchPos);
        var stand = Beside(catchPos, row.CatchPosAdjustX, 0);
        var begin = Beyond(Beside(stand, row.ActStartPosAdjustX, row.ActStartPosAdjustZ), row.ActStartAdjustDist);
        stand = BeforeWall(Beyond(stand, row.CatchPosAdjustZ));
        // The first test catches a detour: if begin is farther from stand than he is now, he would
        // run away from the ball first.
        if (Vector3.Distance(begin, stand) > Vector3.Distance(foot, stand) || Vector3.Distance(begin, foot) < slowest * (motionStart - start)) return WithBall(stand);
        // If nobody could run there in time, he covers the rest of the way during the motion.
        begin = Maths.MoveTowards(foot, begin, fastest * (motionStart - start));

        player.AddActMove(start, motionStart, foot, begin);
        // He stays at begin for SecondMoveTime after the motion has started, and then the motion
        // carries him to stand by the time of the ball.
        player.AddActMove(motionStart + row.SecondMoveTime, time, begin, stand, bAtStartTimePos: true);
        int run = RunType(stand);
        DActManager.Run(player, start, run, foot, begin, AIFunc.GetRunStartRotateDuration(run));
        if (role == E_PLAYER_POSITION.ePP_C) player.AddActRotation(LastTurnTime, reaction, begin, stand);
        else TurnToBall(begin, stand);
        LookAtBall(run, motionStart);
        // His run ends at begin, so this is the motion's start and not the time of the ball.
        return motionStart;
    }

    float Straight()
    {
        var stand = Stand(catchPos);
        player.AddActMove(start, time, foot, stand);
        player.AddActRotation(start, DDefine.Fast_Rotation_Time, foot, stand);
        return time;
    }

    /// <summary>A step or a dive towards a line drive. If it is close enough, he only reaches for it.</summary>
    float ToLineDrive(float later)
    {
        // The distance keeps its sign: with -1.5 and a ball 4 m away he moves 2.5 m. At 1.2 m he
        // stays, as the same sum would send him backwards. A reaction longer than the ball's
        // flight makes motionStart negative, so the move is held at 0 or later.
        if (isLineDrive && Vector3.Distance(foot, catchPos) > MathF.Abs(row.ActStartAdjustDist))
            player.AddActMove(MathF.Max(0, motionStart) + later, time, foot, Utility.ExtendVector(foot, catchPos, row.ActStartAdjustDist));
        return time;
    }

    // --- There before the ball

    float WaitForGrounder(float arrival, bool turnHome)
    {
        int run = RunType(catchPos);
        LookAtBall(run, time);
        // The stop motion begins before he arrives, so that he brakes during the last part of the
        // move.
        float stop = arrival - DDefine.Ground_Arrive_Stop_Time;
        if (start < motionStart)
        {
            // With a quarter of a second or less until he arrives, a run would hardly begin before
            // the stop, so it is left out. The move below is added in any case.
            if (start < arrival - 0.25f) Run(run, catchPos);
            player.AddActAnimation(stop, "RunStop", "RunStopType", StopMotion.ForGrounder);
            if (turnHome) player.AddActRotation(stop, DDefine.Fast_Rotation_Time, catchPos, Vector3.Zero);
        }
        player.AddActMoveAccel(start, arrival, foot, catchPos);
        if (turnHome) player.AddActRotation(arrival, DDefine.Default_Rotation_Time, catchPos, Vector3.Zero);
        return arrival;
    }

    float UnderFly()
    {
        const float near = 5, slowDown = 2, lastSteps = 0.7f;
        var begin = CalculateUtility.CalcAdjustXZPosition(catchPos, Aside(row.ActStartPosAdjustX), row.ActStartPosAdjustZ);
        var stand = CalculateUtility.CalcAdjustXZPosition(begin, Aside(row.CatchPosAdjustX), 0);
        float distance = Vector3.Distance(foot, stand), arrival;
        var side = DPlayerFunc.CalcDirection2(-stand, player.isLeftHand, stand - foot, out _);
        // Close by, one move at safe speed is enough. Farther away he slows down for the last 2 m:
        // for 12 m at 5 m/s he runs 10 m in 2 s, then takes 0.7 s for the rest and arrives at
        // start + 2.7.
        if (distance < near)
        {
            arrival = start + player.Catch_Reach_Time(stand, HIT_CATCH_SPEED_TYPE.SafeSpeed);
            player.AddActMove(start, arrival, foot, stand);
        }
        else
        {
            // The lower limit of 0.1 keeps a speed of zero from giving an endless arrival time.
            float slow = start + (distance - slowDown) / MathF.Max(player.Safe_Speed_By_Dist(distance - slowDown), 0.1f);
            var before = Utility.ExtendVector(foot, stand, -slowDown);
            arrival = slow + lastSteps;
            player.AddActMove(start, slow, foot, before);
            player.AddActMove(slow, arrival, before, stand);
        }
        int run = RunType(stand);
        float last = arrival - 1;
        // last is one second before arrival, so he only runs if the way takes more than 1.5 s.
        // Otherwise a step motion from the start replaces run and stop.
        bool runs = last > start + 0.5f;
        if (runs) DActManager.Run(player, start, run, foot, begin);
        if (StopUnderFly(side) is var stop and > 0) player.AddActAnimation(runs ? last : start, "RunStop", "RunStopType", (runs ? StopMotion.UnderFly : StopMotion.StepUnderFly) + stop);
        player.AddActRotation(MathF.Min(last + 1.3f, motionStart), DDefine.Fast_Rotation_Time, stand, Vector3.Zero);
        // He calls for the ball only if he waits more than 2 s. With arrival 4, last is 3: the
        // motion must begin after 6, and the call comes at 5.
        if (motionStart > last + 3) player.AddActAnimation(last + 2, "CallPlay", "CallPlayType", Chance.Match.Range(0, 4));
        LookAtBall(run, arrival);
        return arrival;
    }

    /// <summary>
    /// Offsets that are added to the first number of a group of stop motions. 0 means that no stop
    /// motion is added.
    /// </summary>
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

    /// <summary>The catcher has to get up before he can run.</summary>
    float CatcherUnderFoulFly()
    {
        const float up = DDefine.Catcher_FoulFly_StandUp_Time, first = DDefine.Catcher_FoulFly_StandUp_Dist;
        var stand = Beside(Beside(catchPos, row.ActStartPosAdjustX, row.ActStartPosAdjustZ), row.CatchPosAdjustX, 0);
        float distance = Vector3.Distance(foot, stand), arrival;
        // If time or distance is too short for getting up and then running, one move covers both.
        // Past this block distance is at least first, so the rest of the way is not negative.
        if (motionStart < up || distance < first)
        {
            arrival = MathF.Min(motionStart, up);
            player.AddActRotation(start + DDefine.Catcher_FoulFly_StandUp_Delay, DDefine.Run_Rotate_Duration, foot, stand);
            player.AddActMove(start + DDefine.Catcher_FoulFly_StandUp_Delay, arrival, foot, stand);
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

    /// <summary>He waits for the ball to come off the fence, sees where it goes, and runs after it.</summary>
    float OffFence()
    {
        const float stopBefore = 0.5f;
        player.FencePlay_Reach_Time(ball.FenceImpactTime, ball.FenceImpactForce, ball.GetFenceImpactPos(), catchPos, out var wait, out float arrival, out float delay);
        int run = RunType(catchPos);
        float turnDelay = AIFunc.GetRunStartRotateDelay(role, run), stop = arrival - stopBefore;
        // If he will have the ball so soon that the usual delay is too long, he starts after half of the time.
        float go = MathF.Min(ball.FenceImpactTime + delay, (ball.FenceImpactTime + time) / 2);
        player.AddActRotation(start + turnDelay, DDefine.Run_Rotate_Duration, foot, wait);
        player.AddActMoveAccel(start, arrival, foot, wait);
        if (stop > start) Run(run, wait);
        bool isForeHand = DPlayerFunc.CalcDirection_WideSide(wait - foot, player.isLeftHand, catchPos - wait, out _) == DEFENSE_DIRECTION.ForeHand;
        player.AddActAnimation(stop, "RunStop", "RunStopType", isForeHand ? StopMotion.FenceForehand : StopMotion.FenceBackhand);
        player.AddActRotation(go + turnDelay, DDefine.Run_Rotate_Duration, wait, catchPos);
        player.AddActMoveAccel(go, time, wait, catchPos);
        player.AddActAnimation(go, "Run", "RunType", RunMotion.FromReady);
        LookAtBall(run, arrival);
        // The time at which he begins to stop, half a second before he reaches the waiting place.
        return stop;
    }

    /// <summary>He runs back to the wall while he looks at the ball, and then jumps.</summary>
    float BackToFence()
    {
        var stand = Stand(catchPos);
        if (start > motionStart) player.AddActMoveAccel(start, time, foot, stand);
        else
        {
            var before = Utility.ExtendVector(foot, stand, row.ActStartAdjustDist);
            player.AddActMoveAccel(start, motionStart, foot, before);
            player.AddActMove(motionStart, time, before, stand);
        }
        // His average speed over the whole way. If no time is left, a fixed speed avoids a
        // division by zero.
        float speed = time > start ? Vector3.Distance(foot, stand) / (time - start) : DDefine.Base_Cover_Speed_Slow;
        int run = RunType(stand, DEFENSE_RUN_TYPE.BackRunBlend);
        player.AddActAnimation(start, "Run", "RunType", run);
        // For a slow run the trigger falls at a random point between 40 and 60 percent of
        // motionStart, for example between 1.2 and 1.8 s if the motion begins at 3 s.
        if (speed < DDefine.Base_Cover_Speed_Slow) player.AddActAnimation(motionStart * Chance.Match.Range(0.4f, 0.6f), "SlowRunJogTrigger");
        player.SetParameterFloat("SlowRunBlend", Utility.Ratio(DDefine.Base_Cover_Speed_Walk, DDefine.Base_Cover_Speed_Slow, speed));
        DActManager.TurnWithRun(player, start, run, foot, stand);
        player.AddActRotation(LastTurnTime, reaction, foot, stand);
        LookAtBall(run, motionStart);
        player.ActiveCheckOutSide(-1);
        return time;
    }

    // --- After a loose ball

    float Chase(bool isWildPitch)
    {
        var stand = Beyond(CalculateUtility.CalcAdjustXZPosition(catchPos - foot, foot, catchPos, Aside(row.CatchPosAdjustX), 0), row.CatchPosAdjustZ);
        player.AddActMove(start, time, foot, stand);
        // The motion begins before a turn into the run could end, so he gets the plain run without
        // a choice by direction.
        bool isNear = motionStart < DDefine.Run_Rotate_Duration + DDefine.Run_Rotate_Delay;
        Run(isWildPitch || isNear ? RunMotion.ToBase : DPlayerFunc.GetDirectionalRunType(player, DEFENSE_RUN_TYPE.RunToBase, stand, player.forwardVector()), stand);
        return time;
    }
}
