using static Ballclub.Vell.Mechanism.CallBackManager.SoundPlayAction;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// From the hit to the catch. The catch is planned when the bat meets the ball. The planned actions, which are the catch or one of
/// the ways in which it fails, start when the hit is played for good (<see cref="OnRewind"/>).
/// </summary>
public partial class DefenseManager
{
    /// <summary>The bat has hit the ball. Records where everybody stands.</summary>
    public void OnHit()
    {
        FIELD_FORMATION_MANAGER.SetFieldFormation_ByHost(Info.isFoul);
        FirstDefenseAfterCatchDone = false;
        Info.StealOrHoldOrWildPitch = Info.NotOutSituation = false;
        SetBallHavePlayer(E_PLAYER_POSITION.ePP_NONE);
        RebaseTimes();
        Pitcher?.RecordThrowNormalizedTime();
        Catcher?.SetReady(Info.LRValue, Info.LHValue, -1, false);
        foreach (var player in DefensePlayer) player?.RecordPosition(DEFENSE_REWIND_TIMING.Timing_Ball_Hit);
        CurTime = 0;
    }

    /// <summary>Decides who fields the ball.</summary>
    public void OnHitDefenseSetup()
    {
        if (!Info.IsRecorded && !PlanCatch()) FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Batter_Hit);
    }

    bool PlanCatch()
    {
        if (Info.hitResult is HitResult.BuntOut or HitResult.Homerun)
        {
            Info.SetHitBallCatchType(Info.hitResult == HitResult.Homerun ? HITBALL_CATCH_TYPE.HomeRun : HITBALL_CATCH_TYPE.None, HITBALL_CATCH_TYPE.None);
            return false;
        }
        if (Ball is not { } ball) return false;
        var plan = HIT_CATCH_MANAGER;
        ChooseCatcher(ball);
        if (Info.isFoul && plan is not { SetupDone: true, CatchPlayer: not null }) return false;

        var type = AIFunc.Decide_Hit_Catch_Type();
        Info.SetHitBallCatchType(type, AIFunc.Hit_Catch_Type_First_Decision(type));
        if (plan is not { SetupDone: true, CatchPlayer: { } catcher }) return false;
        if (Info.hitResult == HitResult.GroundDouble)
        {
            if (!Utility.IsFloor(plan.CatchPos) || LeavesFieldAt(ball) <= plan.Time)
            {
                plan.Reset();
                return false;
            }
            Info.hitResult = HitResult.GroundBall;
        }
        catcher.BallHaveTime = plan.Time;
        OnHitActionStart(false);
        FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Batter_Hit);
        TIME_EXPECT_MANAGER.ExpectTime_Simple(catcher, MBaseType.None);
        if (plan.IsFly && !plan.IsCatchFail()) Info.hitResult = HitResult.FlyOut;
        Info.hitCatchPlayer = catcher.DefenseRole;
        if (catcher == Catcher) Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.Catcher_Camera_Parts_Set, true);
        return true;
    }

    void ChooseCatcher(BallPhysics ball)
    {
        bool byAttribute = Engine.OPTION.GetFlag(Option.Flag.Attribute_System);
        if (Info.isFoul)
        {
            if (byAttribute) HIT_CATCH_MANAGER.OnHit_Foul_ByAttribute(ball);
            else HIT_CATCH_MANAGER.OnHit_Foul(ball);
        }
        else if (byAttribute) HIT_CATCH_MANAGER.OnHit_ByAttribute(ball);
        else HIT_CATCH_MANAGER.OnHit(ball);
    }

    /// <summary>When a fair ball crosses the fence or leaves the field at its side.</summary>
    static float LeavesFieldAt(BallPhysics ball) => ball.IsOutSideFenceAfterFair(out int index) ? ball.GetImpactTime(index) : ball.GetOverFenceTime();

    /// <summary>
    /// The fielder who takes the ball starts to run. The actions that follow are only planned when the hit is played for good.
    /// </summary>
    public void OnHitActionStart(bool InvokeCatchFunction)
    {
        CurTime = 0;
        var plan = HIT_CATCH_MANAGER;
        if (Ball is not { } ball || plan.CatchPlayer is not { } catcher) return;
        plan.MoveEndTime = ACT_MANAGER.CatchAct(catcher, CurTime, ball, plan.Info, false);
        catcher.State = DEFENSE_STATE_TYPE.HitCatch;
        if (!InvokeCatchFunction)
        {
            DInvokeManager.Invoke("OnTempCatch", static director => director.OnBeforeRewindCatch(), plan.Time);
            return;
        }
        if (plan.IsFumble)
        {
            DInvokeManager.Invoke(nameof(OnHitCatchError), static director => director.OnHitCatchError(), plan.Time);
            DInvokeManager.Invoke(nameof(OnHitCatchError_Action), static director => director.OnHitCatchError_Action(), plan.Time + DDefine.LooseBallDelay);
        }
        else if (plan.IsOutFielderDivingFail) DInvokeManager.Invoke(nameof(OnHitCatchDivingFail), static director => director.OnHitCatchDivingFail(), plan.Time);
        else if (plan.IsFenceHitCatchFail) DInvokeManager.Invoke(nameof(OnHitCatchFenceHitFail), static director => director.OnHitCatchFenceHitFail(), plan.Time);
        else if (plan.IsFoulFenceHitCatchFail) DInvokeManager.Invoke(nameof(OnHitCatchFoulFenceHitFail), static director => director.OnHitCatchFoulFenceHitFail(), plan.Time);
        else
        {
            DInvokeManager.Invoke(nameof(OnHitCatch), static director => director.OnHitCatch(), plan.Time);
            DInvokeManager.Invoke(nameof(OnHitCatchEnd), static director => director.OnHitCatchEnd(), MathF.Max(plan.Time, catcher.CatchDelayEndTime));
        }
        DInvokeManager.Invoke(nameof(OnCatchMoveDone), static director => director.OnCatchMoveDone(), plan.MoveEndTime);
    }

    /// <summary>Shows the catch of a ball that is caught before the hit is rewound and played again.</summary>
    public void OnBeforeRewindCatch()
    {
        if (HIT_CATCH_MANAGER.CatchPlayer is not { } catcher) return;
        AttachBall(catcher.DefenseRole, BallAttachType.Glove);
        SetCatchEnd(catcher, HIT_CATCH_MANAGER.MotionData);
        if (!HIT_CATCH_MANAGER.IsToEndMotion) FIELD_FORMATION_MANAGER.OnEventPlayer(FIELD_FORMATION_EVENT.Hit_Catch_End_Act, catcher);
    }

    static void SetCatchEnd(DPlayer player, DHitCatchMotionInfo? motion) => player.SetParameter("CatchEndType", motion?.CatchEndType ?? 0);

    public void OnHitCatch()
    {
        var plan = HIT_CATCH_MANAGER;
        if (plan.CatchPlayer is not { model: not null } catcher) return;
        catcher.StopHeadLookAt();
        SetBallHavePlayer(catcher);
        PlayReserve();
        AttachBall(catcher.DefenseRole, plan.IsHandCatchMotion() ? BallAttachType.Hand : BallAttachType.Glove);
        if (plan.CatchType is >= DEFENSE_HIT_CATCH_TYPE.Fly_Easy and <= DEFENSE_HIT_CATCH_TYPE.Fly_FenceHit)
        {
            Match.OnJudgeReport(AI_REPORT.eAR_FLY_CATCH, catcher.DefenseRole, MBaseType.None);
            Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.CatchFlyBall, Utility.HitballCatchFail());
        }
        SetCatchEnd(catcher, plan.MotionData);
        if (plan.IsToEndMotion)
        {
            FirstDefenseAfterCatchDone = true;
            Play_Rounding(catcher, CurTime + DDefine.Default_Rounding_Start_Delay);
        }
        else if (Info.outCount <= 2) FIELD_FORMATION_MANAGER.OnEventPlayer(FIELD_FORMATION_EVENT.Hit_Catch_End_Act, catcher);
        FIELD_FORMATION_MANAGER.OnEvent(Info.outCount > 2 ? FIELD_FORMATION_EVENT.Inning_End : FIELD_FORMATION_EVENT.Hit_Ball_Catch);
        BaseDefenseBeforeCatchDelay();
        // An outfielder who dives for a hit only stops it.
        bool isNice = plan is { IsLinedrive: true, IsFly: true } || plan.IsDivingCatchMotion() && (plan.IsFly || catcher.isInfielder);
        Match.PlayCommentary(isNice ? Mechanism_Commentary.NiceCatch : Mechanism_Commentary.HitCatch);
        if (plan.IsFly) Match.PlayEffectSound(Mechanism_Effect_Sound.DefenseCatch);
    }

    /// <summary>Called when the fielder is on his feet again after a catch and may throw.</summary>
    public void OnHitCatchEnd()
    {
        HIT_CATCH_MANAGER.PlayDone = true;
        if (THROW_MANAGER.SetupDone) return;
        PlayReserve();
        BaseDefense();
    }

    public void OnCatchMoveDone() => FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Hit_Ball_Catcher_Arrive_Position);

    /// <summary>The ball is over the fence: everybody takes his place for the trot round the bases.</summary>
    public void OnHomeRun()
    {
        SetFormationShift((int)AIDefenseConstTBL.GetData(AIDefenseConstantsType.HomeRun_Formation_ID), true);
        foreach (var player in DefensePlayer)
        {
            player?.Reset(true);
            player?.SetTrigger("Idle");
        }
    }

    /// <summary>The commentator calls a hit when the ball has left the infield and touched the ground.</summary>
    public void SetupHitCommentary()
    {
        var plan = HIT_CATCH_MANAGER;
        if (plan.CatchPlayer is not { isInfielder: false } || plan.IsFly || Ball is not { } ball) return;
        float time = ball.Calc_Distance_Time(DDefine.Infielder_Catch_Max_Dist);
        if (time <= 0 || time >= plan.Time) time = plan.Time;
        DInvokeManager.Invoke(nameof(HitCommentary), static director => director.HitCommentary(), MathF.Max(time, ball.GetImpactTime(0)));
    }

    public void HitCommentary() => Match.PlayCommentary(Mechanism_Commentary.Hit);
}
