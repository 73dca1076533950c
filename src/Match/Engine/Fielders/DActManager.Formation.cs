/*
 * Translates a DFieldFormationBehaviour into acts on the timeline of its fielder.
 * FieldFormationAct unpacks the times, places and parameter and picks one helper by actionType;
 * the helpers clear what no longer fits and then add a movement, a rotation and a motion as
 * needed. That order matters, since clearing afterwards would take out the new acts as well. The
 * helpers are static and keep nothing between calls: what they need beyond their arguments comes
 * from the fielder and from the managers behind Engine.DEFENSE_MANAGER. Those below deal with the
 * hit and with balls that somebody else fields, followed by the building blocks that they share
 * with the movements to a base.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;

namespace Ballclub.Vell.Mechanism;

/// <summary>Turns the behaviour of a fielder without the ball into movements.</summary>
public sealed partial class DActManager
{
    public void FieldFormationAct(DFieldFormationBehaviour? behav)
    {
        var director = Engine.DEFENSE_MANAGER;
        // Without a fielder who has a model, or without a ball, the behaviour is dropped silently.
        if (behav?.Player is not { model: not null } p || director.Ball is not { } ball) return;
        float start = behav.startTime, end = behav.endTime, at = behav.motionActivateTime;
        // The way starts where he stands while this is planned, not where he will be at the start
        // time. Since `to` is a copy, helpers that correct the destination also get the behaviour
        // itself and write to its endPos.
        Vector3 from = p.FootStepPos, to = behav.endPos;
        // What the parameter means depends on the action: the number of a motion for the pitcher
        // and for a line drive, reach if it isn't negative for Hustle_To_Ball and its action,
        // reach if it is 1 for the short fly.
        int k = behav.parameter;
        switch (behav.actionType)
        {
            // The hit, and a ball that somebody else fields
            case Look_Hit_Ball: LookAtHit(p, start, from, ball.GetImpactPosition(0) with { Y = 0 }); break;
            case Look_Hit_Ball_Pitcher or Hustle_LineDrive_Pitcher: WatchHit(p, start, at, from, to, k); break;
            case Dash_To_Ball: Dash(p, start, end, from, to); break;
            case Stop_Dash_To_Ball: StopDash(p, start); break;
            case Hustle_To_Ball: MeetBall(p, end, from, to, k >= 0); break;
            case Hustle_To_Ball_Action: ReachForBall(p, start, from, to, k >= 0); break;
            case Hustle_To_Texas_Fly_Ball: ChaseShortFly(p, start, end, from, to, k == 1); break;
            case Hustle_LineDrive_Infielder: DiveForLineDrive(p, start, at, k); break;
            case Backup_OutField_Catch_Fail_Ball: BackUpOutfield(p, start, end, from, to); break;
            case LooseBall_CatchAct: GoForLooseBall(p, start, end, to); break;

            // To a base or another place
            case Cover_To_Base or Cover_Near_Base or Pitcher_1B_Cover_Try: Cover(p, start, end, from, to); break;
            case Cover_To_Base_Full_Speed: CoverAtFullSpeed(p, start, end, from, to); break;
            case Approaching_Base: StepOntoBase(behav, p, start, end, from, to); break;
            case Move_To_Relay or Base_BackUp_1B or Base_BackUp_HB: RunToHelp(p, start, end, from, to); break;
            case Jog_Near_Base: Jog(p, start, end, from, to); break;
            case Move_To_Defense_Position: JogToPosition(p, start, end, from, to); break;
            case Walk_Near_Base: Walk(p, start, end, from, to); break;
            case Go_Dugout: GoToDugout(p, start, from, to); break;

            // At his destination
            case Near_Base_Ready: AwaitBall(p, start, from, "Idle"); break;
            case Relay_Ready: AwaitBall(p, start, from, "RelayReady"); break;
            case Base_Ready_Throw: AwaitThrow(behav, p, start, from); break;
            case Base_Hold_Ready: HoldRunner(p); break;
            case To_Defense_Position_1B: LeaveRunner(p, start); break;
            case Ready_Defense_Position: GetReady(p, start, from); break;
            case Base_BackUp_1B_Ready or Base_BackUp_HB_Ready: StandBehindBase(p, start, from); break;
            case Idle_Stand: Stand(p, start); break;
            case Avoid_Throw_Ball_Ready: DuckThrow(p, start); break;
            case Avoid_Throw_Ball: EndDuck(p, start); break;
            case Hit_Catch_End_Act or Throw_Catch_End_Act or Tag_End_Act or LooseBall_Catch_End_Act: EndCatch(p, start, from, to); break;

            // No movement: he is there already, or he only gets another base.
            case FIELD_FORMATION_BEHAVIOUR.None or Base_Ready or Warm_Up or (>= Second_Base_Cover_1B and <= Second_Base_Cover_RELAY): break;
            // A new behaviour needs a case above, even if it moves nobody; otherwise it ends here
            // with an error in the log, and he goes on with his earlier acts.
            default: Platform.Base.Log.Error($"[DEFENSE] no movement for {behav.actionType}"); break;
        }
    }

    // --- The hit, and a ball that somebody else fields

    static void LookAtHit(DPlayer p, float start, Vector3 from, Vector3 ball)
    {
        p.ClearMovement();
        p.AddActAnimation(start, "StandUp");
        p.AddActRotation(start, DDefine.Default_Rotation_Time, from, ball);
        // Begins at the moment when the rotation to the ball ends, so that the two don't turn him
        // at the same time.
        p.AddActStandAndTurn(true, start + DDefine.Default_Rotation_Time);
    }

    /// <summary>The pitcher comes out of his delivery, slowly, and reacts when the ball passes.</summary>
    static void WatchHit(DPlayer p, float start, float at, Vector3 from, Vector3 to, int k)
    {
        const float turn = 135;
        ClearForMotion(p, start);
        // The backhand target is the destination mirrored through his own place, so he turns his
        // back to it: from (0, 0, 18) with the destination (2, 0, 30) it is (-2, 0, 6). The
        // forehand turns the direction to the destination by -135. Other motions get no rotation
        // here.
        if (k is PitcherMotion.TurnBackhand or PitcherMotion.TurnBackhandToo) p.AddActRotation(at, DDefine.Default_Rotation_Time, from, 2 * from - to, bThrow: true);
        else if (k is PitcherMotion.TurnForehand or PitcherMotion.TurnForehandToo) p.AddActRotation(at, DDefine.Default_Rotation_Time, from, from + Turned(p, to - from, -turn));
        HoldDelivery(p, at);
        // With PRewind set, the motion begins at the start and HoldReaction gets 0.25 instead of
        // 0.05. Otherwise the motion is counted back from the moment of the ball by BeforeBall.
        bool replayed = p.GetParameterBool("PRewind");
        HoldReaction(p, at, replayed ? 0.25f : 0.05f);
        p.AddActAnimation(replayed ? start : at - BeforeBall, "DefenseReady", "DefenseReadyType", k);
    }

    static void Dash(DPlayer p, float start, float end, Vector3 from, Vector3 to)
    {
        p.ClearMovement();
        p.AddActMoveAccel(start, end, from, to);
        // The side of the run is judged as if he faced home, whatever his present direction. That
        // choice then sets the delay of his turn.
        int run = DPlayerFunc.GetDirectionalRunType(p, DEFENSE_RUN_TYPE.Fast, to, HomeFrom(from));
        StartRun(p, start, run, from, to, AIFunc.GetRunStartRotateDelay(p.DefenseRole, run));
    }

    static void StopDash(DPlayer p, float start)
    {
        // The movement is cancelled at once, while the stopping motion waits for its start time.
        p.ClearMovement();
        p.AddActAnimation(start, "RunStop", "RunStopType", StopMotion.Usual);
    }

    static void MeetBall(DPlayer p, float end, Vector3 from, Vector3 to, bool reaches)
    {
        p.ClearMovement();
        // A start of 0 means at once, as an act plays as soon as the clock is past its time.
        p.AddActMove(0, end, from, to);
        StartRun(p, 0, RunMotion.FromReady, from, to, 0);
        // Either motion begins Hustle_Motion_Time before the arrival, so that the reach and the
        // end of the run fall together.
        if (reaches) p.AddActAnimation(end - DDefine.Hustle_Motion_Time, "HitCatch");
        else GiveUp(p, end - DDefine.Hustle_Motion_Time, from);
    }

    static void ReachForBall(DPlayer p, float start, Vector3 from, Vector3 to, bool reaches)
    {
        // He is close enough already: no movement is added, just a quick turn and the motion.
        p.ClearMovement();
        p.AddActRotation(start, DDefine.Fast_Rotation_Time, from, to);
        if (reaches) p.AddActAnimation(start, "HitCatch");
        else GiveUp(p, start, from);
    }

    static void GiveUp(DPlayer p, float time, Vector3 from)
    {
        const float turns = 1.5f;
        p.AddActAnimation(time, "RunStop", "RunStopType", StopMotion.GivingUp);
        // The turn waits 1.5 s for the stopping motion. The place of the catch is read now, while
        // planning, and isn't updated if it changes later.
        p.AddActRotation(time + turns, DDefine.Default_Rotation_Time, from, Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPos);
    }

    static void ChaseShortFly(DPlayer p, float start, float end, Vector3 from, Vector3 to, bool reaches)
    {
        p.ClearMovement();
        p.AddActMove(start, end, from, to);
        int run = DPlayerFunc.GetDirectionalRunType(p, DEFENSE_RUN_TYPE.Fast, to, HomeFrom(from));
        StartRun(p, start, run, from, to, 0);
        // The direction of the run also picks the dive: running back gives FlyBack, any other run
        // Fly. Without a reach he runs on to the very end and stops there, instead of breaking off
        // earlier.
        if (reaches) p.AddActAnimation(end - DDefine.Hustle_Motion_Time, "HitCatch", "HitCatchType", DActFunc.GetHustleCatchParameter_TexasFly(run));
        else p.AddActAnimation(end, "RunStop", "RunStopType", StopMotion.Usual);
    }

    static void DiveForLineDrive(DPlayer p, float start, float at, int dive)
    {
        ClearForMotion(p, start);
        // Planned for time 0, so it plays at the next chance. It has to follow the clearing above,
        // which might remove it.
        p.AddActAnimation(0, "HitCatch", "HitCatchType", dive);
        HoldReaction(p, at);
    }

    static void BackUpOutfield(DPlayer p, float start, float end, Vector3 from, Vector3 to)
    {
        p.ClearMovement();
        p.AddActMoveAccel(start, end, from, to);
        p.AddActAnimation(start, "Run", "RunType", RunMotion.FromReady);
        // The turn lags behind the first steps by Run_Rotate_Delay, whereas the movement and the
        // run motion begin together.
        p.AddActRotation(start + DDefine.Run_Rotate_Delay, DDefine.Run_Rotate_Duration, from, to);
    }

    static void GoForLooseBall(DPlayer p, float start, float end, Vector3 to)
    {
        var director = Engine.DEFENSE_MANAGER;
        // No acts are added here: the manager for loose balls gets the fielder, the time and the
        // place. This must be done before the delayed call below comes, which acts on the director
        // alone.
        director.LOSE_BALL_CATCH_MANAGER.Setup_CatchMiss_Action(p, end, to);
        p.State = DEFENSE_STATE_TYPE.LooseBallCatch;
        director.TIME_EXPECT_MANAGER.ExpectTime_Simple(p, MBaseType.None);
        // The start is a time on the match clock, but Invoke takes a delay: with a start of 6.5 at
        // 6.0 on the clock, the call comes after 0.5 s.
        DInvokeManager.Invoke("OnThrowCatchMiss_Action", static director => director.OnLooseBallCatch_Action(), start - director.CurTime);
    }

    // --- What they share

    internal static Vector3 HomeFrom(Vector3 from) => (-from).Unit();

    /// <summary>Cancels everything that was planned from now on.</summary>
    static void ClearForMotion(DPlayer p, float start)
    {
        // Animations and rotations go if they haven't begun and are due at the start or later:
        // with a start of 2.0, an animation due at 2.0 goes and one due at 1.8 stays. The movement
        // is cleared whatever its time.
        p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
        p.ClearNotStartAct(D_ACT_TYPE.Rotation, start);
        p.ClearMovement();
    }

    static void ClearForCovering(DPlayer p)
    {
        // Takes out rotations due before the start too, but leaves animations other than
        // DefenseReady. That one needs both calls: ResetTrigger withdraws a trigger already given
        // to the animator, RemoveActAnimation an act still waiting on the timeline.
        p.ClearMovement();
        p.RemoveStandAndTurn();
        p.ClearNotStartAct(D_ACT_TYPE.Rotation, -1);
        p.ResetTrigger("DefenseReady");
        p.RemoveActAnimation("DefenseReady");
    }

    /// <summary>A run at constant speed.</summary>
    static void Run(DPlayer p, float start, float end, Vector3 from, Vector3 to, float turn, int runType)
    {
        // The three acts share one start. Nothing is cleared here, so the caller has to do that
        // first.
        p.AddActMove(start, end, from, to);
        p.AddActRotation(start, turn, from, to);
        p.AddActAnimation(start, "Run", "RunType", runType);
    }

    /// <summary>Starts a run. The first steps and the turn depend on the side on which his target is.</summary>
    static void StartRun(DPlayer p, float start, int runType, Vector3 from, Vector3 to, float turnDelay)
    {
        // Adds the motion and the turn but no movement, which the caller must plan for the same
        // time.
        p.AddActAnimation(start, "Run", "RunType", runType);
        p.AddActRotation(start + turnDelay, DDefine.Run_Rotate_Duration, from, DPlayerFunc.GetRotateTarget_ByRunType(runType, from, to, p.isLeftHand));
    }

    /// <summary>The place on the ground where he expects the ball.</summary>
    static Vector3 BallFocus(DPlayer p, bool looseToo)
    {
        // The first case that fits wins: the catch of a hit under way, then a loose ball if asked
        // for. With no throw under way it is the holder's feet, or the ball itself if nobody holds
        // it. During a throw, the receiver looks to the thrower and everyone else to the ball
        // where it is now.
        var director = Engine.DEFENSE_MANAGER;
        var (thrown, receive) = (director.THROW_MANAGER, director.THROW_CATCH_MANAGER);
        var focus = director.BallPos();
        if (director.HIT_CATCH_MANAGER is { IsUnderWay: true } hit) focus = hit.CatchPos;
        else if (looseToo && director.LOSE_BALL_CATCH_MANAGER is { IsUnderWay: true } loose) focus = loose.CatchPos;
        else if (!receive.IsUnderWay) focus = director.Holder?.FootStepPos ?? focus;
        else if (thrown.Player is { } thrower && receive.Player == p) focus = thrower.FootStepPos;
        // The height is dropped, so that a ball in the air at (3, 1.8, 20) gives the ground point
        // (3, 0, 20).
        return focus with { Y = 0 };
    }
}
