using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.DEFENSE_DIRECTION;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;

namespace Ballclub.Vell.Mechanism;

/// <summary>Turns what a fielder without the ball shall do into his movement.</summary>
public sealed partial class DActManager
{
    public void FieldFormationAct(DFieldFormationBehaviour? behav)
    {
        var director = Instance.DEFENSE_MANAGER;
        if (behav?.Player is not { model: not null } p || director.Ball is not { } ball) return;
        float start = behav.startTime, end = behav.endTime, at = behav.motionActivateTime;
        Vector3 from = p.FootStepPos, to = behav.endPos;
        int k = behav.parameter;
        // Whatever he does now, he no longer gets ready for a throw that he expected before.
        p.RemoveActAnimation("CatchWait");
        switch (behav.actionType)
        {
            case Look_Hit_Ball:
                p.ClearMovemet();
                p.AddActAnimation(start, "StandUp");
                p.AddActRotation(start, DDefine.Default_Rotation_Time, from, ball.GetImpactPosition(0) with { Y = 0 });
                p.AddActStandAndTurn(true, start + DDefine.Default_Rotation_Time);
                break;

            case Look_Hit_Ball_Pitcher or Hustle_LineDrive_Pitcher:
                ClearForMotion(p, start);
                WatchHit(p, start, at, from, to, k);
                // He has missed it: he straightens up, and turns to the man who fields it behind him.
                const float missed = 1;
                if (behav.actionType == Hustle_LineDrive_Pitcher) p.AddActStandAndTurn(true, at + missed);
                break;

            case Dash_To_Ball:
                p.ClearMovemet();
                p.AddActMoveAccel(start, end, from, to);
                int dash = DPlayerFunc.GetDirectionalRunType(p, DEFENSE_RUN_TYPE.Fast, to, HomeFrom(from));
                StartRun(p, start, dash, from, to, AIFunc.GetRunStartRotateDelay(p.DefenseRole, dash));
                break;

            case Stop_Dash_To_Ball:
                p.RunOut();
                p.AddActAnimation(start, "RunStop", "RunStopType", StopMotion.Usual);
                // He looks after a home run, or at the man who waits under the fly.
                if (Instance.INFO_CONTAINER.hitResult == HitResult.Homerun) p.AddActRotation(start, DDefine.Fast_Rotation_Time, from, ball.GetImpactPosition(0));
                else if (director.HIT_CATCH_MANAGER is { IsUnderWay: true, IsFly: true, CatchPos: var under }) p.AddActRotation(start, DDefine.Fast_Rotation_Time, from, under);
                break;

            case Cover_To_Base or Cover_Near_Base or Pitcher_1B_Cover_Try:
                ClearForCovering(p);
                if (start >= end) break;
                p.AddActMoveAccel(start, end, from, to);
                bool pitcher = p.DefenseRole == E_PLAYER_POSITION.ePP_P;
                int cover = pitcher ? DPlayerFunc.GetDirectionalRunType(p, DEFENSE_RUN_TYPE.PitcherFast, to, p.forwadVector()) : RunMotion.FromReady;
                p.AddActRotation(start, DDefine.Fast_Rotation_Time, from, pitcher ? DPlayerFunc.GetRotateTarget_ByRunType(cover, from, to, p.isLeftHand) : to);
                p.AddActAnimation(start, "Run", "RunType", cover);
                break;

            case Cover_To_Base_Full_Speed:
                p.ClearMovemet();
                p.RemoveStandAndTurn();
                p.ClearNotStartAct(D_ACT_TYPE.Rotation, -1);
                p.RemoveActAnimation("RunStop");
                p.RemoveActAnimation("StartWalk");
                p.RemoveActAnimation("StopWalk");
                Run(p, start, end, from, to, DDefine.Fast_Rotation_Time, RunMotion.Straight);
                break;

            case Approching_Base:
                p.ClearMovemet();
                StepOntoBase(behav, p, start, end, from, to);
                break;

            case Jog_Near_Base or Move_To_Defense_Position:
                if (behav.actionType == Move_To_Defense_Position)
                {
                    p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
                    p.ClearNotStartAct(D_ACT_TYPE.Rotation, start);
                }
                p.ClearMovemet();
                Run(p, start, end, from, to, DDefine.Default_Rotation_Time, (int)DEFENSE_RUN_TYPE.Slow);
                break;

            // Who makes way at the plate steps aside with his face to the runner.
            case Walk_Near_Base when director.FIELD_FORMATION_MANAGER.GetOwnBase(p) == MBaseType.BaseH && AIFunc.GetBaseAheadRunner(MBaseType.BaseH, false) is { } scorer:
                p.ClearMovemet();
                p.AddActMove(start, end, from, to);
                p.AddActRotation(start, DDefine.Default_Rotation_Time, to, scorer.GetFootStepPos(), bForceOrigPos: true);
                p.AddActAnimation(start, "StopWalk");
                // With the match at stake he waits for a throw to the end.
                if (Utility.IsWinningRunNext) p.AddActAnimation(end, "CatchWait");
                p.AddActStandAndTurn(true, MathF.Max(start + 1, end));
                break;

            case Walk_Near_Base:
                p.ClearMovemet();
                p.AddActMove(start, end, from, to);
                p.AddActRotation(start, DDefine.Default_Rotation_Time, from, to);
                float stop = MathF.Max(end - 1, start);
                if (start < stop) p.AddActAnimation(start, "StartWalk");
                p.AddActAnimation(stop, "StopWalk");
                p.AddActStandAndTurn(true, stop + 1);
                break;

            case Near_Base_Ready or Relay_Ready:
                p.ClearMovemet();
                p.RemoveActAnimation("Run");
                // The relay man's arms go up for somebody who has the ball.
                p.AddActAnimation(start, behav.actionType == Relay_Ready ? director.BallHavePlayer == E_PLAYER_POSITION.ePP_NONE ? "StopWalk" : "RelayReady"
                    // Nobody throws a ball that bounces out of the field, nor while everybody stands on his base.
                    : Instance.INFO_CONTAINER.hitResult == HitResult.GroundDouble || AIFunc.IsRunnerTurnEnd() ? "Idle" : "CatchWait");
                p.AddActRotation(start, DDefine.Default_Rotation_Time, from, BallFocus(p, true));
                break;

            case Base_Ready_Throw:
                AwaitThrow(behav, p, start, from);
                break;

            case Base_Hold_Ready:
                Utility.TurnTo(p.GetActor(), new Vector3(0, 0, DDefine.Mound_Dist + (p.isLeftHand ? 5 : 0)));
                // From between the pitches; it would have him stand up again.
                p.ResetTrigger("Idle");
                p.SetReady(0, 0, ReadyMotion.HoldingRunner, false);
                break;

            case Move_To_Relay or Base_BackUp_1B or Base_BackUp_HB:
                ClearForCovering(p);
                p.AddActMoveAccel(start, end, from, to);
                p.AddActRotation(start, DDefine.Fast_Rotation_Time, from, to);
                p.AddActAnimation(start, "Run", "RunType", RunMotion.FromReady);
                break;

            case To_Defense_Position_1B:
                ClearForMotion(p, start);
                p.AddActAnimation(start, "DefenseReady", "DefenseReadyType", ReadyMotion.LeavingRunner);
                break;

            case Hustle_To_Ball:
                p.ClearMovemet();
                p.AddActMove(0, end, from, to);
                bool dives = k == ChaseMotion.DiveOnRun;
                if (!dives) p.RunThrough(end);
                StartRun(p, 0, RunMotion.FromReady, from, to, 0);
                if (k >= 0) p.AddActAnimation(end - (dives ? DHitCatchMotionInfoTBL.GetData(k)?.MotionTime ?? 0 : DDefine.Hustle_Motion_Time), "HitCatch", "HitCatchType", k);
                else GiveUp(p, end, from);
                break;

            case Hustle_To_Ball_Action:
                p.RunOut();
                p.AddActRotation(start, DDefine.Fast_Rotation_Time, from, to);
                if (k >= 0) p.AddActAnimation(start, "HitCatch");
                else GiveUp(p, start, from);
                break;

            case Hustle_To_Texas_Fly_Ball:
                p.ClearMovemet();
                p.AddActMove(start, end, from, to);
                p.RunThrough(end);
                int chase = DPlayerFunc.GetDirectionalRunType(p, DEFENSE_RUN_TYPE.Fast, to, HomeFrom(from));
                StartRun(p, start, chase, from, to, 0);
                // Over his shoulder, if he has turned away from home.
                int side = RunMotion.IsOverShoulder(chase) ? (int)DEFENSE_RUN_TYPE_DIR_VALUE.Back : chase;
                if (k == 1) p.AddActAnimation(end - DDefine.Hustle_Motion_Time, "HitCatch", "HitCatchType", DActFunc.GetHustleCatchParameter_TexasFly(side));
                else p.AddActAnimation(end, "RunStop", "RunStopType", StopMotion.Usual);
                break;

            case Hustle_LineDrive_Infielder:
                ClearForMotion(p, start);
                p.AddActAnimation(0, "HitCatch", "HitCatchType", k);
                HoldReaction(p, at);
                break;

            case Ready_Defense_Position:
                p.ClearMovemet();
                p.AddActAnimation(start, "DefenseReady");
                p.AddActRotation(start, DDefine.Default_Rotation_Time, from, Vector3.Zero);
                break;

            case Idle_Stand:
                p.ClearMovemet();
                p.AddActAnimation(start, "StopWalk");
                p.AddActStandAndTurn(true, start + 0.5f);
                break;

            case Go_Dugout:
                GoToDugout(p, start, from, to);
                break;

            case Hit_Catch_End_Act or Throw_Catch_End_Act or Tag_End_Act or LoseBall_Catch_End_Act:
                p.AddActAnimation(start, "CatchEnd");
                if (p.isInfielder) p.AddActRotation(start, 1, from, to, bThrow: true);
                break;

            case Base_BackUp_1B_Ready or Base_BackUp_HB_Ready:
                p.RunOut();
                p.AddActAnimation(start, "StopWalk");
                p.AddActRotation(start, 0.5f, from, Utility.MoundPos);
                p.AddActStandAndTurn(true, start + 0.5f);
                break;

            case LoseBall_CatchAct:
                director.LOSE_BALL_CATCH_MANAGER.Setup_CatchMiss_Action(p, end, to);
                p.State = DEFENSE_STATE_TYPE.LoseBallCatch;
                director.TIME_EXPECT_MANAGER.ExpectTime_Simple(p, MBaseType.None);
                DInvokeManager.Invoke("OnThrowCatchMiss_Action", static director => director.OnLoseBallCatch_Action(), start - director.CurTime);
                break;

            case Backup_OutField_Catch_Fail_Ball:
                p.ClearMovemet();
                p.AddActMoveAccel(start, end, from, to);
                p.AddActAnimation(start, "Run", "RunType", RunMotion.FromReady);
                p.AddActRotation(start + DDefine.Run_Rotate_Delay, DDefine.Run_Rotate_Duration, from, to);
                break;

            case Avoid_Throw_Ball:
                ClearForMotion(p, start);
                p.SetParameterFloat("LineDriveMotionSpeed", 1);
                p.AddActAnimation(MathF.Max(start, director.THROW_MANAGER.Info.BallStartTime - 0.1f), "DefenseReady", "DefenseReadyType", PitcherMotion.DuckThrow);
                break;
        }
        // The last steps to a base are a motion of their own.
        if (behav.actionType != Approching_Base) p.ComeToRest(end);
    }

