using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.Vell.Mechanism.CallBackManager.SoundPlayAction;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// One throw: the motion, the release, the flight, and the catch or the miss at its end, after which the next play is chosen.
/// </summary>
public partial class DefenseManager
{
    const float MissAngle = 20, MissForce = 60;
    /// <summary>The height in metres at which a throw is caught on the run, or while the ball goes around the infield.</summary>
    const float ChestHeight = DDefine.Head_High_Catch_Height / 100;

    /// <summary>Whether the catch at this base can end the play, since no other runner is left than the one who runs there.</summary>
    static bool IsLastPlay(MBaseType target) => AIFunc.GetRunnerCount(RunnerCountType.alive_include_batter) switch
    {
        0 => true,
        1 => Engine.GetRunner(Engine.OFFENSE_MANAGER.GetRunnerAheadToBase(target)) is { isOut: false, isScore: false },
        _ => false,
    };

    public void Play_Throw(DBaseDefenseTimeInfo SelectedBaseDefense)
    {
        if (TAG_MANAGER.IsUnderWay) CancelTag(false);
        if (SelectedBaseDefense.Base == MBaseType.Juggle)
        {
            Play_Throw_Juggle(SelectedBaseDefense);
            return;
        }
        ERROR_JUDGE_MANAGER.NoteChoice(SelectedBaseDefense.Base);
        if (THROW_CATCH_MANAGER.Info.IsRounding) THROW_CATCH_MANAGER.Player?.RemoveActAnimation("RoundingReady");
        bool onBase = SelectedBaseDefense.Base < MBaseType.Relay;
        THROW_MANAGER.Setup(SelectedBaseDefense, onBase);
        if (!THROW_MANAGER.SetupDone) return;
        hasThrownOnceMore = EndSituationOneMoreThrow;

        var plan = THROW_MANAGER.Info;
        SelectedBaseDefense.SetReachTime(DThrowFunc.Adjust_RealReachTime(plan, plan.Time));
        SelectedBaseDefense.SetActionStartTime(plan.BallStartTime);
        float remainThrowTime = SelectedBaseDefense.GetReachTime(CurTime) - CurTime;
        var close = AIFunc.IsBangBangPlayAtHomeTag(plan.TargetBase, plan.IsThrowWide, remainThrowTime, out var closeRunner);
        if (close != HOME_BASE_TAG_TYPE.None) CurTurn_BangBangPlay = true;
        Throw_Action();
        THROW_CATCH_MANAGER.Setup(SelectedBaseDefense, CurTime, onBase, SelectedBaseDefense.ThrowError, IsLastPlay(SelectedBaseDefense.Base), plan.IsToss, close, closeRunner);
        FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Throw_Decision);
        Match.OnSend_N_MATCH_DEFENDER_THROW(plan, THROW_CATCH_MANAGER.Info);
    }

    static void CancelThrowSteps()
    {
        DInvokeManager.RemoveInvoke(nameof(OnThrowMotionStart));
        DInvokeManager.RemoveInvoke(nameof(OnThrowBallStart));
    }

    public void Throw_Action()
    {
        CancelThrowSteps();
        if (!THROW_MANAGER.SetupDone) return;
        var plan = THROW_MANAGER.Info;
        FIELD_FORMATION_MANAGER.RemoveReserveFormationBehaviour(plan.Player, CurTime, false);
        ACT_MANAGER.ThrowAct(plan);
        if (plan.IsRounding) DInvokeManager.Invoke(nameof(OnRoundingBallAttach), static director => director.OnRoundingBallAttach(), plan.Time + DDefine.Rounding_Ball_Attach_Delay - CurTime);
        else if (plan.Time <= CurTime) OnThrowMotionStart();
        else DInvokeManager.Invoke(nameof(OnThrowMotionStart), static director => director.OnThrowMotionStart(), plan.Time - CurTime);
        DInvokeManager.Invoke(nameof(OnThrowBallStart), static director => director.OnThrowBallStart(), plan.BallStartTime - CurTime);
        InvokedThrowStartTime = plan.BallStartTime;
    }

    public void OnThrowMotionStart()
    {
        if (!THROW_MANAGER.IsUnderWay || THROW_MANAGER.Info is not { Player: not null } plan) return;
        if (plan.IsHold) Match.PlayCommentary(Mechanism_Commentary.Hold);
        else if (!plan.IsRounding) Match.PlayCommentary(Mechanism_Commentary.Throw);
        if (THROW_MANAGER.IsAttachBall) AttachBall(plan.Player.DefenseRole, THROW_MANAGER.IsGloveThrow ? BallAttachType.Glove : BallAttachType.Hand);
        if (!plan.IsToss) DInvokeManager.Invoke(nameof(ThrowSound), static director => director.ThrowSound(), plan.BallStartTime - 0.25f - CurTime);
    }

    public void ThrowSound() => Match.PlayEffectSound(Mechanism_Effect_Sound.DefenseThrow);

    // --- The release

    /// <summary>The ball leaves the hand. It is aimed again, from where the hand really is.</summary>
    public void OnThrowBallStart()
    {
        if (!THROW_MANAGER.SetupDone || Ball is not { } ball || THROW_MANAGER.Info is not { Player: { } thrower } plan) return;
        var receive = THROW_CATCH_MANAGER.Info;
        if (plan.IsHold)
        {
            Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.PitcherThrowMotionStart, true);
            AIFunc.OnHold_RunnerRun();
        }
        if (plan.IsThrowWide && thrower.isInfielder)
        {
            // An infielder's wide throw becomes a throw into the ground that the receiver can't hold.
            (plan.IsThrowWide, plan.IsThrowBound) = (false, true);
            receive.IsCatchMiss = true;
        }
        var from = THROW_MANAGER.IsGloveThrow ? thrower.GlovePos : thrower.ThrowHandPos;
        // After a catch at the wall, the thrower or his hand may be inside it, and the ball couldn't get out. It then
        // starts a little in front of him.
        const float before = 0.6f;
        if (!Utility.IsFloor(from)) from = Maths.MoveTowards(thrower.FootStepPos, Vector3.Zero, before) with { Y = from.Y };
        bool evenSpeed = plan.IsRounding || plan.IsToss || receive.IsRunCatch;
        AimThrow(plan, receive, from, evenSpeed);
        var direction = LaunchThrow(from, plan.TargetPos, !evenSpeed);

        float time = FlightTime(ball, from, plan.TargetPos, DDefine.ArmStretchLength);
        var catchPos = ball.GetPosition(time);
        receive.IsThrowWide = plan.IsThrowWide;
        if (plan.IsThrowWide || receive.IsCatchMiss) receive.IsOnBaseCatch = false;
        if (receive.IsCatchMiss) receive.IsThrowWide = false;
        if (!receive.IsRunCatch || receive.IsHold)
        {
            receive.Height = catchPos.Y * 100;
            THROW_CATCH_MANAGER.SelectMotion();
            THROW_CATCH_MANAGER.SetupMotion();
        }
        if (receive.IsCatchMiss) DInvokeManager.Invoke(nameof(OnThrowCatchMiss), static director => director.OnThrowCatchMiss(), time);
        else DInvokeManager.Invoke(nameof(OnThrowCatch), static director => director.OnThrowCatch(), time);
        receive.ActionTime = CurTime + time;
        if (THROW_CATCH_MANAGER.SetupDone)
        {
            if (receive.IsThrowWide) FIELD_FORMATION_MANAGER.RemoveReserveFormationBehaviour(receive.Player, CurTime, true);
            ACT_MANAGER.ThrowCatchAct(receive, catchPos);
            if (receive is { IsOffTarget: true, MotionInfo: { CatchPosAdjust: true } motion, Player: { } receiver }) direction = AimBesideTarget(ball, plan, receive, motion, receiver, from, direction);
        }
        THROW_CATCH_MANAGER.BallDir = direction;
        THROW_MANAGER.PlayDone = true;
        SetBallHavePlayer(E_PLAYER_POSITION.ePP_NONE);

        AIFunc.SetRunnerMotionOnThrow(receive.TargetBase);
        Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.StartDefense, receive.TargetBase);
        FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Throw_Ball_Start);
        DInvokeManager.Invoke(nameof(OnAfterThrow), static director => director.OnAfterThrow(), 1);
        if (!thrower.isInfielder) Match.SetupThrowToInfieldCam(time);
        Match.OnSetCamTarget(ball.Object);
        Engine.JUDGE_MANAGER.need_Additional_Rotate_Behav = true;
    }

    void AimThrow(DThrowInfo plan, DThrowCatchInfo receive, Vector3 from, bool evenSpeed)
    {
        float flight = DThrowFunc.Adjust_RealReachTime(plan, CurTime);
        // When the ball goes around the infield, the receiver has moved to his base since he was chosen.
        if (plan is { IsRounding: true, TargetPlayer: { } taker }) plan.TargetPos = taker.FootStepPos;
        if (evenSpeed)
        {
            THROW_MANAGER.CalcDetailEvenSpeed(flight, from, plan.TargetPos, plan.IsThrowBound ? 0 : ChestHeight);
            return;
        }
        if (receive.IsOnBaseCatch && FIELD_FORMATION_MANAGER.GetFormationBehaviour(receive.Player) is
            {
                actionType: FIELD_FORMATION_BEHAVIOUR.Approaching_Base or FIELD_FORMATION_BEHAVIOUR.Base_Ready_Throw or
                    FIELD_FORMATION_BEHAVIOUR.Base_Hold_Ready or FIELD_FORMATION_BEHAVIOUR.Relay_Ready
            } ready) plan.TargetPos = ready.endPos;
        THROW_MANAGER.CalcDetail(flight, from);
    }

    Vector3 LaunchThrow(Vector3 from, Vector3 target, bool airResist)
    {
        var direction = (target - from) with { Y = 0 };
        BALL_MANAGER.MakeThrowBall(from, direction, THROW_MANAGER.LH, THROW_MANAGER.SPEED * BallPhysicsUtil.cfBallMass, airResist);
        return direction;
    }

    /// <summary>Seconds until the receiver can reach the ball. If the ball stops before that, the planned time is used.</summary>
    float FlightTime(BallPhysics ball, Vector3 from, Vector3 target, float reach)
    {
        float planned = MathF.Max(0, THROW_CATCH_MANAGER.Info.ReachTime - CurTime);
        if (Time.Scale > DDefine.Too_Fast_Timescale_Standard) return planned;
        float distance = ((target - from) with { Y = 0 }).Length() - reach;
        float time = ball.Calc_Distance_Time(distance);
        return time > 0 || distance <= 0 ? time : planned;
    }

    /// <summary>
    /// For a throw that is high or wide: sends the ball to where the glove of the receiver will be when he jumps or steps after
    /// it. He is off his base then. Returns the new direction of the ball.
    /// </summary>
    Vector3 AimBesideTarget(BallPhysics ball, DThrowInfo plan, DThrowCatchInfo receive, DThrowCatchMotionInfo motion, DPlayer receiver, Vector3 from, Vector3 direction)
    {
        float flight = receive.ReachTime - CurTime, aside = receiver.isLeftHand ? -motion.XAdjust : motion.XAdjust;
        var target = motion.AdjustCalcType switch
        {
            1 => CalculateUtility.CalcAdjustXZPosition(direction, plan.TargetPos, aside, 0),
            3 => CalculateUtility.CalcAdjustXZPosition(direction, receiver.FootStepPos, receiver.FootStepPos, aside, 0),
            _ => plan.TargetPos,
        };
        if (motion.AdjustCalcType == 1) THROW_MANAGER.CalcDetail(flight, from, motion.YAdjust, motion.ZAdjust);
        else THROW_MANAGER.CalcDetailEvenSpeed(flight, from, target, motion.YAdjust);
        direction = LaunchThrow(from, target, airResist: motion.AdjustCalcType == 1);
        receive.IsOnBaseCatch = false;
        if (receive.IsCatchMiss) return direction;

        DInvokeManager.RemoveInvoke(nameof(OnThrowCatch));
        float time = FlightTime(ball, from, target, motion.ZAdjust);
        DInvokeManager.Invoke(nameof(OnThrowCatch), static director => director.OnThrowCatch(), time);
        receive.ActionTime = CurTime + time;
        receiver.ReachForBall(receive.ActionTime, receive.AttachType == BallAttachType.Hand);
        return direction;
    }

    public void OnAfterThrow() => FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Throw_Ball_After);

    // --- The catch

    public void OnThrowCatch()
    {
        Match.PlayEffectSound(Mechanism_Effect_Sound.DefenseCatch);
        FirstDefenseAfterCatchDone = true;
        THROW_CATCH_MANAGER.PlayDone = true;
        var receive = THROW_CATCH_MANAGER.Info;
        if (receive.Player is not { } receiver) return;
        SetBallHavePlayer(receiver);
        PlayReserve();
        AttachBall(receiver.DefenseRole, THROW_CATCH_MANAGER.AttachType);
        var target = receive.TargetBase;
        if (target is >= MBaseType.Base1 and <= MBaseType.BaseH && receive.IsOnBaseCatch) Match.OnJudgeReport(AI_REPORT.eAR_DEFENDER_BASE_CATCH, receiver.DefenseRole, target);
        // On the base, he would have put the runner out. The thrower has made an error unless the receiver gets back in time.
        bool isBesideBase = receive is { IsOffTarget: true, IsTagNeed: false, TargetBase: <= MBaseType.BaseH };
        if (isBesideBase) ERROR_JUDGE_MANAGER.ThrowErrorJudge(THROW_MANAGER.Player, target);

        receiver.SetParameter("CatchEndType", (int)DEFENSE_CATCH_END_TYPE.NORMAL_END);
        bool toEnd = EndThrowCatch(receive, receiver, target);
        receiver.SetParameterBool("ThrowCatchToEndMotion", toEnd);
        if (toEnd && Info.outCount <= 2 && AIFunc.IsRunnerOut(E_PLAYER_POSITION.ePP_BATTER) && AIFunc.IsRunnerTurnEnd())
        {
            if (EndSituationOneMoreThrow || USER_CONTROL_MANAGER.ReservedBase == MBaseType.None)
            {
                Play_Rounding(receiver, CurTime + DDefine.Default_Rounding_Start_Delay);
                return;
            }
            EndSituationOneMoreThrow = true;
        }
        // The user has already asked for an out at this base, so a receiver who was drawn off it steps back without another order.
        if (isBesideBase && USER_CONTROL_MANAGER.ReservedBase == MBaseType.None && IsPlayerControl()) USER_CONTROL_MANAGER.ReservedBase = target;
        BaseDefense(MBaseType.None, target, true);
    }

    /// <summary>Returns true if the receiver has nothing more to do. Otherwise he gets ready for what comes next.</summary>
    bool EndThrowCatch(DThrowCatchInfo receive, DPlayer receiver, MBaseType target)
    {
        if (Info.outCount > 2)
        {
            FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Inning_End);
            return true;
        }
        bool close = receive.BangBangPlayAtHomeType != HOME_BASE_TAG_TYPE.None;
        if (!close && !receive.IsTagNeed && IsLastPlay(target)) return true;
        if (!close && !receive.IsRounding && receive.MotionInfo != null)
        {
            receiver.SetParameter("CatchEndType", (int)DEFENSE_CATCH_END_TYPE.TURN_END_WALK);
            FIELD_FORMATION_MANAGER.OnEventPlayer(FIELD_FORMATION_EVENT.Throw_Catch_End_Act, receiver, target);
        }
        return false;
    }

    // --- The miss

    public void OnThrowCatchMiss()
    {
        var receive = THROW_CATCH_MANAGER.Info;
        Match.PlayCommentary(Mechanism_Commentary.Error);
        ERROR_JUDGE_MANAGER.ThrowErrorJudge(THROW_MANAGER.Player, THROW_MANAGER.Info.TargetBase);
        // The runners only advance after the error has been noted, so that these bases count as gained by it.
        if (receive.IsHold) AIFunc.OnHold_Error();
        RelaunchBall(THROW_MANAGER.TargetPos, MissAngle, Heading(THROW_CATCH_MANAGER.BallDir), MissForce);
        SetBallHavePlayer(E_PLAYER_POSITION.ePP_NONE);
        THROW_CATCH_MANAGER.PlayDone = true;
        Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.DefenseError, receive.TargetBase);
        if (!FIELD_FORMATION_MANAGER.IsFormationHost() || receive.Player is not { } receiver || Ball is not { } ball) return;
        const float delay = DDefine.ThrowLooseBallDelay;
        var chaser = BackupFor(receive.TargetBase, receiver, ball, delay) ?? receiver;
        Chase(chaser, ball, chaser == receiver ? delay : 0, FIELD_FORMATION_EVENT.Throw_Ball_Catch_Miss);
        if (Info.isHit && !hasThrownOnceMore) WatchRunners();
    }

    /// <summary>The fielder who backs up a base, if he reaches the ball before the man who missed it.</summary>
    DPlayer? BackupFor(MBaseType target, DPlayer receiver, BallPhysics ball, float delay)
    {
        float receiverTime = DLooseBallCatchFunc.CalcLooseBallCatchTime(receiver, ball, delay);
        switch (target)
        {
            case MBaseType.BaseH: return Better(E_PLAYER_POSITION.ePP_P, E_PLAYER_POSITION.ePP_C);
            case MBaseType.Base2: return Better(E_PLAYER_POSITION.ePP_2B, E_PLAYER_POSITION.ePP_SS);
            case MBaseType.Base1:
                if ((BehindFirst(E_PLAYER_POSITION.ePP_C) ?? BehindFirst(E_PLAYER_POSITION.ePP_RF)) is not { } backup) return null;
                if (TakesOver(backup)) return backup;
                FIELD_FORMATION_MANAGER.OnEventPlayer(FIELD_FORMATION_EVENT.BackupStop, backup);
                return null;
            default: return null;
        }

        DPlayer? Better(E_PLAYER_POSITION first, E_PLAYER_POSITION second)
        {
            var backup = GetDPlayer(first) is { } one && one != receiver ? one : GetDPlayer(second);
            return backup != null && backup != receiver && TakesOver(backup) ? backup : null;
        }

        DPlayer? BehindFirst(E_PLAYER_POSITION role) =>
            GetDPlayer(role) is { } player && player != receiver && FIELD_FORMATION_MANAGER.GetFormationBehaviour(player) is
                { actionType: FIELD_FORMATION_BEHAVIOUR.Base_BackUp_1B or FIELD_FORMATION_BEHAVIOUR.Base_BackUp_1B_Ready } ? player : null;

        bool TakesOver(DPlayer backup)
        {
            if (receiverTime <= DLooseBallCatchFunc.CalcLooseBallCatchTime(backup, ball, 0)) return false;
            FIELD_FORMATION_MANAGER.RemoveReserveFormationBehaviour(backup, CurTime, true);
            return true;
        }
    }
}
