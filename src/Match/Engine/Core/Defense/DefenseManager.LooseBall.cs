using System.Numerics;
using static Ballclub.Vell.Mechanism.CallBackManager.SoundPlayAction;

namespace Ballclub.Vell.Mechanism;

/// <summary>Balls that get away from a fielder: he drops them, dives past them, runs into the fence, or bobbles a throw.</summary>
public partial class DefenseManager
{
    /// <summary>How a dropped or missed ball flies on: degrees above the ground, and forces in the units of a bat's force.</summary>
    const float LowBounce = 10, DroppedForce = 40, MissedForce = 100, JuggleAngle = 45, JuggleForce = 15;
    const float DropHeight = 0.5f;
    /// <summary>How often runners look after a ball that has got past a fielder, in seconds.</summary>
    const float RunnersLook = 0.4f;

    void RelaunchBall(Vector3 point, float lh, float lr, float force)
    {
        BALL_MANAGER.OnLooseBall(point);
        BALL_MANAGER.MakeHitBall(point, lh, lr, force);
    }

    static float Heading(Vector3 way) => CalculateUtility.GetAngle(Vector3.Zero, way);

    // --- Dropped

    public void OnHitCatchError()
    {
        var plan = HIT_CATCH_MANAGER;
        if (plan.CatchPlayer is not { model: not null } catcher || Ball is not { } ball) return;
        ERROR_JUDGE_MANAGER.NoteMishap(catcher);
        ERROR_JUDGE_MANAGER.RecordBeforeError(catcher);
        catcher.Fumbled = true;
        plan.PlayDone = true;
        float aside = catcher.DefenseRole switch
        {
            E_PLAYER_POSITION.ePP_P => 180,
            E_PLAYER_POSITION.ePP_2B => -90,
            E_PLAYER_POSITION.ePP_SS => 90,
            _ => 0,
        };
        RelaunchBall(BALL_MANAGER.GetBallPos() with { Y = DropHeight }, LowBounce, Heading(plan.CatchPos) + aside, DroppedForce);
        LOSE_BALL_CATCH_MANAGER.Setup_Fumble(catcher, ball);
        DActManager.StayDown(catcher);
        Match.PlayCommentary(Mechanism_Commentary.Error);
        Match.PlayEffectSound(Mechanism_Effect_Sound.CatchMiss);
    }

    public void OnHitCatchError_Action()
    {
        if (Ball is not { } ball || LOSE_BALL_CATCH_MANAGER.CatchPlayer is not { } fielder) return;
        LOSE_BALL_CATCH_MANAGER.ReSetup_Motion(fielder, ball);
        PickUpOwnBall(fielder, ball);
    }

    void PickUpOwnBall(DPlayer fielder, BallPhysics ball)
    {
        USER_CONTROL_MANAGER.ReservedBase = MBaseType.None;
        StartPickUp(fielder, ball);
        Info.SetHitBallCatchType(fielder.isInfielder ? HITBALL_CATCH_TYPE.HardInfieldGround : HITBALL_CATCH_TYPE.OutfieldHit_Long, HITBALL_CATCH_TYPE.None);
        TIME_EXPECT_MANAGER.ExpectTime_Simple(fielder, MBaseType.None);
        ERROR_JUDGE_MANAGER.Judge(fielder);
    }

    void StartPickUp(DPlayer fielder, BallPhysics ball)
    {
        ACT_MANAGER.CatchAct(fielder, CurTime, ball, LOSE_BALL_CATCH_MANAGER.Info, true);
        fielder.State = DEFENSE_STATE_TYPE.LooseBallCatch;
        DInvokeManager.Invoke(nameof(OnLooseBallCatch), static director => director.OnLooseBallCatch(), MathF.Max(0, LOSE_BALL_CATCH_MANAGER.Time - CurTime));
    }

    // --- Missed. A fielder who tries to reach a difficult ball and misses it isn't charged with an error

    public void OnHitCatchDivingFail() =>
        MissInOutfield(HIT_CATCH_MANAGER.CatchPos with { Y = DropHeight }, Info.LRValue, FIELD_FORMATION_EVENT.Outfielder_DivingMiss);