    internal static Vector3 HomeFrom(Vector3 from) => (-from).Unit();

    /// <summary>What was planned from now on doesn't come.</summary>
    static void ClearForMotion(DPlayer p, float start)
    {
        p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
        p.ClearNotStartAct(D_ACT_TYPE.Rotation, start);
        p.ClearMovemet();
    }

    static void ClearForCovering(DPlayer p)
    {
        p.ClearMovemet();
        p.RemoveStandAndTurn();
        p.ClearNotStartAct(D_ACT_TYPE.Rotation, -1);
        p.ResetTrigger("DefenseReady");
        p.RemoveActAnimation("DefenseReady");
    }

    /// <summary>An even run.</summary>
    static void Run(DPlayer p, float start, float end, Vector3 from, Vector3 to, float turn, int runType)
    {
        p.AddActMove(start, end, from, to);
        p.AddActRotation(start, turn, from, to);
        p.AddActAnimation(start, "Run", "RunType", runType);
    }

    /// <summary>The first steps, to the side on which he starts.</summary>
    static void StartRun(DPlayer p, float start, int runType, Vector3 from, Vector3 to, float turnDelay)
    {
        p.AddActAnimation(start, "Run", "RunType", runType);
        p.AddActRotation(start + turnDelay, DDefine.Run_Rotate_Duration, from, DPlayerFunc.GetRotateTarget_ByRunType(runType, from, to, p.isLeftHand));
    }

