using System.Numerics;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>What becomes of a pitch: a ball in play, a home run, runs, or a batter who didn't hit it.</summary>
public abstract partial class BasePlayModule
{
    /// <summary>Seconds of game time after which a play has plainly lost somebody. Who sends his runners to and fro has had 24.</summary>
    const float LongestPlay = 35;
    float playTime;
    /// <summary>Seconds from contact to the first step of a batter who runs.</summary>
    const float Swung = 0.45f;

    // --- Contact

    protected virtual void OnEnterHit()
    {
        isLookedAfter = isAdmired = false;
        isCaughtInView = CaughtSoon != null && !IsCatchHidden && gameCamera.IsInPicture(Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPos);
        batter?.ActiveHitPowerEffect(true);
        Engine.INFO_CONTAINER.hitTime = match.FromPitcherThrowTimer.Time;
        if (gameInfo.isBuntReady)
        {
            gameSound.PlayCommentary(CommentarySituation.Bunt);
            gameSound.PlaySound(EffectSoundType.Bunt);
            if (gameInfo.isFoul && !IsCalledLater) ShowFoul(gameInfo.strikeCount < 2 ? TurnResult.Foul : TurnResult.Out);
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

    void OnSwungHit()
    {
        var limits = GameGlobal.Inst;
        float distance = gameInfo.impactDistance;
        gameSound.PlaySound(distance > limits.outFieldDistance ? EffectSoundType.Hit3 : distance > limits.inFieldDistance ? EffectSoundType.Hit2 : EffectSoundType.Hit1);
        if (gameInfo.isSeenFoul)
        {
            if (!IsCalledLater) ShowFoul(TurnResult.Foul);
            else if (gameCamera.isActiveCatcherArm && match.isWatched && FarFoulTime == 0) Engine.DEFENSE_MANAGER.TakeNewBall();
            return;
        }
        if (attackTeam.isControl && distance > limits.bigHitDistance) gameCamera.Shake();
        if (ballMgr.ballPhysics is { } flight && MatchUtility.DistanceFromFenseToPosition(flight.GetImpactPosition(0)) < IngameCommonTBL.GetData(IngameCommonData.Longhit_Checker))
            GameSetting.PlayVibrate();
        gameSound.PlayCommentary(gameInfo.hitResult == HitResult.Homerun ? CommentarySituation.Homerun
            : distance > limits.outFieldDistance ? CommentarySituation.OutField : CommentarySituation.InField);
    }

    static bool IsBigHomeRun => gameInfo.hitResult == HitResult.Homerun && gameInfo.impactDistance > GameGlobal.Inst.bigHomerunDistance;
    /// <summary>Nobody can have this foul: the umpire calls it when it is down or gone.</summary>
    static bool IsCalledLater => gameInfo.hitResult == HitResult.Foul && !IsFenceMiss;
    static bool IsFenceMiss => gameInfo.isFoul && Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.IsFoulFenceHitCatchFail;

    /// <summary>The scene of him who has hit the ball far out has begun.</summary>
    bool isAdmired;

    protected virtual void OnUpdateHit()
    {
        if (IsBigHomeRun && !isAdmired)
        {
            if (timer.Time < Swung) return;
            (timer.Time, isAdmired) = (0, true);
            gameDirection.PlayDirection(isBatterLeft ? IngameDirectionType.Homerun_L : IngameDirectionType.Homerun_R);
        }
        float wait = gameInfo.hitResult != HitResult.Homerun ? GetPlayTime(GameStateType.Hit) : IsBigHomeRun ? gameDirection.directionTime : HitHomerunDelayTime;
        if (timer.Time < wait)
        {
            SeeContact();
            return;
        }
        if (!isLookedAfter) LookAfterFoul(isOver: false);
        isLookedAfter = true;
        if (FarFoulTime is > 0 and var end && ballMgr.ballPhysics is { } flight)
        {
            gameCamera.FollowHit();
            if (flight.IsActive && flight.ActionTime < end) return;
            // Somebody there has it.
            if (flight.IsInCrowd) flight.IsActive = false;
        }
        if (!Utility.IsNoRewind()) ActState.OnHitRewindStart();
        timer.Active = false;
        match.SetGameState(EndHit(wait));
    }

    /// <summary>What the contact has come to: a ball that somebody plays, a bunt that has put out the batter, or a foul that is called.</summary>
    GameStateType EndHit(float seen)
    {
        if (!gameInfo.isFoul || gameInfo.hitResult == HitResult.FlyOut || IsFenceMiss)
        {
            SeePlay(seen);
            if (gameInfo.isSeenFoul) gameSound.PlayCommentary(CommentarySituation.FoulBall);
            return GameStateType.Control;
        }
        if (gameInfo.hitResult == HitResult.BuntOut)
        {
            ActState.OnJudgeRunnerOut(E_PLAYER_POSITION.ePP_BATTER, true, false);
            return GameStateType.Control;
        }
        CallFoul();
        return GameStateType.TurnEnd;
    }

    static void CallFoul()
    {
        ShowFoul(TurnResult.Foul);
        TellFoul();
    }

    static void TellFoul()
    {
        gameInterface.OnTurnResult(TurnResult.Foul);
        gameSound.PlayCommentary(CommentarySituation.Foul);
        gameSound.PlaySound(EffectSoundType.CallFoul);
        AddFoulStrike();
    }

    /// <summary>No foul is the third strike.</summary>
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
        playTime = 0;
        lastLook.Begin();
        match.playerHudManager.CheckHudByGameState(true);
    }

    protected abstract void OnUpdateControl();

    /// <summary>
    /// The play has been over without a break for the time of the state, and its ball is in. It may begin again: a throw gets away.
    /// </summary>
    protected bool IsPlayOver()
    {
        playTime += Time.Step;
        if (IsEnabledTurnEnd())
        {
            bool isSeen = lastLook.IsEnough(timer.Time);
            if (!isSeen || !IsOver(GameStateType.Control)) return false;
        }
        else if (playTime < LongestPlay)
        {
            timer.Time = 0;
            lastLook.Follow();
            return false;
        }
        else match.watch.Report($"the play does not end after {LongestPlay} s");
        // A throw that is in the air still arrives; the next one that he has asked for comes too late, and might get away with nobody playing.
        Engine.DEFENSE_MANAGER.USER_CONTROL_MANAGER.ReservedBase = MBaseType.None;
        lastLook.End();
        timer.Active = false;
        return true;
    }

    public bool IsEnabledTurnEnd()
    {
        // A ball that is hit meanwhile keeps its own camera, and so does a wild pitch until it is thrown.
        if (gameInfo is { isSteal: true, isHit: false } && enableStealCam && gameCamera.curCamTime > stealTime && IsThrowAfterThiefSeen)
        {
            enableStealCam = false;
            FollowSteal();
        }
        return gameInfo.hitResult switch
        {
            // The ball says when it is over the fence; until then the runners have not been given their bases.
            HitResult.Homerun => false,
            HitResult.GroundDouble => AIFunc.IsRunnerTurnEnd() && (ballMgr.ballPhysics is not { } flight || flight.IsReportHomerun || flight.ActionTime > flight.LiveTime),
            _ => Utility.IsEnableTurnEnd(false),
        };
    }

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
        isSceneDue = isBreakDue = isShrugDue = false;
        if (!IsStealOpen) PlanDeadTime();
        // A ball that got away is played as such, and the steal within that play.
        else if (!gameInfo.isWildPitch && result != HitResult.NotOut) PlaySteal(result);
        Umpires(JUDGE_EVENT_TYPE.TurnResult);
    }

