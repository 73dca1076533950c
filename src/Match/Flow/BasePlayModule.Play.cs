using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>What follows a pitch: a ball in play, a home run, runs, or a batter who didn't hit it.</summary>
public abstract partial class BasePlayModule
{
    /// <summary>
    /// In seconds of game time. A play that takes longer has lost track of somebody. Plays in which the user sends his
    /// runners back and forth have taken up to 24.
    /// </summary>
    const float LongestPlay = 35;
    float playTime;
    /// <summary>
    /// In seconds. The user has this long to say where his relay man throws, and the camera stays with that man until then.
    /// </summary>
    const float PressTime = 0.5f;
    float keptTime;
    /// <summary>True if the camera has shown a runner in this play. It shows no other one.</summary>
    bool isRunnerWatched;

    // --- Contact

    protected virtual void OnEnterHit()
    {
        batter?.ActiveHitPowerEffect(true);
        Engine.INFO_CONTAINER.hitTime = match.FromPitcherThrowTimer.Time;
        if (gameInfo.isBuntReady)
        {
            gameSound.PlayCommentary(CommentarySituation.Bunt);
            gameSound.PlaySound(EffectSoundType.Bunt);
            if (gameInfo.isFoul) ShowFoul(gameInfo.strikeCount < 2 ? TurnResult.Foul : TurnResult.Out);
        }
        else OnSwungHit();
        if (gameInfo.hitResult == HitResult.Foul) return;
        gameSound.StopCheer(1);
        gameSound.PlaySound(isHomeFielding ? EffectSoundType.CrowdCheerHit_Away : EffectSoundType.CrowdCheerHit_Home);
    }

    static void ShowFoul(TurnResult result)
    {
        gameInfo.SetTurnResult(result);
        Umpires(JUDGE_EVENT_TYPE.TurnResult);
    }

    static void OnSwungHit()
    {
        var limits = GameGlobal.Inst;
        float distance = gameInfo.impactDistance;
        gameSound.PlaySound(distance > limits.outFieldDistance ? EffectSoundType.Hit3 : distance > limits.inFieldDistance ? EffectSoundType.Hit2 : EffectSoundType.Hit1);
        if (gameInfo.isFoul)
        {
            gameSound.PlayCommentary(CommentarySituation.FoulBall);
            ShowFoul(TurnResult.Foul);
            return;
        }
        if (attackTeam.isControl && distance > limits.bigHitDistance) gameCamera.Shake();
        if (ballMgr.ballPhysics is { } flight && MatchUtility.DistanceFromFenceToPosition(flight.GetImpactPosition(0)) < IngameCommonTBL.GetData(IngameCommonData.Longhit_Checker))
            GameSetting.PlayVibrate();
        gameSound.PlayCommentary(gameInfo.hitResult == HitResult.Homerun ? CommentarySituation.Homerun
            : distance > limits.outFieldDistance ? CommentarySituation.OutField : CommentarySituation.InField);
        if (IsBigHomeRun) gameDirection.PlayDirection(isBatterLeft ? IngameDirectionType.Homerun_L : IngameDirectionType.Homerun_R);
    }

    static bool IsBigHomeRun => gameInfo.hitResult == HitResult.Homerun && gameInfo.impactDistance > GameGlobal.Inst.bigHomerunDistance;
    static bool IsFenceMiss => gameInfo.isFoul && Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.IsFoulFenceHitCatchFail;

    protected virtual void OnUpdateHit()
    {
        float wait = gameInfo.hitResult != HitResult.Homerun ? GetPlayTime(GameStateType.Hit) : IsBigHomeRun ? gameDirection.directionTime : HitHomerunDelayTime;
        if (timer.Time < wait) return;
        if (!Utility.IsNoRewind()) ActState.OnHitRewindStart();
        timer.Active = false;
        match.SetGameState(EndHit());
    }