    static void GiveUp(DPlayer p, float time, Vector3 from)
    {
        // Until he turns round after it he looks back over the shoulder on whose side it has gone by.
        const float turns = 1.5f;
        p.AddActAnimation(time, "RunStop", "RunStopType", StopMotion.GivingUp);
        p.AddHeadLook(time, time + turns, DDefine.Catch_LookAt_Weight);
        p.AddActRotation(time + turns, DDefine.Default_Rotation_Time, from, Instance.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPos);
    }

    /// <summary>The pitcher comes out of his delivery, slowly, and reacts when the ball passes.</summary>
    static void WatchHit(DPlayer p, float start, float at, Vector3 from, Vector3 to, int k)
    {
        // The motion turns him by as much.
        const float turn = 135;
        bool toBackhand = k is PitcherMotion.TurnBackhand or PitcherMotion.TurnBackhandToo;
        if (toBackhand || k is PitcherMotion.TurnForehand or PitcherMotion.TurnForehandToo)
            p.AddActRotation(at, DDefine.Default_Rotation_Time, from, from + CalculateUtility.RotateVectorToAngle(to - from, toBackhand == p.isLeftHand ? -turn : turn));
        HoldDelivery(p, at);
        bool replayed = p.GetParameterBool("PRewind");
        HoldReaction(p, at, replayed ? 0.25f : 0.05f);
        p.AddActAnimation(replayed ? start : at - BeforeBall, "DefenseReady", "DefenseReadyType", k);
    }

