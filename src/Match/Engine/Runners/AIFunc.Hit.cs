using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// What runners do when the ball is hit, and when they decide again: after the ball has flown a certain
/// distance, or when it should be caught.
/// </summary>
public static partial class AIFunc
{
    /// <summary>Seconds after the catch of a fly until the runners decide again.</summary>
    const float LookAfterCatch = 0.2f;

    // --- What kind of ball it is

    /// <summary>Classifies the batted ball by who catches it and how difficult that is.</summary>
    public static HITBALL_CATCH_TYPE Decide_Hit_Catch_Type()
    {
        if (!HitCatch.SetupDone || HitCatch.CatchPlayer == null) return HITBALL_CATCH_TYPE.HomeRun;
        bool isInfielder = Utility.IsInFielder(HitCatch.CatchPlayerRole);
        static bool IsFar(MBaseType from) =>
            Vector3.Distance(HitCatch.CatchPos with { Y = 0 }, Utility.GetBasePos(from)) > DDefine.Long_Hit_Dist_From_Base2;

        // A fumble has the number of the same catch plus 100.
        switch ((DEFENSE_HIT_CATCH_TYPE)((int)HitCatch.CatchType % (int)DEFENSE_HIT_CATCH_TYPE.Catch_Fumble))
        {
            case DEFENSE_HIT_CATCH_TYPE.Fly_Easy when isInfielder:
                return HITBALL_CATCH_TYPE.EasyInfieldFly;
            case DEFENSE_HIT_CATCH_TYPE.Fly_Easy:
                return IsFar(MBaseType.None) ? HITBALL_CATCH_TYPE.EasyOutfieldFly_Long : HITBALL_CATCH_TYPE.EasyOutfieldFly_Short;
            case DEFENSE_HIT_CATCH_TYPE.Fly_Tough or DEFENSE_HIT_CATCH_TYPE.Fly_Dynamic or DEFENSE_HIT_CATCH_TYPE.Fly_FenceHit:
                return isInfielder ? HITBALL_CATCH_TYPE.HardInfieldFly : HITBALL_CATCH_TYPE.HardOutfieldFly;
            case DEFENSE_HIT_CATCH_TYPE.Fly_Linedrive:
                return isInfielder ? HITBALL_CATCH_TYPE.InfieldLineDrive : HITBALL_CATCH_TYPE.EasyOutfieldFly_Short;
            case DEFENSE_HIT_CATCH_TYPE.Ground_Easy or DEFENSE_HIT_CATCH_TYPE.Ground_Linedrive when isInfielder:
                return HITBALL_CATCH_TYPE.EasyInfieldGround;
            case DEFENSE_HIT_CATCH_TYPE.Ground_Tough or DEFENSE_HIT_CATCH_TYPE.Ground_Dynamic when isInfielder:
                return HITBALL_CATCH_TYPE.HardInfieldGround;
            case >= DEFENSE_HIT_CATCH_TYPE.Ground_Easy and <= DEFENSE_HIT_CATCH_TYPE.Ground_Linedrive:
                return IsFar(MBaseType.Base2) ? HITBALL_CATCH_TYPE.OutfieldHit_Long : HITBALL_CATCH_TYPE.OutfieldHit_Short;
            default:
                return HITBALL_CATCH_TYPE.None;
        }
    }

    /// <summary>How the runners judge the ball at first.</summary>
    public static HITBALL_CATCH_TYPE Hit_Catch_Type_First_Decision(HITBALL_CATCH_TYPE type)
    {
        if (HitCatch.CatchPlayer is not { } fielder || Engine.BALL_MANAGER.ballPhysics?.GetBallBounceItem(0) is not { IsUse: true } bounce) return type;
        if (type == HITBALL_CATCH_TYPE.HardInfieldGround) return HITBALL_CATCH_TYPE.OutfieldHit_Short;
        if (type is not (HITBALL_CATCH_TYPE.OutfieldHit_Short or HITBALL_CATCH_TYPE.OutfieldHit_Long)) return type;
        // From the bases, it may look as if the fielder could catch it before it comes down.
        float soonest = fielder.Catch_Reach_Time(bounce.ImpactPos with { Y = 0 }, HIT_CATCH_SPEED_TYPE.DynamicSpeed);
        return soonest < bounce.EndTime ? HITBALL_CATCH_TYPE.HardOutfieldFly : type;
    }

    // --- At the hit