    /// <summary>
    /// Returns the state that follows the contact: a play for a live ball or for a bunt that is an out, or the end of the
    /// turn for a foul.
    /// </summary>
    static GameStateType EndHit()
    {
        if (!gameInfo.isFoul || gameInfo.hitResult == HitResult.FlyOut || IsFenceMiss)
        {
            if (!IsBigHomeRun) gameCamera.FollowHit();
            if (gameInfo.isFoul) gameSound.PlayCommentary(CommentarySituation.FoulBall);
            return GameStateType.Control;
        }
        if (gameInfo.hitResult == HitResult.BuntOut)
        {
            ActState.OnJudgeRunnerOut(E_PLAYER_POSITION.ePP_BATTER, true, false);
            return GameStateType.Control;
        }
        gameInfo.SetTurnResult(TurnResult.Foul);
        gameInterface.OnTurnResult(TurnResult.Foul);
        gameSound.PlayCommentary(CommentarySituation.Foul);
        gameSound.PlaySound(EffectSoundType.CallFoul);
        AddFoulStrike();
        return GameStateType.TurnEnd;
    }

    /// <summary>A foul can't be the third strike.</summary>
    static void AddFoulStrike()
    {
        if (gameInfo.strikeCount > 1) return;
        gameInfo.IncStrikeCount();
        gameInterface.OnRefreshScoreBoard();
    }

    protected virtual void OnExitHit()
    {
        batter?.ActiveHitPowerEffect(false);
        match.gameForce.End();
    }

    // --- Ball in play

    protected virtual void OnEnterControl()
    {
        (playTime, isRunnerWatched) = (0, false);
        match.playerHudManager.CheckHudByGameState(true);
    }

    /// <summary>Ends the play when nothing has happened for the time of this state. Before that it may go on, if a throw gets away.</summary>
    protected virtual void OnUpdateControl()
    {
        playTime += Time.Step;
        WatchRunner();
        EndStealShot();
        bool isQuiet = IsEnabledTurnEnd(), isEndless = !isQuiet && playTime >= LongestPlay;
        if (!isQuiet) timer.Time = 0;
        if (isEndless) match.watch.Report($"the play does not end after {LongestPlay} s");
        if (isEndless || IsOver(GameStateType.Control)) EndPlay();
    }

    void EndPlay()
    {
        // A throw that is in the air still arrives. The next throw that the user has ordered comes too late: it might get
        // away when nobody plays any more.
        Engine.DEFENSE_MANAGER.USER_CONTROL_MANAGER.ReservedBase = MBaseType.None;
        timer.Active = false;
        match.SetGameState(AfterPlay);
    }

    protected virtual GameStateType AfterPlay => ScoreOrTurnEnd;

    /// <summary>
    /// When a relay man keeps the ball or it has bounced out of the field, the camera cuts once to a runner: to one who is
    /// coming home or has just scored, or else to one on his way to second or third base. If there is another throw, the
    /// camera follows it again.
    /// </summary>
    void WatchRunner()
    {
        if (!IsBallIdle)
        {
            keptTime = 0;
            if (gameCamera.cameraType is CameraType.Contend_home or CameraType.TurnEndCamera) gameCamera.FollowHit();
            return;
        }
        keptTime += Time.Step;
        if (Engine.DEFENSE_MANAGER.IsPlayerControl() && keptTime < PressTime) return;
        if (isRunnerWatched || gameCamera.cameraType != CameraType.TraceCamera_02) return;
        var runner = Foremost;
        // Whoever has just scored matters more than a runner who only advances. But after a ground-rule double, the scorer would be
        // in his dugout long before the others have arrived.
        if (runner is not { reserveBase: MBaseType.BaseH } && gameInfo.hitResult != HitResult.GroundDouble) runner = Scorer ?? runner;
        if (runner == null) return;
        isRunnerWatched = true;
        CutTo(runner);
    }

    static void CutTo(RunnerAI runner)
    {
        gameCamera.ActiveCamera(runner.reserveBase == MBaseType.BaseH ? CameraType.Contend_home : CameraType.TurnEndCamera, false, runner.model?.body);
        gameCamera.SetLookAt(runner.model?.body);
    }