    /// <summary>Where the ball is to be looked for, on the ground.</summary>
    static Vector3 BallFocus(DPlayer p, bool looseToo)
    {
        var director = Instance.DEFENSE_MANAGER;
        var (thrown, receive) = (director.THROW_MANAGER, director.THROW_CATCH_MANAGER);
        var focus = director.BallPos();
        if (director.HIT_CATCH_MANAGER is { IsUnderWay: true } hit) focus = hit.CatchPos;
        else if (looseToo && director.LOSE_BALL_CATCH_MANAGER is { IsUnderWay: true } loose) focus = loose.CatchPos;
        else if (!receive.IsUnderWay) focus = director.Holder?.FootStepPos ?? focus;
        else if (thrown.Player is { } thrower && receive.Player == p) focus = thrower.FootStepPos;
        return focus with { Y = 0 };
    }

    /// <summary>The last steps to a base end with a foot on it, on the ball's side; beside it while no play is to be expected there.</summary>
    static void StepOntoBase(DFieldFormationBehaviour behav, DPlayer p, float start, float end, Vector3 from, Vector3 to)
    {
        var ball = BallFocus(p, false);
        var own = Instance.DEFENSE_MANAGER.FIELD_FORMATION_MANAGER.GetOwnBase(p);
        if (own is >= MBaseType.Base1 and <= MBaseType.BaseH)
            to = behav.endPos = IsPlayDueAt(own)
                ? AIFunc.GetBaseAheadRunner(own, false) is { isSteal: true } thief ? BeyondWay(own, thief, ball)
                    : CalculateUtility.CalcFeetAdjustBaseCoverPos(own, ball, p.isLeftHand, out p.OriginalFeetBaseCover)
                : own is MBaseType.Base2 or MBaseType.Base3 && DFieldFormationManager.RunnerAtFeet(own, p) is { } runner ? BesideWay(own, runner, from, OutOfReach)
                : Utility.GetBaseNearPos(own);
        int stop = DPlayerFunc.CalcDirection_Narrow_Side(to - from, p.isLeftHand, ball - from, out _) switch
        {
            Front => StopMotion.BaseFront,
            Back => StopMotion.BaseBack,
            ForeHand => StopMotion.BaseForehand,
            BackHand => StopMotion.BaseBackhand,
            _ => 0,
        };
        if (stop != 0) p.AddActAnimation(start, "RunStop", "RunStopType", stop);
        p.AddActMove(start, end, from, to);
        p.AddActRotation(end, DDefine.Fast_Rotation_Time, to, ball);
    }

