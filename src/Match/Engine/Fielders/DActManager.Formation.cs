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
        var director = Engine.DEFENSE_MANAGER;
        if (behav?.Player is not { model: not null } p || director.Ball is not { } ball) return;
        float start = behav.startTime, end = behav.endTime, at = behav.motionActivateTime;
        Vector3 from = p.FootStepPos, to = behav.endPos;
        int k = behav.parameter;
        switch (behav.actionType)
        {
            case Look_Hit_Ball:
                p.ClearMovement();
                p.AddActAnimation(start, "StandUp");
                p.AddActRotation(start, DDefine.Default_Rotation_Time, from, ball.GetImpactPosition(0) with { Y = 0 });
                p.AddActStandAndTurn(true, start + DDefine.Default_Rotation_Time);
                break;

            case Look_Hit_Ball_Pitcher or Hustle_LineDrive_Pitcher:
                ClearForMotion(p, start);
                WatchHit(p, start, at, from, to, k);
                break;

            case Dash_To_Ball:
                p.ClearMovement();
                p.AddActMoveAccel(start, end, from, to);
                int dash = DPlayerFunc.GetDirectionalRunType(p, DEFENSE_RUN_TYPE.Fast, to, HomeFrom(from));
                StartRun(p, start, dash, from, to, AIFunc.GetRunStartRotateDelay(p.DefenseRole, dash));
                break;

            case Stop_Dash_To_Ball:
                p.ClearMovement();
                p.AddActAnimation(start, "RunStop", "RunStopType", StopMotion.Usual);
                break;

            case Cover_To_Base or Cover_Near_Base or Pitcher_1B_Cover_Try:
                ClearForCovering(p);
                if (start >= end) break;
                p.AddActMoveAccel(start, end, from, to);
                bool pitcher = p.DefenseRole == E_PLAYER_POSITION.ePP_P;
                int cover = pitcher ? DPlayerFunc.GetDirectionalRunType(p, DEFENSE_RUN_TYPE.PitcherFast, to, p.forwardVector()) : RunMotion.FromReady;
                p.AddActRotation(start, DDefine.Fast_Rotation_Time, from, pitcher ? DPlayerFunc.GetRotateTarget_ByRunType(cover, from, to, p.isLeftHand) : to);
                p.AddActAnimation(start, "Run", "RunType", cover);
                break;

            case Cover_To_Base_Full_Speed:
                p.ClearMovement();
                p.RemoveStandAndTurn();
                p.ClearNotStartAct(D_ACT_TYPE.Rotation, -1);
                p.RemoveActAnimation("RunStop");
                p.RemoveActAnimation("StartWalk");
                p.RemoveActAnimation("StopWalk");
                Run(p, start, end, from, to, DDefine.Fast_Rotation_Time, RunMotion.Straight);
                break;

            case Approaching_Base:
                p.ClearMovement();
                StepOntoBase(behav, p, start, end, from, to);
                break;

            case Jog_Near_Base or Move_To_Defense_Position:
                if (behav.actionType == Move_To_Defense_Position)
                {
                    p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
                    p.ClearNotStartAct(D_ACT_TYPE.Rotation, start);
                }
                p.ClearMovement();
                Run(p, start, end, from, to, DDefine.Default_Rotation_Time, (int)DEFENSE_RUN_TYPE.Slow);
                break;

            case Walk_Near_Base:
                p.ClearMovement();
                p.AddActMove(start, end, from, to);
                p.AddActRotation(start, DDefine.Default_Rotation_Time, from, to);
                float stop = MathF.Max(end - 1, start);
                if (start <= end - 1) p.AddActAnimation(start, "StartWalk");
                p.AddActAnimation(stop, "StopWalk");
                p.AddActStandAndTurn(true, stop + 1);
                break;

            case Near_Base_Ready or Relay_Ready:
                p.ClearMovement();
                p.RemoveActAnimation("Run");
                p.AddActAnimation(start, behav.actionType == Relay_Ready ? "RelayReady" : "Idle");
                p.AddActRotation(start, DDefine.Default_Rotation_Time, from, BallFocus(p, true));
                break;

            case Base_Ready_Throw:
                AwaitThrow(behav, p, start, from);
                break;

            case Base_Hold_Ready:
                Utility.TurnTo(p.GetActor(), new Vector3(0, 0, DDefine.Mound_Dist + (p.isLeftHand ? 5 : 0)));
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
                p.ClearMovement();
                p.AddActMove(0, end, from, to);
                StartRun(p, 0, RunMotion.FromReady, from, to, 0);
                if (k >= 0) p.AddActAnimation(end - DDefine.Hustle_Motion_Time, "HitCatch");
                else GiveUp(p, end - DDefine.Hustle_Motion_Time, from);
                break;

            case Hustle_To_Ball_Action:
                p.ClearMovement();
                p.AddActRotation(start, DDefine.Fast_Rotation_Time, from, to);
                if (k >= 0) p.AddActAnimation(start, "HitCatch");
                else GiveUp(p, start, from);
                break;

            case Hustle_To_Texas_Fly_Ball:
                p.ClearMovement();
                p.AddActMove(start, end, from, to);
                int chase = DPlayerFunc.GetDirectionalRunType(p, DEFENSE_RUN_TYPE.Fast, to, HomeFrom(from));
                StartRun(p, start, chase, from, to, 0);
                if (k == 1) p.AddActAnimation(end - DDefine.Hustle_Motion_Time, "HitCatch", "HitCatchType", DActFunc.GetHustleCatchParameter_TexasFly(chase));
                else p.AddActAnimation(end, "RunStop", "RunStopType", StopMotion.Usual);
                break;

            case Hustle_LineDrive_Infielder:
                ClearForMotion(p, start);
                p.AddActAnimation(0, "HitCatch", "HitCatchType", k);
                HoldReaction(p, at);
                break;

            case Ready_Defense_Position:
                p.ClearMovement();
                p.AddActAnimation(start, "DefenseReady");
                p.AddActRotation(start, DDefine.Default_Rotation_Time, from, Vector3.Zero);
                break;

            case Idle_Stand:
                p.ClearMovement();
                p.AddActAnimation(start, "StopWalk");
                p.AddActStandAndTurn(true, start + 0.5f);
                break;

            case Go_Dugout:
                GoToDugout(p, start, from, to);
                break;

            case Hit_Catch_End_Act or Throw_Catch_End_Act or Tag_End_Act or LooseBall_Catch_End_Act:
                p.AddActAnimation(start, "CatchEnd");
                if (p.isInfielder) p.AddActRotation(start, 1, from, to, bThrow: true);
                break;

            case Base_BackUp_1B_Ready or Base_BackUp_HB_Ready:
                p.ClearMovement();
                p.AddActAnimation(start, "StopWalk");
                p.AddActRotation(start, 0.5f, from, Utility.MoundPos);
                p.AddActStandAndTurn(true, start + 0.5f);
                break;

            case LooseBall_CatchAct:
                director.LOSE_BALL_CATCH_MANAGER.Setup_CatchMiss_Action(p, end, to);
                p.State = DEFENSE_STATE_TYPE.LooseBallCatch;
                director.TIME_EXPECT_MANAGER.ExpectTime_Simple(p, MBaseType.None);
                DInvokeManager.Invoke("OnThrowCatchMiss_Action", static director => director.OnLooseBallCatch_Action(), start - director.CurTime);
                break;

            case Backup_OutField_Catch_Fail_Ball:
                p.ClearMovement();
                p.AddActMoveAccel(start, end, from, to);
                p.AddActAnimation(start, "Run", "RunType", RunMotion.FromReady);
                p.AddActRotation(start + DDefine.Run_Rotate_Delay, DDefine.Run_Rotate_Duration, from, to);
                break;

            case Avoid_Throw_Ball_Ready:
                ClearForMotion(p, start);
                p.AddActAnimation(start, "DefenseReady", "DefenseReadyType", PitcherMotion.DuckThrow);
                p.SetParameterFloat("LineDriveMotionSpeed", NearlyStill);
                break;

            case Avoid_Throw_Ball:
                ClearForMotion(p, start);
                p.SetParameterFloat("LineDriveMotionSpeed", 1);
                break;
        }
    }

    internal static Vector3 HomeFrom(Vector3 from) => (-from).Unit();

    /// <summary>What was planned from now on doesn't come.</summary>
    static void ClearForMotion(DPlayer p, float start)
    {
        p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
        p.ClearNotStartAct(D_ACT_TYPE.Rotation, start);
        p.ClearMovement();
    }

    static void ClearForCovering(DPlayer p)
    {
        p.ClearMovement();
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
        const float turns = 1.5f;
        p.AddActAnimation(time, "RunStop", "RunStopType", StopMotion.GivingUp);
        p.AddActRotation(time + turns, DDefine.Default_Rotation_Time, from, Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPos);
    }

    /// <summary>The pitcher comes out of his delivery, slowly, and reacts when the ball passes.</summary>
    static void WatchHit(DPlayer p, float start, float at, Vector3 from, Vector3 to, int k)
    {
        const float turn = 135;
        if (k is PitcherMotion.TurnBackhand or PitcherMotion.TurnBackhandToo) p.AddActRotation(at, DDefine.Default_Rotation_Time, from, 2 * from - to, bThrow: true);
        else if (k is PitcherMotion.TurnForehand or PitcherMotion.TurnForehandToo) p.AddActRotation(at, DDefine.Default_Rotation_Time, from, from + Turned(p, to - from, -turn));
        HoldDelivery(p, at);
        bool replayed = p.GetParameterBool("PRewind");
        HoldReaction(p, at, replayed ? 0.25f : 0.05f);
        p.AddActAnimation(replayed ? start : at - BeforeBall, "DefenseReady", "DefenseReadyType", k);
    }

    /// <summary>Where the ball is to be looked for, on the ground.</summary>
    static Vector3 BallFocus(DPlayer p, bool looseToo)
    {
        var director = Engine.DEFENSE_MANAGER;
        var (thrown, receive) = (director.THROW_MANAGER, director.THROW_CATCH_MANAGER);
        var focus = director.BallPos();
        if (director.HIT_CATCH_MANAGER is { IsUnderWay: true } hit) focus = hit.CatchPos;
        else if (looseToo && director.LOSE_BALL_CATCH_MANAGER is { IsUnderWay: true } loose) focus = loose.CatchPos;
        else if (!receive.IsUnderWay) focus = director.Holder?.FootStepPos ?? focus;
        else if (thrown.Player is { } thrower && receive.Player == p) focus = thrower.FootStepPos;
        return focus with { Y = 0 };
    }

    /// <summary>The last steps to a base end on the ball's side of it when its runner must come.</summary>
    static void StepOntoBase(DFieldFormationBehaviour behav, DPlayer p, float start, float end, Vector3 from, Vector3 to)
    {
        var ball = BallFocus(p, false);
        var own = Engine.DEFENSE_MANAGER.FIELD_FORMATION_MANAGER.GetOwnBase(p);
        if (own <= MBaseType.BaseH && Engine.GetRunner(Engine.OFFENSE_MANAGER.GetRunnerAheadToBase(own)) is { isForce: true })
            to = behav.endPos = CalculateUtility.CalcFeetAdjustBaseCoverPos(own, ball, p.isLeftHand, out p.OriginalFeetBaseCover);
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

    /// <summary>At the base, ready for the throw.</summary>
    static void AwaitThrow(DFieldFormationBehaviour behav, DPlayer p, float start, Vector3 from)
    {
        const float inPlace = 0.2f;
        var director = Engine.DEFENSE_MANAGER;
        var receive = director.THROW_CATCH_MANAGER;
        bool receives = receive.Player == p;
        p.ClearMovement();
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

        var ball = director.BallPos();
        behav.endPos = from;
        if (receives && receive.IsUnderWay && director.THROW_MANAGER.Player is { } thrower)
        {
            ball = thrower.FootStepPos;
            if (receive.Base <= MBaseType.BaseH && !receive.Info.IsTagNeed)
                behav.endPos = CalculateUtility.CalcFeetAdjustBaseCoverPos(receive.Base, ball, p.isLeftHand, out p.OriginalFeetBaseCover);
        }
        p.AddActMove(start, start + inPlace, from, behav.endPos);
        p.AddActRotation(start, DDefine.Fast_Rotation_Time, behav.endPos, ball with { Y = 0 });
    }

    /// <summary>The way he leaves the field: at a walk, some at a jog after a few steps. Pitchers come down from the mound first.</summary>
    static void GoToDugout(DPlayer p, float start, Vector3 from, Vector3 to)
    {
        p.RemoveStandAndTurn();
        p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
        p.ClearNotStartAct(D_ACT_TYPE.Rotation, start);

        var type = (DEFENSE_GO_DUGOUT_TYPE)p.goDugoutType;
        if (type < 0)
            type = DPlayerFunc.CalcDirection_Narrow_Side(p.forwardVector(), p.isLeftHand, to - from, out _) == Back
                ? DEFENSE_GO_DUGOUT_TYPE.GoDugout_Turn : (DEFENSE_GO_DUGOUT_TYPE)Chance.Match.Range(0, 2);
        float turn = DDefine.InningEnd_Rotation_Time;
        if (p.DefenseRole == E_PLAYER_POSITION.ePP_P)
        {
            bool onMound = Engine.INFO_CONTAINER.hitResult == HitResult.StrikeOut && p.MoundCheckYModify == 0;
            type = onMound ? DEFENSE_GO_DUGOUT_TYPE.GoDugout_Pitcher_NoTransition : DEFENSE_GO_DUGOUT_TYPE.GoDugout_Pitcher;
            turn = DDefine.InningEnd_Rotation_Time_P;
        }
        p.AddActAnimation(start, "GoDugOut", "GoDugOutType", (int)type);
        float delay = type switch
        {
            DEFENSE_GO_DUGOUT_TYPE.GoDugout_Run => 1,
            DEFENSE_GO_DUGOUT_TYPE.GoDugout_Turn => 1.5f,
            <= DEFENSE_GO_DUGOUT_TYPE.GoDugout_Pitcher_NoTransition => DDefine.Fast_Rotation_Time,
            _ => 0,
        };
        p.AddActRotation(start + delay, turn, from, to);
    }
}
