using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>One pitch, from the signs until the ball is hit or has passed the batter; or a pick-off instead of it.</summary>
public abstract partial class BasePlayModule
{
    /// <summary>In metres. A batter who has squared for a bunt makes it by himself when the ball is this near.</summary>
    const float BuntDistance = 0.1f;
    const float FirstMoment = 0.05f;
    /// <summary>After this many seconds, a delivery or a swing has clearly failed, and the match goes on without it.</summary>
    const float LongestWait = 5;

    // --- Signs, leads and plans

    protected virtual void OnEnterReady2Hit()
    {
        match.skillMgr.ApplySkill();
        MatchLink.SkillCast?.Invoke(match.skillMgr.lstCastSkill);
        if (match.skillMgr.isPitcherNewSkillEffect) match.playerHudManager.ActivePlayerSkillHud(true);
        else CheckPitcherAdmission();
        if (match.skillMgr.isBatterNewSkillEffect) match.playerHudManager.ActivePlayerSkillHud(false);
        else CheckBatterAdmission();
        ShowBatter();
        match.OnReset();
        match.RefreshPlayerRecord();
        ActState.PlayCheer();
        HearCrowd();
        var lastShot = gameCamera.cameraType;
        AimAtPitch();
        gameInfo.batterFirstBall = false;

        gameAct.steal.OnLeadRunner();
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.EnterPitchAndSteal, attackTeam.curBattingOrder);
        Coach(COACH_EVENT_TYPE.RunnerLead);
        if (!match.gameForce.isActive)
        {
            if (attackTeam.isAI) gameAct.steal.CheckStealBaseByAI();
            if (defenseTeam.isAI) gameAct.hold.CheckHoldBaseByAI();
        }
        defenseTeam.RefreshPitchAnalysisZone();
        gameAct.batting.ResetPrediction();
        gameAct.batting.CalcPredictionSize();
        gameAct.pitching.CatcherLead();
        gameInfo.pitchAndStealTime = 5;
        Defense(DEFENSE_EVENT_TYPE.Ready2Hit);
        if (gameCamera.cameraType != lastShot)
        {
            SettleFielders();
            SettleBatter();
        }
        match.watch.CheckLeftovers();
    }

    protected virtual void OnUpdateReady2Hit() => gameInfo.pitchAndStealTime -= Time.Step;

    protected virtual void OnEnterThrowRelease()
    {
        if (!attackTeam.isMyTeam) gameCamera.ActivePitcherCamera(isPitcherLeft, false, GameStateType.ThrowRelease);
    }

    protected abstract void OnUpdateThrowRelease();

    /// <summary>Sets who controls each side. Without this, nobody would decide about throws.</summary>
    protected virtual void OnEnterThrowWait()
    {
        Engine.EVENT_MANAGER.OnSetup_ControlType(defenseTeam.isControl, defenseTeam.isAI, match.isAutoDefense, attackTeam.isControl, attackTeam.isAI, match.isAutoRunning);
        Defense(DEFENSE_EVENT_TYPE.PitcherThrowWait);
    }

    protected abstract void OnUpdateThrowWait();

    // --- Pick-off

    protected virtual void OnEnterHold()
    {
        gameSound.PlayCommentary(CommentarySituation.Hold);
        gameSound.PlaySound(isHomeFielding ? EffectSoundType.CrowdJeer_Home : EffectSoundType.CrowdJeer_Away);
        gameDirection.PlayDirection(gameInfo.holdBase switch
        {
            BaseType.Base_1 => IngameDirectionType.Hold_1B,
            BaseType.Base_2 => attackTeam.isMyTeam ? IngameDirectionType.Hold_2B_Att : IngameDirectionType.Hold_2B_Def,
            _ => IngameDirectionType.Hold_3B,
        });
        // The umpires already know about the pick-off.
        if (!gameInfo.isSteal) return;
        enableStealCam = true;
        match.SetGameState(GameStateType.Control);
    }

    protected virtual void OnUpdateHold()
    {
        if (!IsOver(GameStateType.Hold)) return;
        var next = ScoreOrTurnEnd;
        // If the throw has got away, or a runner has started behind the pitcher's back, this is a play like any other.
        if (AIFunc.IsHoldCatchMiss() || gameInfo.isSteal)
        {
            ActState.FollowBall(CameraType.Steal_Defense);
            next = GameStateType.Control;
        }
        else if (!Utility.IsEnableTurnEnd(true)) return;
        timer.Active = false;
        match.SetGameState(next);
    }

    // --- Delivery

    protected virtual void OnEnterThrowStart()
    {
        MatchLink.Pitch?.Invoke(gameInfo.pitchRelease);
        gameAct.batting.CalcAutoTrackingPos(gameInfo.pitchPos);
        match.FromPitcherThrowTimer.Active = true;
        if (PitchPath is { } path) ballMgr.BuildSplinePoint_Sample(path, gameInfo.ballMovement, PitcherHand, PitchTarget);

        if (gameInfo.hitResult == HitResult.Balls) StartWalk();
        else StartDelivery();

        if (attackTeam.isAI) gameAct.batting.CheckAIPredictionHit(gameInfo.pitchPos);
        else gameAct.batting.CheckPredictionHit(gameInfo.pitchPos);
    }

    /// <summary>There is no pitch in an intentional walk.</summary>
    static void StartWalk()
    {
        gameInfo.SetIBB(true);
        gameAct.steal.OnResetRunner();
        match.SetGameState(GameStateType.ThrowEnd);
    }

    static void StartDelivery()
    {
        pitcher?.ActiveErrorMark(gameInfo.carelessPitch);
        if (attackTeam.isAI) gameAct.batting.SetupBattingAI(ballMgr);
        gameSound.PlayCommentary(CommentarySituation.Pitching);
        if (gameInfo.pitchRelease == PitchRelease.Miss && pitcher != null) gameInterface.OnShowExclamationError(pitcher);
        Engine.EVENT_MANAGER.SetEventParameterVector(gameInfo.pitchIndicatorPos.X, gameInfo.pitchIndicatorPos.Y, 0);
        // Runners come first: if a steal is cancelled here, the infielders must not run to the bases.
        Offense(OFFENSE_EVENT_TYPE.PitcherThrowMotionStart);
        Defense(DEFENSE_EVENT_TYPE.PitcherThrowMotionStart);
        Umpires(JUDGE_EVENT_TYPE.PitcherThrowWait);
        Coach(COACH_EVENT_TYPE.BatterReady);
    }

    /// <summary>The pitcher's motion ends the delivery. If that never happens, the match must go on all the same.</summary>
    protected virtual void OnUpdateThrowStart()
    {
        if (timer.Time < LongestWait || gameInfo.hitResult == HitResult.Balls) return;
        match.watch.Report($"the pitch has not left the hand after {LongestWait} s");
        ActState.OnPitching();
        ActState.OnCatcherCatch();
    }

    static BallData? PitchPath => pitcher?.GetBallData(gameInfo.pitchTID, true);
    static Vector3 PitcherHand => pitcher?.GetPitchHandPos() ?? default;
    static Vector3 PitchTarget => new(gameInfo.pitchPos, 0);

    // --- Flight

    protected virtual void OnEnterThrow()
    {
        pitcher?.ActivePitchPowerEffect(true);
        ballMgr.SetBallType(BallType.PitchBall);
        if (PitchPath is { } path) ballMgr.BuildSplinePoint(path, gameInfo.ballMovement, PitcherHand, PitchTarget, defenseTeam.isAI);
        gameAct.pitching.OnCheckHitByPitch(ballMgr);
        pitcher?.IncPitchCount();
        pitcher?.ActiveErrorMark(CarelessPitchType.Max);
        Offense(OFFENSE_EVENT_TYPE.EnterThrow);
        if (gameAct.batting.aiBunt) gameInterface.OnPressBunt(gameAct.batting.aiBuntType);
        if (attackTeam.isControl) gameSound.PlaySound(EffectSoundType.PitchBall);
        if (gameInfo.isSteal) gameSound.PlayCommentary(CommentarySituation.Steal);
        SetIndicatorStart();
    }

    /// <summary>
    /// Sets the point at which the batter first sees the pitch coming. The more it breaks, the farther this is from where it
    /// arrives.
    /// </summary>
    static void SetIndicatorStart()
    {
        GameUtil.GetPitchDirIndicatorsData(gameInfo.pitchTID, out int turn, out int count, defenseTeam.isAI);
        var zero = ballMgr.splineZeroPos;
        if (turn == 0 && count == 0)
        {
            gameAct.pitching.SetIndicatorStartPos(zero.X, zero.Y);
            return;
        }
        if (pitcher?.playerAttribute.GetPitch(gameInfo.pitchTID, defenseTeam.isAI) is not { } pitch || PlayerDefinePitchTBL.GetData(pitch.pitchTID) is not { } row) return;
        float x = MathF.Abs(MatchUtility.LerpByStat(row.pitchStartX40, row.pitchStartX100, pitch.movement));
        float y = MathF.Abs(MatchUtility.LerpByStat(row.pitchStartY40, row.pitchStartY100, pitch.movement));
        int angle = 225 - 45 * turn;
        float reach = row.pitchDistanceOffset * (count + 1);
        var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
        gameAct.pitching.SetIndicatorStartPos(zero.X + sin * reach * x, Math.Abs(angle) == 90 ? zero.Y : zero.Y + cos * reach * y);
    }

    protected virtual void OnUpdateThrow()
    {
        if (IsPitchFlying())
        {
            timer.Time = MathF.Max(timer.Time, FirstMoment);
            ballMgr.UpdateBallLocation(timer.Time, gameInfo.ballReachTime);
        }
        else if (!gameInfo.isHit)
        {
            // It is too late now to hit this pitch.
            EndPitch();
            return;
        }
        else if (timer.Time > LongestWait)
        {
            match.watch.Report($"the bat has not met the ball after {LongestWait} s");
            ActState.OnHitBall();
            return;
        }
        if (gameInfo.hitResult == HitResult.Balls) return;
        if (attackTeam.isControl && gameInfo.isBuntReady && IsBuntDue()) gameInterface.OnBunt(false);
        if (attackTeam.isAI) gameAct.batting.CheckBattingAI(ballMgr);
    }

    static bool IsPitchFlying() => ballMgr.splineBall != null && ballMgr.pitchRatio < 1 && ballMgr.PitchAt(ballMgr.pitchRatio).Z >= BallManager.MittZ;

    bool IsBuntDue() =>
        ballMgr.pitchRatio >= 1 || ballMgr.splineBall!.FindPosition((timer.Time + GameGlobal.Inst.buntHitTiming) / gameInfo.ballReachTime).Z < BuntDistance;

    static void EndPitch()
    {
        if (ballMgr.ballType == BallType.PitchBall)
        {
            if (!gameCamera.isActiveCatcherArm) ballMgr.DestroyBall();
            else if (ballMgr.ballObject is { } ball) ball.Active = false;
        }
        if (attackTeam.IsRemote && !gameInfo.isAttackThrowEnd) return;
        gameAct.pitching.OnCheckWildPitch(ballMgr);
        // The ball is dead when it has hit the batter, wherever it rolls.
        GameStateType? play = gameInfo.isHitByPitch ? null
            : GameAct.IsNotOutSituation(gameInfo) ? GameStateType.NotOut
            : gameInfo.isWildPitch ? GameStateType.ThrowWildPitch : null;
        match.SetGameState(GameStateType.ThrowEnd, play != null);
        if (play is { } next) match.SetGameState(next);
    }

    protected virtual void OnExitThrow() => pitcher?.ActivePitchPowerEffect(false);
}