    /// <summary>Somebody steals the base, is held at it, or is forced to it by a grounder in the infield.</summary>
    static bool IsPlayDueAt(MBaseType b)
    {
        var hit = Instance.DEFENSE_MANAGER.HIT_CATCH_MANAGER;
        // A ball that bounces out of the field gives everybody his bases.
        if (Instance.INFO_CONTAINER.hitResult == HitResult.GroundDouble) return false;
        return Instance.INFO_CONTAINER.HoldBase == b || IsAwaited(b) || AIFunc.GetBaseAheadRunner(b, false) is { } runner &&
            (runner.isSteal || runner.isForce && !Utility.IsOutFielder(hit.CatchPlayerRole) && (!hit.IsFly || hit.IsCatchFail()));
    }

    /// <summary>An outfielder has caught a fly, has a hit or goes after it, and a runner will come to third and no further, or may still set off for it from second.</summary>
    internal static bool IsAwaited(MBaseType b) => b == MBaseType.Base3 && Instance.INFO_CONTAINER.hitResult != HitResult.GroundDouble &&
        Instance.DEFENSE_MANAGER is { HIT_CATCH_MANAGER: { SetupDone: true } hit, BallHavePlayer: var holder } && (!hit.IsFly || hit.PlayDone) &&
        Utility.IsOutFielder(hit.CatchPlayerRole) && !Utility.IsInFielder(holder) &&
        (AIFunc.GetBaseAheadRunner(b, false) is { } runner ? runner is { currState: RunnerState.Run, isAdvance: true } && runner.reserveBase == b
            : AIFunc.GetBaseAheadRunner(MBaseType.Base2, false) != null);

    /// <summary>At the base, ready for the throw.</summary>
    static void AwaitThrow(DFieldFormationBehaviour behav, DPlayer p, float start, Vector3 from)
    {
        var director = Instance.DEFENSE_MANAGER;
        var receive = director.THROW_CATCH_MANAGER;
        bool receives = receive.Player == p;
        p.ClearMovemet();
        p.RemoveActAnimation("Run");
        p.SetParameterBool("TagNeed", receive.Info.IsTagNeed);
        if (receives && receive.Info.IsTagNeed)
            p.SetParameter("TagType", (int)(receive.Info.Dir switch
            {
                ForeHand => TAG_TYPE.ForeHandTag,
                BackHand => TAG_TYPE.BackHandTag,
                _ => TAG_TYPE.FrontTag,
            }));
        p.AddActAnimation(start, "CatchWait");

        const float shortest = 0.2f, pace = 3;
        var ball = director.BallPos();
        behav.endPos = from;
        if (receives && receive.IsUnderWay && director.THROW_MANAGER.Player is { } thrower)
        {
            ball = thrower.FootStepPos;
            if (receive.Base <= MBaseType.BaseH)
                behav.endPos = Met(receive) is { } runner ? ClearOf(runner, p, receive)
                    : CalculateUtility.CalcFeetAdjustBaseCoverPos(receive.Base, ball, p.isLeftHand, out p.OriginalFeetBaseCover);
        }
        // Nobody has thrown yet, and the runner needs the bag. Who waits behind it stays there: a batter comes to second in a curve.
        else if (director.FIELD_FORMATION_MANAGER.GetOwnBase(p) is var own && DFieldFormationManager.RunnerAtFeet(own, p) is { } comer &&
            BesideWay(own, comer, from, OutOfReach) is var aside && Vector3.Dot(from - aside, aside - Utility.GetBasePos(own)) < 0) behav.endPos = aside;
        p.AddActMove(start, start + MathF.Max(shortest, Vector3.Distance(from, behav.endPos) / pace), from, behav.endPos);
        p.AddActRotation(start, DDefine.Fast_Rotation_Time, behav.endPos, ball with { Y = 0 });
    }