    /// <summary>The ball bounces off the fence and back into the field.</summary>
    public void OnHitCatchFenceHitFail() =>
        MissInOutfield(BALL_MANAGER.GetBallPos(), Info.LRValue - 180, FIELD_FORMATION_EVENT.Outfielder_FenceHitCatchMiss);

    void MissInOutfield(Vector3 point, float heading, FIELD_FORMATION_EVENT reason)
    {
        if (HIT_CATCH_MANAGER.CatchPlayer is not { model: not null } loser || Ball is not { } ball) return;
        loser.Fumbled = true;
        HIT_CATCH_MANAGER.PlayDone = true;
        RelaunchBall(point, LowBounce, heading, MissedForce);

        var (chaser, delay) = NearestOutfielder(point, loser, ball);
        if (chaser != null) Chase(chaser, ball, delay, reason);
        Info.SetHitBallCatchType(HITBALL_CATCH_TYPE.OutfieldHit_Long, HITBALL_CATCH_TYPE.None);
        WatchRunners();
    }

    /// <summary>Until somebody has the ball, runners who have stopped may go on. Then fielders cover their next bases.</summary>
    void WatchRunners() => DInvokeManager.Invoke(nameof(WatchRunners), static director =>
    {
        if (!director.LOSE_BALL_CATCH_MANAGER.IsUnderWay) return;
        AIFunc.OnBallPast();
        for (var b = MBaseType.Base2; b <= MBaseType.BaseH; b++) director.OnRunnerRun(b);
        director.WatchRunners();
    }, RunnersLook);

