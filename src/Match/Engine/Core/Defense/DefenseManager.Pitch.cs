using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Before a ball is batted: pitcher and catcher, pick-offs, steals, and pitches that get away.</summary>
public partial class DefenseManager
{
    /// <summary>Seconds that the pitcher needs to get from the catch of the returned ball to the start of his delivery.</summary>
    const float FromCatch = 0.3f;

    static bool IsRunnerOnBase => AIFunc.GetRunnerCount(RunnerCountType.normal) > 0;

    /// <summary>
    /// The pitcher's animator states come in pairs: with runners on base he throws from the stretch, otherwise from the wind-up.
    /// </summary>
    sealed class Stance(string state)
    {
        readonly string stretch = state + '1', windUp = state + '2';

        public string Now => IsRunnerOnBase ? stretch : windUp;
    }

    static readonly Stance waiting = new("DEFENDER.PITCHER.P_WAIT.P_wait_"), throwing = new("DEFENDER.PITCHER.P_THROW.P_throw_");

    /// <summary>Pitcher and catcher get ready; the clock stands still until the pitcher moves.</summary>
    public void OnEnterThrowWait(bool setSign)
    {
        SetPlay(false);
        isPitcherBack = false;
        FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.PitcherThrow_Ready);
        AttachBall(E_PLAYER_POSITION.ePP_P, BallAttachType.Hand);
        SetBallHavePlayer(E_PLAYER_POSITION.ePP_P);
        foreach (var player in DefensePlayer) player?.SetParameterBool("PRewind", false);
        Pitcher?.SetParameterFloat("PitchMotionSpeed", 1);
        Pitcher?.PlayAnimation(waiting.Now, 0, 0, FromCatch);
        if (!setSign || Catcher is not { } catcher) return;
        catcher.SetParameter("CatcherSignType", (int)AIFunc.GetCatcherSignType());
        catcher.SetTrigger("CatcherSign");
    }

    /// <summary>The pitcher begins his motion, and with it the clock of the play.</summary>
    public void OnEnterThrowStart(Vector3 pitchIndicatorPos)
    {
        foreach (var player in DefensePlayer)
        {
            if (player == null) continue;
            player.ClearNotStartAct(D_ACT_TYPE.None, -1);
            AniParamFunc.ClearTriggers(player.GetActor());
            if (player == Pitcher) player.PlayAnimation(throwing.Now, 0, 0, FromCatch);
            else if (player == Catcher) ReadyToCatchPitch(player, new Vector2(pitchIndicatorPos.X, pitchIndicatorPos.Y));
            else player.SetReady(0, 0, -1, true);
        }
        SetBallHavePlayer(E_PLAYER_POSITION.ePP_NONE);
        StartClock();
        FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Pitcher_ThrowMotion_Start);
        if (Engine.OFFENSE_MANAGER.isStealScene) FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Runner_Steal);
    }

    void StartClock()
    {
        CurTime = 0;
        SetPlay(true);
    }

    /// <summary>The catcher holds his glove where the pitch is meant to go, and catches the ball where it really goes.</summary>
    void ReadyToCatchPitch(DPlayer catcher, Vector2 meant)
    {
        AIFunc.GetCatcherCatchMotion(meant, out int ready, out _, out float x, out float y);
        catcher.SetParameterFloat("CatcherCatchReadyX", x);
        catcher.SetParameterFloat("CatcherCatchReadyY", y);
        catcher.SetParameter("CatcherCatchType", ready);

        AIFunc.GetCatcherCatchMotion(BALL_MANAGER.splineZeroPos, out _, out int detail, out x, out y);
        catcher.SetParameter("CatcherCatchDetailType", detail);
        catcher.SetParameterFloat("CatcherCatchX", x);
        catcher.SetParameterFloat("CatcherCatchY", y);
        AIFunc.GetFramingRate(x, y, out float framingX, out float framingY);
        catcher.SetParameterFloat("CatcherFramingX", framingX);
        catcher.SetParameterFloat("CatcherFramingY", framingY);

        catcher.SetParameterFloat("CatcherCatchEndMotionSpeed", 1);
        catcher.SetParameterBool("bPitcherThrow", true);
        catcher.SetTrigger("CatcherCatchReadyTrigger");
    }

    // --- The catcher

    /// <summary>
    /// Called when the ball has left the pitcher. Starts the catch motion early enough that the mitt closes when the ball arrives,
    /// and moves the mitt to the place where it will arrive.
    /// </summary>
    public void OnCatcherCatchSetup()
    {
        const float mittAhead = 0.75f, ground = 0.08f;
        if (Catcher is not { } catcher || BALL_MANAGER.splineBall is not { } pitch) return;
        float part = BALL_MANAGER.PartTo(catcher.FootStepPos.Z + mittAhead), arrives = Info.pitchBallReachTime * part;
        var place = pitch.FindPosition(part);
        catcher.ReachForPitch(CurTime + arrives, place with { Y = MathF.Max(place.Y, ground) });
        float motionTime = AIFunc.GetCatcherCatchMotionTime(catcher.GetParameter("CatcherCatchDetailType"));
        DInvokeManager.Invoke(nameof(OnCatcherCatch), static director => director.OnCatcherCatch(), arrives - motionTime);
    }

    public void OnCatcherCatch()
    {
        Catcher?.SetTrigger("CatcherCatchTrigger");
        DInvokeManager.Invoke(nameof(CatcherCatchFramingStart), static director => director.CatcherCatchFramingStart(), 0.2f);
        DInvokeManager.Invoke(nameof(CatcherCatchFramingEnd), static director => director.CatcherCatchFramingEnd(), 1.25f);
    }

    public void CatcherCatchFramingStart() => Catcher?.SetParameterFloat("CatcherCatchEndMotionSpeed", 1);
    public void CatcherCatchFramingEnd() => Catcher?.SetParameterFloat("CatcherCatchEndMotionSpeed", 10);

    public void OnStrikeOut()
    {
        if (Info.outCount > 2) FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Inning_End);
    }

    // --- Pick-offs and steals

    public void OnHold_Event()
    {
        Info.StealOrHoldOrWildPitch = true;
        CurTime = 0;
        SetBallHavePlayer(E_PLAYER_POSITION.ePP_P);
        if (Pitcher != null) Pitcher.State = DEFENSE_STATE_TYPE.PitcherHold;
        FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Pitcher_Hold);
        SetPlay(true);
    }

    public void OnHold_Throw(MBaseType Base)
    {
        FIELD_FORMATION_MANAGER.SetFieldFormation_ByHost(true);
        TIME_EXPECT_MANAGER.ExpectTime_Simple(Holder, MBaseType.None);
        Info.HoldBase = Base;
        AIFunc.OnHold_RunnerSet();
        Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.Hold, Base);
        if (!IsRemote && TIME_EXPECT_MANAGER.GetExpectDefense(Base) is { } play) Play_Throw(play);
    }

    /// <summary>The catcher has the pitch in his glove, and a runner steals.</summary>
    public void OnSteal()
    {
        Pitcher?.SetMoundCheckException(false);
        Info.StealOrHoldOrWildPitch = true;
        RebaseTimes();
        CurTime = 0;
        FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Steal_Defense);
        SetBallHavePlayer(E_PLAYER_POSITION.ePP_C);
        AttachBall(E_PLAYER_POSITION.ePP_C, BallAttachType.Glove);
        if (Catcher is { } catcher && catcher.GetActor() != null)
        {
            float delay = catcher.Catcher_Steal_Throw_Delay;
            catcher.State = delay > 0 ? DEFENSE_STATE_TYPE.HaveBall : DEFENSE_STATE_TYPE.CatcherCatch;
            catcher.CatchDelayEndTime = CurTime + delay;
            catcher.EndMotionTime = CurTime + 0.15f;
            EndCatchInFront(catcher);
            BaseDefense();
        }
        SetPlay(true);
        PlayReserve();
    }

    void EndCatchInFront(DPlayer catcher)
    {
        catcher.SetParameter("CatchEndType", (int)DEFENSE_CATCH_END_TYPE.DIR_FRONT);
        FIELD_FORMATION_MANAGER.OnEventPlayer(FIELD_FORMATION_EVENT.Throw_Catch_End_Act, catcher);
    }

    /// <summary>Called before the clock is set back to 0, so that everything that fielders and formation have begun goes on.</summary>
    void RebaseTimes()
    {
        FIELD_FORMATION_MANAGER.ReCalcCurTime(CurTime);
        foreach (var player in DefensePlayer) player?.ReCalcCurTime(CurTime);
    }

    // --- Pitches that get away

    public void OnWildPitch()
    {
        LoseThePitch();
        if (IsRunnerOnBase) ChaseThePitch(FIELD_FORMATION_EVENT.Wild_Pitch);
        else if (!AIFunc.IsNoRunner_NoBlock()) Catcher?.SetParameterBool("bHit", true);
    }

    /// <summary>The third strike got away: the batter may run.</summary>
    public void OnNotOut_WildPitch()
    {
        Info.NotOutSituation = true;
        LoseThePitch();
        ChaseThePitch(FIELD_FORMATION_EVENT.NotOut);
    }

    void LoseThePitch()
    {
        Info.SetHitBallCatchType(HITBALL_CATCH_TYPE.WildPitch, HITBALL_CATCH_TYPE.WildPitch);
        Info.StealOrHoldOrWildPitch = true;
        SetBallHavePlayer(E_PLAYER_POSITION.ePP_NONE);
        Catcher?.StopReaching();
        RelaunchBall(Info.wildPitchStartPos, Info.wildPitchLHDegree, Info.wildPitchLRDegree, Info.wildPitchPower);
    }

    void ChaseThePitch(FIELD_FORMATION_EVENT reason)
    {
        Catcher?.SetReady(Info.wildPitchLRDegree, Info.wildPitchLHDegree, -1, true);
        if (Catcher is { } chaser && Ball is { } ball) LOSE_BALL_CATCH_MANAGER.Setup_CatchMiss(chaser, ball, DDefine.Wild_Pitch_Delay, true);
        FIELD_FORMATION_MANAGER.OnEvent(reason);
        if (Catcher is not { } catcher) return;
        FIELD_FORMATION_MANAGER.OnEventPlayer(FIELD_FORMATION_EVENT.Catch_Miss_CatchPlayer, catcher, MBaseType.None, DDefine.Wild_Pitch_Delay);
        catcher.State = DEFENSE_STATE_TYPE.LooseBallCatch;
        TIME_EXPECT_MANAGER.ExpectTime_Simple(catcher, MBaseType.None);
    }

    /// <summary>
    /// The catcher has blocked the third strike and has the ball. With the bases empty, he throws the batter out at first base;
    /// otherwise he first looks for the best play.
    /// </summary>
    public void OnNotOut_Blocked()
    {
        Info.SetHitBallCatchType(HITBALL_CATCH_TYPE.WildPitch, HITBALL_CATCH_TYPE.WildPitch);
        Info.StealOrHoldOrWildPitch = Info.NotOutSituation = true;
        SetBallHavePlayer(E_PLAYER_POSITION.ePP_C);
        FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.NotOut);
        TIME_EXPECT_MANAGER.ExpectTime_Simple(Catcher, MBaseType.None);
        if (Catcher is not { } catcher) return;
        if (IsRunnerOnBase)
        {
            catcher.State = DEFENSE_STATE_TYPE.HaveBall;
            EndCatchInFront(catcher);
            CATCH_IDLE_MANAGER.Setup(catcher, DDefine.Idle_Check_Time_NotOut);
        }
        else
        {
            catcher.State = DEFENSE_STATE_TYPE.NotOutBlock;
            BaseDefense(MBaseType.Base1);
        }
    }

    // --- The shift

    /// <summary>Puts the fielders into a formation of this ballpark. If the ballpark doesn't have it, they stay where they are.</summary>
    public void SetFormationShift(int formationGroupTID, bool bHomerunFormation)
    {
        if (DefenseFormationTBL.GetFormationData_ByGroupTID(Info.stadiumTID, formationGroupTID) is not { } formation) return;
        CurrentFormationID = formationGroupTID;
        FIELD_FORMATION_MANAGER.Reset(false, false);
        FIELD_FORMATION_MANAGER.OnFormationShift(formation, bHomerunFormation,
            Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_1B), Engine.GetRunner(E_PLAYER_POSITION.ePP_RUNNER_3B));
    }
}