    void PlaySteal(HitResult pitch)
    {
        enableStealCam = true;
        Defense(DEFENSE_EVENT_TYPE.RunnerSteal);
        // Strike three is seen to arrive.
        if (pitch == HitResult.StrikeOut) gameCamera.Linger(AfterCatch);
        ActState.OnDirectionSteal();
        match.SetGameState(GameStateType.Control);
    }

    /// <summary>What is seen until the next pitch.</summary>
    void PlanDeadTime()
    {
        isSceneDue = true;
        isBreakDue = IsViewLong && gameInfo.hitResult is HitResult.Ball or HitResult.Strike;
        if (gameInfo.hitResult != HitResult.StrikeOut) return;
        isShrugDue = !Engine.INFO_CONTAINER.isMissSwing;
        // Whose side is far behind has nothing to be glad of.
        const int far = 5;
        if (gameInfo.outCount > 2 && gameInfo.battingLead < far) Engine.DEFENSE_MANAGER.PitcherMakesFist();
    }

    /// <summary>
    /// Seconds for which the last pitch to a batter is still seen, and what he does with it; after a strikeout also the umpire's whole call. Then
    /// comes his scene.
    /// </summary>
    static float LastPitch => 0.7f + CallSeen;
    static float CallSeen => gameInfo.hitResult == HitResult.StrikeOut ? 0.6f : 0;
    bool isSceneDue;