    public static void OnHitRunnerState(bool bFoul)
    {
        var type = Info.IsStealState() ? Info.hitBallCatchType : Info.hitBallCatchType_FirstDecision;
        bool isFoulFly = bFoul && HitCatch is { SetupDone: true, IsFly: true };
        if (Info.isHit && bFoul && !isFoulFly)
        {
            if (type is >= HITBALL_CATCH_TYPE.EasyInfieldFly and <= HITBALL_CATCH_TYPE.HardOutfieldFly) SetBatterWait(true);
            OnBallDead();
            return;
        }
        if (!Info.isHit && type != HITBALL_CATCH_TYPE.WildPitch) return;
        // From now on, a runner who was stealing runs like any other.
        EachRunner(static runner =>
        {
            if (!Info.OnReserveSteal(runner.playerRole) || runner.currState is not (RunnerState.Steal or RunnerState.DelayedSteal)) return;
            runner.RemoveReserveState();
            if (Offense.IsRemote) return;
            runner.SetTargetBase(runner.startBase, true);
            GoToNextBase(runner);
        });
        if (isFoulFly)
        {
            Offense.SetupRunnerMustReturn();
            EachRunner(static runner =>
            {
                Offense.SetBaseReturnRun_OnLead(runner);
                GoBack(runner);
            });
            DecideAtCatch();
            return;
        }

        if (Info.IsBigHomeRun()) SetAllRunnerRun();
        else if (Info.hitResult == HitResult.Homerun) HitState_OutField(type);
        else
            switch (type)
            {
                case >= HITBALL_CATCH_TYPE.EasyInfieldFly and <= HITBALL_CATCH_TYPE.InfieldLineDrive:
                    HitState_InFieldFly(type);
                    break;
                case HITBALL_CATCH_TYPE.EasyInfieldGround or HITBALL_CATCH_TYPE.HardInfieldGround:
                    HitState_GroundBall();
                    break;
                case HITBALL_CATCH_TYPE.InfieldGroundHit:
                    SetBatterWait(false);
                    SetAllRunnerRun();
                    break;
                case HITBALL_CATCH_TYPE.WildPitch:
                    OnLooseBallRunnerState();
                    break;
                case not HITBALL_CATCH_TYPE.None:
                    HitState_OutField(type);
                    break;
            }
        Info.ResetStealInfo();
    }

    static void OnBallDead() => EachRunner(static runner =>
    {
        if (Info.OnReserveSteal(runner.playerRole))
        {
            runner.SetTargetBase(runner.startBase, true);
            runner.SetRunnerState(RunnerState.MoveStop);
        }
        else runner.SetRunnerState(RunnerState.Returnbase);
    });

    static void SetBatterWait(bool wait)
    {
        if (Offense.GetRunner(0) is { } batter) batter.isJudgeResultWait = wait;
    }

    static void GoToNextBase(RunnerAI runner) => Offense.SetBaseRun(runner, runner.startBase + 1);
    static void GoBack(RunnerAI runner) => Offense.SetBaseRun(runner, runner.startBase);

    static void SetAllRunnerRun() => EachRunner(GoToNextBase);

    static void DecideAtCatch() => Offense.SetHitRunningDecisionType(RunnerDecisionType.CatchTime, Engine.DEFENSE_MANAGER.GetCatchRemainTime());

    /// <summary>The fly is caught so soon that the runners have no time to walk back.</summary>
    static bool IsSoonCaught(HITBALL_CATCH_TYPE type) =>
        type == HITBALL_CATCH_TYPE.InfieldLineDrive || HitCatch.Time <= OffenseConstTBL.GetData(OffenseConst.FastReturnFlyCatchTime);

    static void HitState_InFieldFly(HITBALL_CATCH_TYPE type)
    {
        if (Offense.currOutCount == 2)
        {
            SetBatterWait(true);
            Offense.SetupRunnerMustReturn();
            SetAllRunnerRun();
        }
        else
        {
            Offense.isCatchHold = true;
            CheckState_Tagup(type);
            Offense.SetupRunnerMustReturn();
            if (IsSoonCaught(type)) EachRunner(static runner => Offense.SetBaseRun(runner, runner.startBase, forceRun: true));
            else Offense.SetReturnRunner();
        }
        // This is also needed with two outs: if the fielder drops the ball, the batter no longer has to wait, and runs count.
        DecideAtCatch();
    }

    static void HitState_GroundBall()
    {
        SetBatterWait(false);
        if (Offense.currOutCount == 2) SetAllRunnerRun();
        else
            EachRunner(static runner =>
            {
                if (IsEnableRunGroundBall(runner, true)) GoToNextBase(runner);
                else Offense.SetReturnRunner(runner);
            });
        DecideAtCatch();
    }