    /// <summary>Lets a fielder cover the base for which a runner has set off.</summary>
    public void OnRunnerRun(MBaseType targetBase)
    {
        if (targetBase == MBaseType.Base1 || AIFunc.GetBaseAheadRunner(targetBase, false) is not { isSteal: false }) return;
        FIELD_FORMATION_MANAGER.SetRunnerParameterBase(targetBase);
        FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Runner_Start_To_Base);
    }

    /// <summary>The outfielder who reaches the ball first. The one who missed it has to get up before he can run.</summary>
    (DPlayer? Chaser, float Delay) NearestOutfielder(Vector3 point, DPlayer loser, BallPhysics ball)
    {
        (DPlayer? Chaser, float Delay) best = default;
        float bestTime = float.MaxValue;
        foreach (var player in Outfielders)
        {
            float delay = player == loser ? DDefine.DivingMissDelay : 0;
            float time = DLooseBallCatchFunc.CalcLooseBallCatchTime(player, ball, delay);
            bool nearer = time == bestTime && Vector3.Distance(player.FootStepPos, point) < Vector3.Distance(best.Chaser!.FootStepPos, point);
            if (time < bestTime || nearer) (best, bestTime) = ((player, delay), time);
        }
        return best;
    }

    void Chase(DPlayer chaser, BallPhysics ball, float delay, FIELD_FORMATION_EVENT reason)
    {
        LOSE_BALL_CATCH_MANAGER.Setup_CatchMiss(chaser, ball, delay, false);
        FIELD_FORMATION_MANAGER.OnEventPlayer(FIELD_FORMATION_EVENT.Catch_Miss_CatchPlayer, chaser, MBaseType.None, delay);
        FIELD_FORMATION_MANAGER.OnEvent(reason);
    }

    /// <summary>A foul off the fence is dead.</summary>
    public void OnHitCatchFoulFenceHitFail()
    {
        if (HIT_CATCH_MANAGER.CatchPlayer is { model: not null }) HIT_CATCH_MANAGER.PlayDone = true;
    }

    // --- Picked up

    /// <summary>Called when the fielder who runs after the ball is close to it and bends down.</summary>
    public void OnLooseBallCatch_Action()
    {
        USER_CONTROL_MANAGER.ReservedBase = MBaseType.None;
        if (LOSE_BALL_CATCH_MANAGER.CatchPlayer is not { } fielder || Ball is not { } ball) return;
        StartPickUp(fielder, ball);
        TIME_EXPECT_MANAGER.ExpectTime_Simple(fielder, MBaseType.None);
    }

    public void OnLooseBallCatch()
    {
        FirstDefenseAfterCatchDone = false;
        if (LOSE_BALL_CATCH_MANAGER.CatchPlayer is not { model: not null } fielder) return;
        fielder.StopHeadLookAt();
        SetBallHavePlayer(fielder);
        AttachBall(fielder.DefenseRole, BallAttachType.Glove);
        SetCatchEnd(fielder, LOSE_BALL_CATCH_MANAGER.MotionData);
        LOSE_BALL_CATCH_MANAGER.PlayDone = true;
        FIELD_FORMATION_MANAGER.OnEventPlayer(FIELD_FORMATION_EVENT.LooseBall_Catch_End_Act, fielder);
        PlayReserve();
        BaseDefense();
    }

    // --- Bobbled instead of thrown

    public void Play_Throw_Juggle(DBaseDefenseTimeInfo selected)
    {
        if (selected is not { Player: { } thrower, Target: { } target }) return;
        THROW_MANAGER.Setup_Juggle(thrower, target, selected.StartTime);
        Juggle_Action();
        Match.OnSend_N_MATCH_DEFENDER_THROW(THROW_MANAGER.Info, THROW_CATCH_MANAGER.Info);
    }

    public void Juggle_Action()
    {
        CancelThrowSteps();
        if (THROW_MANAGER is not { SetupDone: true, Player: { } thrower }) return;
        thrower.State = DEFENSE_STATE_TYPE.Juggle;
        LOSE_BALL_CATCH_MANAGER.OnJuggle = true;
        FIELD_FORMATION_MANAGER.RemoveReserveFormationBehaviour(thrower, THROW_MANAGER.Time, false);
        SetBallHavePlayer(thrower);
        DInvokeManager.Invoke(nameof(OnJuggle_Motion), static director => director.OnJuggle_Motion(), THROW_MANAGER.Time - CurTime);
        DInvokeManager.Invoke(nameof(OnJuggle_Ball), static director => director.OnJuggle_Ball(), THROW_MANAGER.Info.BallStartTime - CurTime);
        DInvokeManager.Invoke(nameof(OnJuggle_Catch), static director => director.OnJuggle_Catch(), THROW_MANAGER.Info.DelayEndTime - CurTime);
    }

    public void OnJuggle_Motion()
    {
        if (THROW_MANAGER.Player is not { } thrower) return;
        ERROR_JUDGE_MANAGER.RecordBeforeError(thrower);
        ACT_MANAGER.JuggleAct(thrower, CurTime, THROW_MANAGER.TargetPos);
    }

    public void OnJuggle_Ball()
    {
        if (Holder is not { } holder || Ball is not { } ball) return;
        // He had the ball until now, so runners who are home already have scored because of the hit, not because of this mishap.
        ERROR_JUDGE_MANAGER.NoteMishap(holder);
        THROW_MANAGER.PlayDone = true;
        holder.Juggled = true;
        float aside = holder.DefenseRole switch
        {
            E_PLAYER_POSITION.ePP_2B or E_PLAYER_POSITION.ePP_CF => 180,
            E_PLAYER_POSITION.ePP_3B or E_PLAYER_POSITION.ePP_RF => 60,
            E_PLAYER_POSITION.ePP_SS or E_PLAYER_POSITION.ePP_LF => -60,
            _ => 0,
        };
        RelaunchBall(holder.ThrowHandPos, JuggleAngle, Heading(THROW_MANAGER.TargetPos - holder.FootStepPos) + aside, JuggleForce);
        SetBallHavePlayer(E_PLAYER_POSITION.ePP_NONE);
        LOSE_BALL_CATCH_MANAGER.Setup_Fumble(holder, ball);
        Match.PlayCommentary(Mechanism_Commentary.Error);
    }

    public void OnJuggle_Catch()
    {
        if (LOSE_BALL_CATCH_MANAGER is { SetupDone: true, CatchPlayer: { } fielder } && Ball is { } ball) PickUpOwnBall(fielder, ball);
    }
}