    /// <summary>True if the ball has bounced out of the field or a relay man keeps it, or if a run comes in elsewhere.</summary>
    static bool IsBallIdle => ballMgr.ballType == BallType.None
        || Engine.DEFENSE_MANAGER is { THROW_CATCH_MANAGER: { PlayDone: true } taken } defense && defense.IsPlayDone(false, false, MBaseType.None)
            && (taken.Base == MBaseType.Relay || gameCamera.cameraType == CameraType.Contend_home || IsRunElsewhere(taken.Base));

    /// <summary>True if a run comes in while the ball is at a base to which nobody ran.</summary>
    static bool IsRunElsewhere(MBaseType ball)
    {
        for (int i = 0; i < 4; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i)?.reserveBase == ball) return false;
        return Foremost is { isBaseReach: false, reserveBase: MBaseType.BaseH };
    }

    /// <summary>The foremost runner who advances at least to second base and is still on his way, or has only just arrived.</summary>
    static RunnerAI? Foremost
    {
        get
        {
            for (int i = 3; i >= 0; i--)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false, reserveBase: > MBaseType.Base1 } runner && runner.reserveBase != runner.startBase
                    && runner is { isBaseReach: false } or { ForceSafeSign: true }) return runner;
            return null;
        }
    }

    /// <summary>The last runner who has scored. Null if nobody has, or when he is on his way to the dugout.</summary>
    static RunnerAI? Scorer
    {
        get
        {
            for (int i = 0; i < 4; i++)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isScore: true, currState: RunnerState.Reach } runner) return runner;
            return null;
        }
    }

    /// <summary>A steal has a camera shot of its own for a while. Then the camera follows the ball.</summary>
    void EndStealShot()
    {
        if (!gameInfo.isSteal || !enableStealCam || gameCamera.curCamTime <= stealTime) return;
        enableStealCam = false;
        ActState.FollowBall(CameraType.Steal_Defense);
    }

    /// <summary>True if nobody runs or plays the ball any more.</summary>
    static bool IsEnabledTurnEnd() => gameInfo.hitResult switch
    {
        // The ball itself reports when it is over the fence. The runners don't get their bases before that.
        HitResult.Homerun => false,
        // The ball also reports when it has bounced out of the field. The runners must have arrived by then, because the
        // statistics depend on their bases.
        HitResult.GroundDouble => AIFunc.IsRunnerTurnEnd() && (ballMgr.ballPhysics is not { } flight || flight.IsReportHomerun || flight.ActionTime > flight.LiveTime),
        _ => Utility.IsEnableTurnEnd(false),
    };

    protected static GameStateType ScoreOrTurnEnd => AIFunc.HasScored ? GameStateType.Score : GameStateType.TurnEnd;

    // --- The pitch is past the batter

    protected virtual void OnEnterThrowEnd()
    {
        if (attackTeam.isControl || attackTeam.isAI)
            gameInfo.SetHitResult(gameInfo.isIBB ? HitResult.Balls : GameAct.CalcNonHitResult(gameInfo, ballMgr.splineZeroPos));
        var result = gameInfo.hitResult;
        if (ballMgr.ballType is BallType.PitchBall or BallType.None)
        {
            if (gameCamera.isActiveCatcherArm || result is HitResult.StrikeOut or HitResult.Balls) Defense(DEFENSE_EVENT_TYPE.PitcherThrowEnd);
            else ballMgr.DestroyBall();
        }
        ActState.OnThrowEnd();
        if (!IsStealOpen)
        {
            if (result == HitResult.StrikeOut)
            {
                ActState.OnDirectionSO();
                Defense(DEFENSE_EVENT_TYPE.StrikeOut);
            }
        }
        // A pitch that got away starts a play of its own, and the steal is part of that.
        else if (!gameInfo.isWildPitch && result != HitResult.NotOut)
        {
            enableStealCam = true;
            Defense(DEFENSE_EVENT_TYPE.RunnerSteal);
            ActState.OnDirectionSteal();
            match.SetGameState(GameStateType.Control);
        }
        Umpires(JUDGE_EVENT_TYPE.TurnResult);
    }

    /// <summary>True if somebody is stealing and can still be put out.</summary>
    protected static bool IsStealOpen => gameInfo.isSteal && gameInfo.outCount <= 2;

    protected abstract void OnUpdateThrowEnd();

    /// <summary>Waits for a moment after the pitch, then ends the turn.</summary>
    protected void EndThrow()
    {
        if (timer.Time < GetPlayTime(GameStateType.ThrowEnd)) return;
        timer.Active = false;
        match.SetGameState(ScoreOrTurnEnd);
    }

    static void DropPitch()
    {
        if (ballMgr.ballType == BallType.PitchBall) ballMgr.DestroyBall();
    }

    protected virtual void OnEnterThrowWildPitch()
    {
        DropPitch();
        if (gameInfo.outCount <= 2)
        {
            enableStealCam = true;
            // Fielders come first: runners and umpires need to know where the ball will be picked up.
            Defense(DEFENSE_EVENT_TYPE.WildPitch);
            ActState.OnDirectionWildPitch();
            match.SetGameState(GameStateType.Control);
        }
        else if (gameInfo.hitResult == HitResult.StrikeOut) ActState.OnDirectionSO();
        Offense(OFFENSE_EVENT_TYPE.WildPitch);
        Umpires(JUDGE_EVENT_TYPE.WildPitch);
    }

    /// <summary>The match only stays in this state after the third out, when nobody plays the ball any more.</summary>
    protected virtual void OnUpdateThrowWildPitch() => EndThrow();

    /// <summary>The third strike got away from the catcher, so the batter runs.</summary>
    protected virtual void OnEnterNotOut()
    {
        DropPitch();
        Defense(gameInfo.isWildPitch ? DEFENSE_EVENT_TYPE.NotOut_WildPitch : DEFENSE_EVENT_TYPE.NotOut_Blocked);
        ActState.OnDirectionNotOut();
        Offense(OFFENSE_EVENT_TYPE.NotOut);
        Coach(COACH_EVENT_TYPE.NotOut);
        Umpires(JUDGE_EVENT_TYPE.WildPitch);
        match.SetGameState(GameStateType.Control);
    }

    // --- Home runs and runs

    protected virtual void OnEnterHomeRun()
    {
        var result = AIFunc.GetRunnerCount(RunnerCountType.normal) switch
        {
            0 => TurnResult.SoloHomerun,
            1 => TurnResult.TwoRunHomerun,
            2 => TurnResult.ThreeRunHomerun,
            _ => TurnResult.Grandslam,
        };
        gameInfo.SetTurnResult(result);
        gameInterface.OnTurnResult(result, batter);
        gameSound.PlaySound(EffectSoundType.CallHomeRun);
        gameSound.PlaySound(isHomeFielding ? EffectSoundType.CrowdCheerHomerun_Away : EffectSoundType.CrowdCheerHomerun_Home);
        Offense(OFFENSE_EVENT_TYPE.ChangeBatter2Runner);
        Offense(OFFENSE_EVENT_TYPE.HomeRun);
        Defense(DEFENSE_EVENT_TYPE.HomeRun);
        Umpires(JUDGE_EVENT_TYPE.HomeRun);
        gameDirection.PlayDirection(IngameDirectionType.HomeRun_base1);
        match.stadiumMgr.ActiveHomerunEffect(true);
    }

    protected abstract void OnUpdateHomeRun();

    protected virtual void OnEnterScore()
    {
        // The run may have come in while the camera followed the ball. A throw that is still in the air stays in the picture.
        if (gameCamera.cameraType == CameraType.TraceCamera_02 && ballMgr.ballType == BallType.CatchBall && Scorer is { } scorer && !gameCamera.IsInPicture(scorer.GetFootStepPos())) CutTo(scorer);
        gameSound.PlaySound(EffectSoundType.Score);
        Coach(COACH_EVENT_TYPE.TurnEnd);
        if (gameInfo.hitResult is not (HitResult.Homerun or HitResult.GroundDouble))
            gameSound.PlayCommentary(defenseTeam.isMyTeam ? CommentarySituation.LostPoint : CommentarySituation.GainPoint);
    }

    protected abstract void OnUpdateScore();
}
