using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>From the end of the pitch to the next one: ball in play, home runs, runs, turns, halves and the end.</summary>
public abstract partial class BasePlayModule
{
    /// <summary>Seconds of game time without an order after which a play has plainly lost somebody.</summary>
    const float LongestPlay = 25;
    float playTime;
    /// <summary>Seconds from the end of a play until the picture leaves the ball for him who has hit it or moved up.</summary>
    const float LastLook = 0.35f;
    /// <summary>Seconds for which a play that is over waits at most for its ball, and until when it has done so.</summary>
    const float LatestBall = 3;
    float awaitedUntil;
    /// <summary>Seconds that a fielder is seen for before he has the ball, those of contact at least, and for which one sees that the pitcher has it.</summary>
    const float BeforeCatch = 0.65f, LeastContact = 0.25f, AfterCatch = 0.4f;
    /// <summary>Seconds from contact to the first step of a batter who runs.</summary>
    const float Swung = 0.45f;
    /// <summary>The picture has left the ball for a runner.</summary>
    bool isRunnerSeen;
    /// <summary>Seconds for which the last picture of a turn is seen at least.</summary>
    protected const float LeastLook = 1.6f;
    /// <summary>Of the turn that is over.</summary>
    HitResult lastResult;

    // --- Contact

    protected virtual void OnEnterHit()
    {
        isLookedAfter = isAdmired = false;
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
        if (gameInfo.isFoul)
        {
            gameSound.PlayCommentary(CommentarySituation.FoulBall);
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

    /// <summary>
    /// Seconds for which a foul is in play at least that is worth following. It comes down so many metres before the plate then, or has
    /// been high up and comes down on the field no farther away than this.
    /// </summary>
    const float FollowedFoul = 1.5f, FollowedAhead = 25, FollowedAround = 45;

    /// <summary>
    /// When a foul is over that flies far along the field, or for which somebody runs near the plate. The picture follows it until then, and it
    /// is called then. 0 for all others: of a high one there would be nothing but sky and crowd.
    /// </summary>
    float FarFoulTime
    {
        get
        {
            if (gameInfo is not { hitResult: HitResult.Foul, isBuntReady: false } || IsFenceMiss || ballMgr.ballPhysics is not { } flight || flight.BallBounce_Array[0].ImpactMesh == MeshAttribute.OT_Stadium) return 0;
            float time = IsInCrowd(flight) ? flight.GetImpactTime(0) : MathF.Max(flight.GetImpactTime(0), FollowedFoul);
            var place = flight.GetPosition(time);
            if (time >= DDefine.High_Foul_Time) return !IsInCrowd(flight) && place.Length() < FollowedAround ? time : 0;
            return batter != followed && time >= FollowedFoul && place.Z >= FollowedAhead ? time : 0;
        }
    }

    /// <summary>
    /// Whose foul was the last to be followed: one is enough for a batter. Under a high one that comes down near by on the field somebody runs, and is
    /// seen each time.
    /// </summary>
    Player? followed;
    /// <summary>The batter already looks after the foul that is in the air.</summary>
    bool isLookedAfter;

    /// <summary>He who has hit a foul up or back looks after it until it is called, and steps in again then.</summary>
    static void LookAfterFoul(bool isOver)
    {
        if (Engine.INFO_CONTAINER is { isFoulUp: true, isBuntReady: false }) Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER)?.PlayBatterEventMotion(BatterMotion.FoulUp, isOver ? 1 : 0);
    }

    static bool IsInCrowd(BallPhysics flight) => flight.BallBounce_Array[0].ImpactMesh == MeshAttribute.HD_Stand;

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
            if (CaughtSoon is { role: not (E_PLAYER_POSITION.ePP_P or E_PLAYER_POSITION.ePP_C), time: var time } && timer.Time >= MathF.Max(time - BeforeCatch, LeastContact)) FollowHit();
            // One sees by the ball that it is foul, not before by the batter, who doesn't run.
            else if (timer.Time >= Swung && FarFoulTime > 0) FollowHit();
            return;
        }
        if (!isLookedAfter) LookAfterFoul(isOver: false);
        isLookedAfter = true;
        if (FarFoulTime is > 0 and var end && ballMgr.ballPhysics is { } flight)
        {
            FollowHit();
            if (flight.IsActive && flight.ActionTime < end) return;
            // Somebody there has it.
            if (IsInCrowd(flight)) flight.IsActive = false;
            followed = batter;
        }
        if (!Utility.IsNoRewind()) ActState.OnHitRewindStart();
        timer.Active = false;
        bool isFenceMiss = IsFenceMiss;
        if (!gameInfo.isFoul || gameInfo.hitResult == HitResult.FlyOut)
        {
            // Pitcher and catcher are in the picture already.
            if (CaughtSoon is { role: E_PLAYER_POSITION.ePP_P or E_PLAYER_POSITION.ePP_C, time: var time }) gameCamera.Linger(MathF.Max(time + AfterCatch - wait, 0));
            if (!IsBigHomeRun) FollowHit();
            if (gameInfo.isFoul) gameSound.PlayCommentary(CommentarySituation.FoulBall);
        }
        else if (isFenceMiss)
        {
            FollowHit();
            gameSound.PlayCommentary(CommentarySituation.FoulBall);
        }
        else if (gameInfo.hitResult != HitResult.BuntOut) CallFoul();
        else ActState.OnJudgeRunnerOut(E_PLAYER_POSITION.ePP_BATTER, true, false);
        match.SetGameState(!gameInfo.isFoul || isFenceMiss || gameInfo.hitResult is HitResult.FlyOut or HitResult.BuntOut
            ? GameStateType.Control : GameStateType.TurnEnd);
    }

    /// <summary>Who has the ball before the picture could show him for a while, and when. The match goes from contact to the play at its own time.</summary>
    (E_PLAYER_POSITION role, float time)? CaughtSoon => gameInfo.hitResult != HitResult.Homerun && !IsFenceMiss
        && Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER is { SetupDone: true, CatchPlayerRole: var role, Time: var time } && time < GetPlayTime(GameStateType.Hit) + BeforeCatch ? (role, time) : null;

    static void FollowHit() => gameCamera.ActiveCamera(CameraType.TraceCamera_02, false, ballMgr.ballObject);

    static void CallFoul()
    {
        ShowFoul(TurnResult.Foul);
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
        (playTime, isRunnerSeen) = (0, false);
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
            if (IsBallAwaited || IsCallFresh) awaitedUntil = timer.Time;
            else if (match.isWatched && timer.Time > LastLook) LookAtRunner();
            if (!IsOver(GameStateType.Control) || timer.Time < MathF.Min(awaitedUntil + LastLook, LatestBall)) return false;
        }
        else if (MathF.Min(playTime, gameInterface.TimeSinceOrder) < LongestPlay)
        {
            timer.Time = awaitedUntil = 0;
            if (IsOutOfReach) LookAtRunner();
            else if (match.isWatched && AIFunc.IsHoldCatchMiss()) isRunnerSeen = isRunnerSeen || GameDirection.SeeRunOn();
            else if (ballMgr.ballType == BallType.LoseBall) LookAtBall();
            return false;
        }
        else match.watch.Report($"the play does not end after {LongestPlay} s");
        // A throw that is in the air is seen to arrive.
        if (ballMgr.ballType != BallType.ThrowBall) LookAtRunner();
        timer.Active = false;
        return true;
    }

    /// <summary>Nobody is left to be put out, but one wants to see the ball come in: a hit until an infielder has it, and with a run any throw.</summary>
    static bool IsBallAwaited => match.isWatched && gameInfo.hitResult == HitResult.GroundBall
        ? Engine.DEFENSE_MANAGER is var defense && defense.GetDPlayer(defense.BallHavePlayer) is not { isInfielder: true }
        : ballMgr.ballType == BallType.ThrowBall && AIFunc.GetRunnerCount(RunnerCountType.score) > 0;

    /// <summary>Out or safe: one stays at the base for the umpire's call.</summary>
    static bool IsCallFresh
    {
        get
        {
            const float seen = 0.8f;
            return match.isWatched && Time.Now - Engine.JUDGE_MANAGER.CalledAt < seen;
        }
    }

    /// <summary>One has seen the ball come in from the outfield, and whoever still runs will be at second or third base before it can be there.</summary>
    static bool IsOutOfReach
    {
        get
        {
            // Seconds for which a runner is seen at most, and any picture at least.
            const float longest = 1.9f, shortest = 1.2f;
            if (!match.isWatched || gameInfo.hitResult != HitResult.GroundBall || gameCamera.curCamTime < shortest) return false;
            var defense = Engine.DEFENSE_MANAGER;
            if (defense is not { HIT_CATCH_MANAGER.CatchPlayer.isInfielder: false, THROW_CATCH_MANAGER: { PlayDone: true, Time: var end } } || defense.CurTime < end + ThrowCamera.Taken) return false;
            for (int i = 0; i < 4; i++)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false, runState: >= RunDirection.RunTo1B and <= RunDirection.Return3B } runner && !IsSafe(runner)) return false;
            return GameDirection.Coming != null;

            bool IsSafe(RunnerAI runner) => runner.runState is RunDirection.RunTo2B or RunDirection.RunTo3B && runner.reserveBase == runner.targetBase
                && runner.targetBase != defense.THROW_MANAGER.Info.TargetBase && runner.stateExitTime - runner.curTime < longest;
        }
    }

    void LookAtRunner()
    {
        if (!isRunnerSeen && gameInfo.hitResult is HitResult.GroundBall or HitResult.GroundDouble or HitResult.FlyOut) isRunnerSeen = gameDirection.SeeRunner();
    }

    void LookAtBall()
    {
        if (isRunnerSeen) FollowHit();
        isRunnerSeen = false;
    }

    public bool IsEnabledTurnEnd()
    {
        // A ball that is hit meanwhile keeps its own camera, and so does a wild pitch until it is thrown.
        if (gameInfo is { isSteal: true, isHit: false } && enableStealCam && gameCamera.curCamTime > stealTime && (!gameInfo.isWildPitch || ballMgr.ballType == BallType.ThrowBall))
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

    static GameStateType ScoreOrTurnEnd => AIFunc.GetRunnerCount(RunnerCountType.score) > 0 ? GameStateType.Score : GameStateType.TurnEnd;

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
        if (IsStealOpen)
        {
            // A ball that got away is played as such, and the steal within that play.
            if (!gameInfo.isWildPitch && result != HitResult.NotOut)
            {
                enableStealCam = true;
                Defense(DEFENSE_EVENT_TYPE.RunnerSteal);
                // Strike three is seen to arrive.
                if (result == HitResult.StrikeOut) gameCamera.Linger(AfterCatch);
                ActState.OnDirectionSteal();
                match.SetGameState(GameStateType.Control);
            }
        }
        isSceneDue = !IsStealOpen;
        isBreakDue = isSceneDue && IsViewLong && gameInfo.hitResult is HitResult.Ball or HitResult.Strike;
        isShrugDue = isSceneDue && gameInfo.hitResult == HitResult.StrikeOut && !Engine.INFO_CONTAINER.isMissSwing;
        Umpires(JUDGE_EVENT_TYPE.TurnResult);
    }

    /// <summary>
    /// Seconds for which the last pitch to a batter is still seen, and what he does with it; after a strikeout also the umpire's whole call. Then
    /// comes his scene.
    /// </summary>
    static float LastPitch => 0.7f + CallSeen;
    static float CallSeen => gameInfo.hitResult == HitResult.StrikeOut ? 0.6f : 0;
    bool isSceneDue;

    /// <summary>
    /// Seconds after which pitches have been seen from one place for long enough: two of them. The picture leaves for those who await the next
    /// one so many seconds after the last.
    /// </summary>
    const float LongestView = 7, PitchSeen = 0.8f;
    bool isBreakDue;
    /// <summary>He has let the third strike pass, and seconds until he lowers his bat.</summary>
    bool isShrugDue;
    const float Understood = 0.3f;
    static bool IsViewLong => match.isWatched && gameCamera.curCamTime > LongestView;

    static bool IsStealOpen => gameInfo.isSteal && gameInfo.outCount <= 2;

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

    protected void TakeBreak()
    {
        if (!isBreakDue || timer.Time < PitchSeen) return;
        isBreakDue = false;
        gameDirection.SeeDuel();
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
        Defense(DEFENSE_EVENT_TYPE.HomeRun);
        Umpires(JUDGE_EVENT_TYPE.HomeRun);
        gameCamera.Linger(WhereItLanded);
        gameDirection.PlayDirection(IngameDirectionType.HomeRun_base1);
        match.stadiumMgr.ActiveHomerunEffect(true);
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

    // --- The end of a turn

    protected virtual void OnEnterTurnEnd()
    {
        if (IsFenceMiss) AddFoulStrike();
        if (gameInfo.hitResult == HitResult.Foul) LookAfterFoul(isOver: true);
        ballMgr.HideBallIndicator();
        OnRecording();
        Instance.dataMgr!.UpdateInGameMission(match, false);
        Umpires(JUDGE_EVENT_TYPE.TurnEnd);
        Coach(COACH_EVENT_TYPE.TurnEnd);
        gameInfo.ProcessTurnEnd();
        var zero = ballMgr.splineZeroPos;
        defenseTeam.IncPitchAnalysisData(zero.X, zero.Y, pitcher?.playerAttribute.GetPitchTypeByID(gameInfo.pitchTID) ?? PitchType.Max);
        ActState.AddPlayPattern();
        if (gameInfo.hitResult != HitResult.None) gameInfo.AddPitchingData(zero.X, zero.Y);
        if (gameInfo.hitResult is HitResult.Ball or HitResult.Strike or HitResult.Foul && !gameInfo.IsNextBatter()) Engine.DEFENSE_MANAGER.GetReadyAgain();
        SeeFoulOut();
    }

    /// <summary>Seconds that a turn takes longer to end after a foul.</summary>
    float foulBreak;

    /// <summary>
    /// A new ball takes its way from the umpire to the pitcher. After a foul that was followed one sees how the batter steps in again: by then
    /// who ran after it is back in his place.
    /// </summary>
    void SeeFoulOut()
    {
        const float newBall = 2.1f, called = 0.8f, goneInCrowd = 0.15f, batterSeen = 1.4f;
        foulBreak = Engine.DEFENSE_MANAGER.HasNewBall ? newBall : 0;
        // After a pitch that got away the pitcher is on his way back from the plate.
        isBreakDue = foulBreak > 0 && gameInfo.hitResult == HitResult.Foul && IsViewLong;
        if (!match.isWatched || gameInfo.hitResult != HitResult.Foul || gameCamera.actionType != CameraActionType.TraceHit) return;
        foulBreak = batterSeen;
        gameCamera.Linger(ballMgr.ballPhysics is { } flight && IsInCrowd(flight) ? goneInCrowd : called);
        gameDirection.SeeBatter(isSteppingIn: true);
    }

    protected abstract void OnUpdateTurnEnd();

    protected virtual void OnExitTurnEnd()
    {
        if (gameInfo.hitResult == HitResult.Homerun) match.stadiumMgr.ActiveHomerunEffect(false);
        match.trace.Add(match);
        gameAct.Reset();
        lastResult = gameInfo.hitResult;
        gameInfo.ResetResult();
        match.gameRecorder.ChangeScore();
        GameKeeper.OnSend_INGAME_TURNEND();
        pitcher?.playerAttribute.RefreshAttributes();
        isApearPitcherAdmission = isApearBatterAdmission = false;
        match.playerHudManager.ClearHud();
    }

    // --- The other half

    protected virtual void OnEnterChangeInning()
    {
        gameSound.PlaySound(EffectSoundType.InGameInning);
        gameDirection.PlayDirection(IngameDirectionType.ChangeInning);
        Tell(CommentarySituation.InningChange);
        Offense(OFFENSE_EVENT_TYPE.ChangeInning);
        Umpires(JUDGE_EVENT_TYPE.InningEnd);
        Coach(COACH_EVENT_TYPE.InningEnd);
        gameInfo.ClearPitchingData();
    }

    protected virtual void OnUpdateChangeInning() => HandOver(GameStateType.ChangeInning, GameStateType.ChangeInningEnd, isStopping: true);

    /// <summary>The sides change here, so everybody who comes after finds the new half.</summary>
    protected virtual void OnExitChangeInning()
    {
        gameSound.StopSound(EffectSoundType.InGameInning, 1);
        gameInfo.ChangeInning();
        match.ChangeInning(gameInfo.inningType, false);
        ballMgr.Reset();
        Defense(DEFENSE_EVENT_TYPE.Reset);
        Offense(OFFENSE_EVENT_TYPE.Reset, 0);
        Umpires(JUDGE_EVENT_TYPE.Reset);
        Defense(DEFENSE_EVENT_TYPE.Clear);
        Offense(OFFENSE_EVENT_TYPE.ClearRunner);
        Coach(COACH_EVENT_TYPE.Clear);
        Engine.SetAllActorActive(false, false);
        playerMgr.CreatePitcher();
        playerMgr.CreateDefender();
        Defense(DEFENSE_EVENT_TYPE.Setup);
        SetupCoaches();
    }

    protected abstract void OnEnterChangeInningEnd();
    protected abstract void OnUpdateChangeInningEnd();

    protected virtual void OnExitChangeInningEnd()
    {
        if (gameInfo.isTieBreaking) ActState.SetTieBreakingRunner();
    }

    // --- The end of the match

    protected virtual void OnEnterGameEnd()
    {
        GameRecorder.OnGameEnd();
        gameResult.GatherBy(match);
        GameKeeper.OnSend_INGAME_GAMEEND();
        gameSound.PlaySound(IsWon ? EffectSoundType.InGameWin : EffectSoundType.InGameLose);
        ActState.OnDirectionGameEnd(lastResult);
        Tell(CommentarySituation.Closing);
        Umpires(gameInfo.battingLead == 0 ? JUDGE_EVENT_TYPE.InningEnd : JUDGE_EVENT_TYPE.Reset);
    }

    /// <summary>By more runs; a stage of the campaign by its goals, whatever the score. Where neither club is the user's, one of them has won.</summary>
    static bool IsWon => match.campaignMission.lstMission.Count > 0 ? match.campaignMission.IsSatisfy()
        : match is { homeTeam.isMyTeam: false, awayTeam.isMyTeam: false } ? gameInfo.homeScore != gameInfo.awayScore
        : match.homeTeam.isMyTeam ? gameInfo.homeScore > gameInfo.awayScore : gameInfo.awayScore > gameInfo.homeScore;

    protected virtual void OnUpdateGameEnd() => HandOver(GameStateType.GameEnd, GameStateType.GameExit);

    /// <summary>The play scene takes it from here.</summary>
    protected virtual void OnEnterGameExit() => gameInterface.OnGameEnd(Instance.MatchInfo.gameMode, Instance.MatchInfo.gameSubMode, GetModuleType());
}