    /// <summary>Who slides into second or third base, or has just done so.</summary>
    internal static RunnerAI? Comer(MBaseType b) => b is MBaseType.Base2 or MBaseType.Base3 ? AIFunc.GetBaseAheadRunner(b, false) : null;

    /// <summary>Beside whom a throw to a base is taken.</summary>
    internal static RunnerAI? Met(DThrowCatchManager receive) =>
        receive.Info.IsTagNeed ? AIFunc.GetBaseAheadRunner(receive.Base, false) : Comer(receive.Base);

    /// <summary>
    /// Where a throw to a base is taken beside its runner: on the ball's side, for a tag beyond him, but before the plate
    /// at home; on his own side when the runner is there first, and he would have to cross his way.
    /// </summary>
    internal static Vector3 ClearOf(RunnerAI runner, DPlayer receiver, DThrowCatchManager receive)
    {
        // Where he may still be tagged as he slides in, the glove waits near the bag.
        float time = receive.Info.ActionTime - receiver.CurTime - (receive.Base < MBaseType.BaseH ? AIFunc.LateTag : 0);
        bool isLate = Vector3.Distance(runner.GetFootStepPos(), Utility.GetBasePos(receive.Base)) < time * AIFunc.CalcRunnerSpeed(runner);
        var ball = receive.Info.ThrowPlayer?.FootStepPos ?? receiver.FootStepPos;
        if (isLate) return BesideWay(receive.Base, runner, receive.Base == MBaseType.BaseH && CanCrossBefore(runner) ? ball : receiver.FootStepPos, OutOfReach);
        return receive.Info.IsTagNeed && receive.Base < MBaseType.BaseH ? BeyondWay(receive.Base, runner, ball) : BesideWay(receive.Base, runner, ball);
    }

    /// <summary>The catcher gets from behind the plate to its other side before the runner is there.</summary>
    internal static bool CanCrossBefore(RunnerAI runner) => runner.GetFootStepPos().Length() > 10;

    /// <summary>Across the runner's way from the ball he has both before him, and the glove comes down onto who slides.</summary>
    static Vector3 BeyondWay(MBaseType b, RunnerAI runner, Vector3 ball) => BesideWay(b, runner, 2 * Utility.GetBasePos(b) - ball);

    /// <summary>The way he leaves the field: at a jog, some after a few steps. Pitchers come down from the mound first, and walk.</summary>
    static void GoToDugout(DPlayer p, float start, Vector3 from, Vector3 to)
    {
        p.RemoveStandAndTurn();
        p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
        p.ClearNotStartAct(D_ACT_TYPE.Rotation, start);

        var type = (DEFENSE_GO_DUGOUT_TYPE)p.goDugoutType;
        if (type < 0)
            type = DPlayerFunc.CalcDirection_Narrow_Side(p.forwadVector(), p.isLeftHand, to - from, out _) == Back
                ? DEFENSE_GO_DUGOUT_TYPE.GoDugout_Turn
                : p.cardTID % 2 == 0 ? DEFENSE_GO_DUGOUT_TYPE.GoDugout_Walk_To_Run : DEFENSE_GO_DUGOUT_TYPE.GoDugout_Run;
        float turn = DDefine.InningEnd_Rotation_Time;
        if (p.DefenseRole == E_PLAYER_POSITION.ePP_P)
        {
            bool onMound = Instance.INFO_CONTAINER.hitResult == HitResult.StrikeOut && p.MoundCheckYModify == 0;
            type = onMound ? DEFENSE_GO_DUGOUT_TYPE.GoDugout_Pitcher_NoTransition : DEFENSE_GO_DUGOUT_TYPE.GoDugout_Pitcher;
            turn = DDefine.InningEnd_Rotation_Time_P;
        }
        p.AddActAnimation(start, "GoDugOut", "GoDugOutType", (int)type);
        float delay = type switch
        {
            DEFENSE_GO_DUGOUT_TYPE.GoDugout_Turn => 1.5f,
            <= DEFENSE_GO_DUGOUT_TYPE.GoDugout_Pitcher_NoTransition => DDefine.Fast_Rotation_Time,
            _ => 0,
        };
        p.AddActRotation(start + delay, turn, from, to);
    }
}