    /// <summary>With fewer than two outs, nobody is sent on before a fly is caught.</summary>
    static void CheckState_Tagup(HITBALL_CATCH_TYPE type)
    {
        Offense.isTagupScene = false;
        if (Offense.currOutCount >= 2 || type is HITBALL_CATCH_TYPE.InfieldLineDrive or HITBALL_CATCH_TYPE.None or > HITBALL_CATCH_TYPE.HardOutfieldFly) return;
        Offense.isTagupScene = Offense.isCatchHold = true;
        Offense.SetEnableRun(false);
    }

    static void HitState_OutField(HITBALL_CATCH_TYPE type)
    {
        bool isHomerun = Info.hitResult == HitResult.Homerun, isHit = type is HITBALL_CATCH_TYPE.OutfieldHit_Short or HITBALL_CATCH_TYPE.OutfieldHit_Long;
        if (isHomerun || type is >= HITBALL_CATCH_TYPE.EasyOutfieldFly_Short and <= HITBALL_CATCH_TYPE.HardOutfieldFly) CheckState_Tagup(type);
        else if (isHit)
        {
            Offense.isCatchHold = false;
            SetBatterWait(false);
        }

        if (Info.outCount < 2)
        {
            float toDistance = TimeOfFlight(OffenseConst.HitExpectDistance), toCatch = Engine.DEFENSE_MANAGER.GetCatchRemainTime() + LookAfterCatch;
            if (toCatch > 0 && toCatch < toDistance) Offense.SetHitRunningDecisionType(RunnerDecisionType.CatchTime, toCatch);
            else Offense.SetHitRunningDecisionType(RunnerDecisionType.BallDistTime, isHomerun ? TimeOfFlight(OffenseConst.HomeRunExpectDistance) : toDistance);
            if (isHomerun) return;
            if (!isHit)
            {
                if (type <= HITBALL_CATCH_TYPE.HardOutfieldFly) OnTagUpMove();
                return;
            }
        }
        SetAllRunnerRun();

        static float TimeOfFlight(OffenseConst distance) => Engine.BALL_MANAGER.ballPhysics?.Calc_Distance_Time(OffenseConstTBL.GetData(distance)) ?? 0;
    }

    /// <summary>
    /// A runner who can advance after the catch waits on his base. The others go as far off as they can still get back from.
    /// </summary>
    static void OnTagUpMove()
    {
        Offense.GetRunner(3)?.SetRunnerState(RunnerState.TagUp);
        if (Offense.GetRunner(2) is { } second && IsEnableRunFlyBall(second, false, true)) second.SetRunnerState(RunnerState.TagUp);
        else GoHalfWay(Offense.GetRunner(2));
        GoHalfWay(Offense.GetRunner(1));

        static void GoHalfWay(RunnerAI? runner)
        {
            if (IsStealStopState(runner, true)) runner?.SetRunnerState(RunnerState.HalfWay);
        }
    }

    /// <summary>Whether he isn't stealing, so that no steal has to be called off.</summary>
    /// <param name="isReturnBase">If he is stealing, he is sent back.</param>
    public static bool IsStealStopState(RunnerAI? runner, bool isReturnBase)
    {
        if (Offense.IsRemote) return false;
        if (runner == null || !Info.OnReserveSteal(runner.playerRole)) return true;
        if (isReturnBase) Offense.SetBaseRun(runner, runner.currentBase);
        return false;
    }

    // --- A pitch that got away

    public static void OnLooseBallRunnerState() => EachRunner(static runner =>
    {
        if (IsEnableRunWildPitch(runner)) Offense.SetBaseRun(runner, runner.currentBase + 1);
    });

    /// <summary>A third strike that nobody caught. With two outs, the batter may run and forces the other runners to advance.</summary>
    public static void OnNotOutRunnerState()
    {
        if (Offense.currOutCount != 2) return;
        EachRunner(static runner =>
        {
            if (runner.isForce) Offense.SetBaseRun(runner, runner.currentBase + 1);
        });
    }

    // --- The second decision, while the ball is still in the air

    public static void OnExpectRunnerState()
    {
        switch (Info.hitBallCatchType)
        {
            case >= HITBALL_CATCH_TYPE.EasyOutfieldFly_Short and <= HITBALL_CATCH_TYPE.HardOutfieldFly:
                Expect_FlyBall();
                break;
            case HITBALL_CATCH_TYPE.OutfieldHit_Short or HITBALL_CATCH_TYPE.OutfieldHit_Long:
                Offense.isTagupScene = Offense.isCatchHold = false;
                Offense.SetEnableRun(true);
                SetAllRunnerAdvance();
                break;
            case HITBALL_CATCH_TYPE.HomeRun:
                SetAllRunnerAdvance();
                break;
        }
    }