    /// <summary>He has let the third strike pass, and seconds until he lowers his bat.</summary>
    bool isShrugDue;
    const float Understood = 0.3f;

    /// <summary>Somebody steals, and may yet be put out.</summary>
    protected static bool IsStealOpen => gameInfo.isSteal && gameInfo.outCount <= 2;

    protected abstract void OnUpdateThrowEnd();

    /// <summary>Dead time after a pitch, then the turn is over.</summary>
    protected void EndThrow()
    {
        if (isShrugDue && timer.Time >= Understood)
        {
            isShrugDue = false;
            Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER)?.PlayBatterEventMotion(BatterMotion.StruckOut, 1);
        }
        if (isSceneDue && timer.Time >= LastPitch)
        {
            isSceneDue = false;
            ActState.OnDirectionThrowEnd();
        }
        TakeBreak();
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
            // Fielders first: runners and umpires look at where the ball will be picked up.
            Defense(DEFENSE_EVENT_TYPE.WildPitch);
            // With nobody on base there is nothing to play for: the catcher lets it roll and gets another one.
            if (match.isWatched && AIFunc.IsEmptyRunner()) Engine.DEFENSE_MANAGER.TakeNewBall();
            else ActState.OnDirectionWildPitch();
            match.SetGameState(GameStateType.Control);
        }
        Offense(OFFENSE_EVENT_TYPE.WildPitch);
        Umpires(JUDGE_EVENT_TYPE.WildPitch);
    }

    /// <summary>Only with the third out does the match stay here: nobody plays the ball any more.</summary>
    protected virtual void OnUpdateThrowWildPitch() => EndThrow();

    /// <summary>The third strike got away: the batter runs.</summary>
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

    /// <summary>Seconds for which a home run is seen after it is down.</summary>
    const float WhereItLanded = 0.5f;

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
        bool wasSeen = IsInfieldSeen;
        Defense(DEFENSE_EVENT_TYPE.HomeRun);
        Umpires(JUDGE_EVENT_TYPE.HomeRun);
        // Nobody is seen to be put into his place for the trot.
        if (!wasSeen && !IsInfieldSeen) gameCamera.Linger(WhereItLanded);
        gameDirection.PlayDirection(IngameDirectionType.HomeRun_base1);
        match.stadiumMgr.ActiveHomerunEffect(true);
    }

    static bool IsInfieldSeen
    {
        get
        {
            for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_SS; role++)
                if (Engine.GetDPlayer(role) is { } player && gameCamera.IsInPicture(player.FootStepPos + Vector3.UnitY)) return true;
            return false;
        }
    }

    protected abstract void OnUpdateHomeRun();

    protected virtual void OnEnterScore()
    {
        gameSound.PlaySound(EffectSoundType.Score);
        Coach(COACH_EVENT_TYPE.TurnEnd);
        gameDirection.SeeScorer();
        // The run that ends the match belongs to the celebration.
        if (gameInfo.IsGameEnd()) return;
        if (gameInfo.hitResult == HitResult.Homerun) ActState.OnDirectionHomeRunScore(AIFunc.GetRunnerCount(RunnerCountType.score) - 1);
        if (gameInfo.hitResult is not (HitResult.Homerun or HitResult.GroundDouble))
            gameSound.PlayCommentary(defenseTeam.isMyTeam ? CommentarySituation.LostPoint : CommentarySituation.GainPoint);
    }

    protected abstract void OnUpdateScore();
}