    static void Expect_FlyBall()
    {
        if (Info.outCount >= 2)
        {
            SetAllRunnerAdvance();
            return;
        }
        Offense.isCatchHold = true;
        EachRunner(static runner =>
        {
            runner.isJudgeResultWait = true;
            if (runner.currentBase != runner.startBase || !runner.isBaseReach) TurnBack(runner);
        });
        if (Engine.DEFENSE_MANAGER.GetCatchRemainTime() > 0) DecideAtCatch();
    }

    static void TurnBack(RunnerAI runner)
    {
        if (runner.currentBase != runner.startBase) runner.reserveBase = runner.startBase;
        if (runner.currState == RunnerState.HalfWay) runner.SetRunnerState(RunnerState.HalfWayReturn);
        else GoBack(runner);
    }

    /// <summary>Sends on all runners who are still at the base where they started.</summary>
    static void SetAllRunnerAdvance()
    {
        if (Info.IsBigHomeRun()) return;
        for (int i = 3; i >= 0; i--)
            if (Offense.GetRunner(i) is { } runner && IsAtStart(runner)) GoToNextBase(runner);
    }

    /// <summary>
    /// Whether he has not reached another base since the play began. For the batter, this is only true after he has left the box.
    /// </summary>
    static bool IsAtStart(RunnerAI runner) => runner.currentBase == runner.startBase && !(runner.startBase == MBaseType.None && IsInBox(runner));

    static bool IsInBox(RunnerAI batter) => batter.runState is RunDirection.None or RunDirection.OnBatterBox or RunDirection.TOTAL;

    // --- The second decision, when the ball is caught or missed

    public static void OnCatchRunnerState(bool bSuccess)
    {
        Offense.SetEnableRun(true);
        Offense.isCatchHold = false;
        if (!bSuccess)
        {
            OnCatchFailed();
            // A foul that nobody has caught is dead: they stay.
            if (Info.isFoul) return;
        }

        bool canDecide = Info.outCount <= 2;
        switch (Info.hitBallCatchType)
        {
            // With two outs the runners have started already. They don't turn back, since the third out ends the inning anyway.
            case >= HITBALL_CATCH_TYPE.EasyInfieldFly and <= HITBALL_CATCH_TYPE.InfieldLineDrive when canDecide && bSuccess && Offense.currOutCount < 2:
                EachRunner(TurnBack);
                break;
            case >= HITBALL_CATCH_TYPE.EasyOutfieldFly_Short and <= HITBALL_CATCH_TYPE.HardOutfieldFly:
                Offense.SetupRunnerMustReturn();
                if (!canDecide) break;
                if (bSuccess) EachRunner(OnFlyCaught);
                else EachRunner(OnFlyDropped);
                break;
            case HITBALL_CATCH_TYPE.EasyInfieldGround or HITBALL_CATCH_TYPE.HardInfieldGround or HITBALL_CATCH_TYPE.WildPitch when canDecide && !bSuccess:
                EachRunner(static runner =>
                {
                    if (runner.isForce || IsEnableRunGroundBall(runner, false)) GoToNextBase(runner);
                });
                break;
            case >= HITBALL_CATCH_TYPE.OutfieldHit_Short and <= HITBALL_CATCH_TYPE.HomeRun:
                Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.CatchFlyBall, !bSuccess);
                SetAllRunnerAdvance();
                break;
        }
    }

    static void OnCatchFailed()
    {
        Offense.isTagupScene = false;
        if (Offense.GetRunner(0) is not { } batter) return;
        batter.isJudgeResultWait = false;
        if (Info.isFoul) return;
        if (!batter.isOut) IsValidBaseReach(batter);
        if (Offense.currOutCount == 2 && IsEnableUseAI && !IsInBox(batter) && !batter.isAdvance && IsEnableRunDefault(batter))
            Offense.SetBaseRun(batter, batter.currentBase + 1);
    }

    static void OnFlyCaught(RunnerAI runner)
    {
        runner.isJudgeResultWait = true;
        if (runner.currentBase != runner.startBase || runner.currState is not (RunnerState.TagUp or RunnerState.Reach)) TurnBack(runner);
        else if (IsEnableRunFlyBall(runner, false, false))
        {
            runner.isJudgeResultWait = false;
            GoToNextBase(runner);
        }
    }

    static void OnFlyDropped(RunnerAI runner)
    {
        runner.isJudgeResultWait = true;
        if (!IsEnableRunGroundBall(runner, false))
        {
            TurnBack(runner);
            return;
        }
        runner.isJudgeResultWait = false;
        GoToNextBase(runner);
    }
}
