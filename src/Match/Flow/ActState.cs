using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// How the match reacts to what happens on the field: to events of the animators, to reports of the flying ball, and to plays
/// at the bases. Balls, strikes and outs are counted here; the umpires only show them.
/// </summary>
public static partial class ActState
{
    /// <summary>
    /// Only balls near a foul line are called "fair" aloud: they must be this many metres from home plate, and this many
    /// degrees to the side.
    /// </summary>
    const float FairCallDistance = 30, FairCallAngle = 40;

    static GameManager match => TheMatch.gameMgr!;
    static GameInfo info => match.gameInfo;
    static GameSound sound => match.gameSound;
    static GameInterface screens => match.gameInterface;

    static void Offense(OFFENSE_EVENT_TYPE type) => Engine.EVENT_MANAGER.OnEvent_Offense(type);
    static void Defense(DEFENSE_EVENT_TYPE type) => Engine.EVENT_MANAGER.OnEvent_Defense(type);
    static void Coach(COACH_EVENT_TYPE type) => Engine.EVENT_MANAGER.OnEvent_Coach(type);
    static void Umpires(JUDGE_EVENT_TYPE type, MBaseType place = MBaseType.None, bool isOut = false) => Engine.EVENT_MANAGER.OnEvent_Judgement(type, place, isOut);

    // --- Events of the animators

    public static void OnPitchingStart() { /* The state that has started the delivery has done everything already. */ }

    /// <summary>The ball leaves the pitcher's hand. If the match has already gone on to another state, nothing is thrown.</summary>
    public static void OnPitching()
    {
        if (match.GetGameState() == GameStateType.ThrowStart) match.SetGameState(GameStateType.Throw, true);
    }

    public static void OnPitchingEnd() => Offense(OFFENSE_EVENT_TYPE.Pitching_End);
    public static void OnCatcherCatch() => Defense(DEFENSE_EVENT_TYPE.Pitching_Catcher_Catch_Ready);
    public static void OnCatcherReturn() => Defense(DEFENSE_EVENT_TYPE.Pitching_Catcher_Return);
    public static void OnCatcherReturn1B() => Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.Pitching_Catcher_Return, MBaseType.Base1);
    public static void OnCatcherReturn3B() => Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.Pitching_Catcher_Return, MBaseType.Base3);
    public static void OnRunToFirstBase() => Offense(OFFENSE_EVENT_TYPE.ChangeBatter2Runner);

    /// <summary>By what part of a tick the fielders' clock had passed the moment of contact.</summary>
    static float pastContact;

    /// <summary>The bat meets the ball. The ball flies off, and everybody reacts.</summary>
    public static void OnHitBall()
    {
        if (!info.isHit || info.isHitByPitch) return;
        Launch();
        pastContact = Math.Clamp(Engine.DEFENSE_MANAGER.CurTime, 0, Time.Step);
        // If the play simply goes on from here, the ball must be as far ahead as the fielders' clock.
        if (Utility.IsNoRewind()) match.ballMgr.FixedUpdate(pastContact);
        if (match.ballMgr.ballPhysics is { } flight) info.SetHitDistance(flight.GetImpactPosition(0).Length());
        Offense(OFFENSE_EVENT_TYPE.Hit);
        Coach(COACH_EVENT_TYPE.BatterHit);
        match.SetGameState(GameStateType.Hit, true);
        Defense(DEFENSE_EVENT_TYPE.Hit_Pitcher_Reaction);
        Umpires(JUDGE_EVENT_TYPE.Hit);
    }

    /// <summary>
    /// Takes the play back to the contact, because everything since then was only a preview. The ball flies in the same way
    /// again, and the clocks agree.
    /// </summary>
    public static void OnHitRewindStart()
    {
        Launch();
        // Fielders come first: they set back the clock on which runners note their start.
        Defense(DEFENSE_EVENT_TYPE.HitRewind);
        Offense(OFFENSE_EVENT_TYPE.HitRewind);
        Umpires(JUDGE_EVENT_TYPE.HitRewind);
        Coach(COACH_EVENT_TYPE.Rewind);
        // In this tick, the ball has already moved, but the fielders' clock hasn't.
        match.ballMgr.FixedUpdate(pastContact);
        Engine.DEFENSE_MANAGER.WaitForContact(Time.Step - pastContact);
        // If the shot continues, the camera must look at the new position of the ball.
        match.gameCamera.CurACamera()?.UpdateTrace();
    }

    static void Launch()
    {
        match.ballMgr.OnHit(info.hitPos);
        match.ballMgr.MakeHitBall(info.hitPos, info.LHValue, info.LRValue, info.hitForce, info.hitSlice, info.sliceAngle, info.slicePoint);
    }

    // --- Reports of the ball

    public static void OnBallReport(ObjectReportType type)
    {
        if (match.ballMgr.ballType != BallType.HitBall) return;
        switch (type)
        {
            case ObjectReportType.BallDead:
                if (info.hitResult == HitResult.Homerun) match.SetGameState(GameStateType.HomeRun, true);
                else if (info.hitResult == HitResult.GroundDouble)
                {
                    info.SetTurnResult(TurnResult.GroundRuleDouble);
                    screens.OnTurnResult(TurnResult.GroundRuleDouble);
                    Offense(OFFENSE_EVENT_TYPE.GroundDouble);
                }
                match.ballMgr.DestroyBall();
                match.gameCamera.SetTarget(null);
                break;
            case ObjectReportType.BallEnd:
                if (info.hitResult == HitResult.GroundDouble) Offense(OFFENSE_EVENT_TYPE.GroundDouble);
                break;
            case ObjectReportType.BallImpact when info.hitResult == HitResult.GroundBall:
                if (match.ballMgr.ballPhysics is { } flight && flight.IsCollision(out _, out int index) && index == 0) sound.PlaySound(EffectSoundType.FenceHit);
                else if (MathF.Abs(info.LRValue) > FairCallAngle && match.ballMgr.GetBallPos().Length() > FairCallDistance) sound.PlaySound(EffectSoundType.CallFair);
                break;
        }
    }

    // --- Calls

    public static void OnJudgeReport(AI_REPORT report, E_PLAYER_POSITION role, MBaseType targetBase) =>
        OnJudgeReport(report, match.playerMgr.GetPlayer(role), targetBase);

    public static void OnJudgeReport(AI_REPORT report, Player? player, MBaseType targetBase)
    {
        if (player == null || !IsBallLive()) return;
        if (match.defenseTeam.IsRemote) return;
        switch (report)
        {
            case AI_REPORT.eAR_FLY_CATCH:
                OnJudgeRunnerOut(E_PLAYER_POSITION.ePP_BATTER, true, true);
                Umpires(JUDGE_EVENT_TYPE.BaseJudgement, MBaseType.None, true);
                break;
            case AI_REPORT.eAR_ATTACKER_BASE_REACH:
                if (match.otherClient is { } other) other.OnSend_N_MATCH_ATTACKER_BASE_REACH(player.actorPosition);
                else CheckWalkOff();
                break;
            case AI_REPORT.eAR_DEFENDER_BASE_TAG:
                if (Engine.GetRunner(player.actorPosition) is { isOut: false } tagged) Judge(tagged, targetBase, isTag: true);
                break;
            case AI_REPORT.eAR_DEFENDER_BASE_CATCH or AI_REPORT.eAR_DEFENDER_BASE_REACH:
                if (AIFunc.GetBaseAheadRunner(targetBase, true) is { isOut: false } runner && (runner.isBaseCatchOutState || runner.ForceSafeSign)) Judge(runner, targetBase, isTag: false);
                break;
        }
    }

    /// <summary>
    /// There are no calls after the half-inning has ended or while the ball is dead. On a foul ball, there is one only if it
    /// was caught or was a bunt with two strikes.
    /// </summary>
    static bool IsBallLive() =>
        !info.IsGameEnd() && info.outCount <= 2 && info.hitResult is not (HitResult.GroundDouble or HitResult.Homerun)
        && (!info.isFoul || info.hitResult is HitResult.FlyOut or HitResult.BuntOut);

    static void Judge(RunnerAI runner, MBaseType targetBase, bool isTag)
    {
        var role = (E_PLAYER_POSITION)runner.playerRole;
        bool isOut = !runner.isBaseReach;
        OnJudgeRunnerOut(role, isOut, false);
        Umpires(JUDGE_EVENT_TYPE.BaseJudgement, targetBase, isOut);
        match.otherClient?.SendJudgement(role, isOut, isTag);
    }

    /// <summary>In the last inning, the home team only needs the run that puts it ahead.</summary>
    static void CheckWalkOff()
    {
        if (!Utility.IsWorkOff(true)) return;
        // The batter has earned first base, even if the play ends before he gets there.
        if (!Engine.INFO_CONTAINER.StealOrHoldOrWildPitch && Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER) is { currentBase: MBaseType.None } batter)
            batter.currentBase = MBaseType.Base1;
        match.SetGameState(GameStateType.Score, true);
    }

    public static void OnJudgeRunnerOut(E_PLAYER_POSITION role, bool isOut, bool isFlyOut)
    {
        if (match.playerMgr.GetPlayer(role) is not { } player || Engine.GetRunner(role) is not { } runner) return;
        var target = runner.targetBase;
        bool isHome = target == MBaseType.BaseH;
        if (!isOut)
        {
            Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.OnBaseSafe, role);
            Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.RunnerSafe, target);
            info.SetTurnResult(TurnResult.Safe);
            if (AIFunc.GetRunnerCount(RunnerCountType.dead) == 0) TellSafe(role);
            screens.OnTurnResult(TurnResult.Safe, player);
            sound.PlaySound(isHome ? EffectSoundType.CallHomeSafe : EffectSoundType.CallSafe);
            return;
        }
        // The statistics need to know later whether he had to run. By then the batter may be out, and nobody is forced any more.
        info.SetForcedOut(role, runner.isForce);
        // Runners come first, because they need the number of outs before this one.
        Engine.EVENT_MANAGER.OnEvent_Offense(isFlyOut ? OFFENSE_EVENT_TYPE.OnFlyOut : OFFENSE_EVENT_TYPE.OnBaseOut, role);
        sound.StopCheer(1);
        info.IncOutCount();
        if (info.outCount > 2) Engine.DEFENSE_MANAGER.ERROR_JUDGE_MANAGER.NoteLastOut();
        screens.OnRefreshScoreBoard();
        info.SetTurnResult(TurnResult.Out);
        screens.OnTurnResult(TurnResult.Out);
        sound.PlaySound(isHome ? EffectSoundType.CallHomeOut : EffectSoundType.CallOut);
        TellOut();
    }

    static void TellSafe(E_PLAYER_POSITION role)
    {
        if (!info.isSteal)
        {
            // If the throw has got away, the runner may be safe on another base. Then he hasn't come back.
            if (info.holdBase != BaseType.Max && (int?)Engine.GetRunner(role)?.targetBase == (int)info.holdBase) sound.PlayCommentary(CommentarySituation.HoldJudge);
            return;
        }
        bool isStealing = role switch
        {
            E_PLAYER_POSITION.ePP_RUNNER_3B => info.reserveSteal3BtoHB,
            E_PLAYER_POSITION.ePP_RUNNER_2B => info.reserveSteal2Bto3B,
            E_PLAYER_POSITION.ePP_RUNNER_1B => info.reserveSteal1Bto2B,
            _ => false,
        };
        if (isStealing) sound.PlayCommentary(CommentarySituation.StealSuccess);
    }

    static void TellOut()
    {
        int outs = AIFunc.GetRunnerCount(RunnerCountType.dead);
        if (outs == 2)
        {
            if (Log.Least <= LogLevel.Warning) Log.Warning($"[병살]성공! {info.inning}회{(info.inningType == InningType.Bottom ? "말" : "초")} {info.outCount}아웃 병살 성공!");
            sound.PlayCommentary(CommentarySituation.DoublePlay);
        }
        if (outs != 1) return;
        if (info.isSteal) sound.PlayCommentary(CommentarySituation.StealFail);
        else if (info.holdBase != BaseType.Max) sound.PlayCommentary(CommentarySituation.HoldJudge);
        else if (info is { isFoul: true, hitResult: HitResult.FlyOut }) sound.PlayCommentary(CommentarySituation.FoulFlyOut);
        else if (info.hitResult == HitResult.GroundBall) sound.PlayCommentary(CommentarySituation.DefenderThrowResult);
    }

    // --- The pitch is over

    public static void OnThrowEnd()
    {
        Offense(OFFENSE_EVENT_TYPE.ThrowEnd);
        Coach(COACH_EVENT_TYPE.PitchEnd);
        if (!isSwung && info.hitResult is HitResult.Strike or HitResult.Ball) Offense(OFFENSE_EVENT_TYPE.BatterHitCancel);
        switch (info.hitResult)
        {
            case HitResult.Strike: OnStrike(); break;
            case HitResult.Ball: OnBall(); break;
            case HitResult.HitByPitch: OnHitByPitch(); break;
            case HitResult.Balls: OnWalk(); break;
            case HitResult.StrikeOut: OnStrikeOut(); break;
            // There has been no call yet, and the batter is running.
            case HitResult.NotOut: sound.PlayCommentary(info.isWildPitch ? CommentarySituation.WildPitch : CommentarySituation.SwingStrike); break;
        }
        screens.OnRefreshScoreBoard();
    }

    static bool isSwung => info.swingType != batter_swing.none;
    static bool isBatterLeft => match.attackTeam.curBatter is { isLeftHand: true };

    static void Tell(TurnResult result, Player? player = null)
    {
        info.SetTurnResult(result);
        screens.OnTurnResult(result, player);
    }

    static void CatcherKeeps() => Engine.SetParameterBool(E_PLAYER_POSITION.ePP_C, "bCatcherCatchEnd", true);

    static void OnStrike()
    {
        info.IncStrikeCount();
        Tell(TurnResult.Strike);
        if (info.isWildPitch && !AIFunc.IsEmptyRunner()) sound.PlayCommentary(CommentarySituation.WildPitch);
        else TellStrike(CommentarySituation.SwingStrike, CommentarySituation.Strike);
        sound.PlaySound(EffectSoundType.CatcherCatch);
        sound.PlaySound(info.strikeCount == 1 ? EffectSoundType.CallStrike : EffectSoundType.CallStrike2);
        CatcherKeeps();
    }

    /// <summary>A missed bunt is neither a swing nor a called strike, so it gets no comment.</summary>
    static void TellStrike(CommentarySituation swung, CommentarySituation called)
    {
        if (!info.isBuntReady) sound.PlayCommentary(isSwung ? swung : called);
    }

    static void OnBall()
    {
        sound.PlayCommentary(info.isWildPitch ? CommentarySituation.WildPitch : CommentarySituation.Ball);
        sound.PlaySound(EffectSoundType.CatcherCatch);
        sound.PlaySound(EffectSoundType.CallBall + Math.Min(info.ballCount, 2));
        info.IncBallCount();
        Tell(TurnResult.Ball);
        if (match.gameCamera.isActiveCatcherArm) CatcherKeeps();
    }

    static void OnWalk()
    {
        sound.PlaySound(EffectSoundType.CatcherCatch);
        Offense(OFFENSE_EVENT_TYPE.BaseOnBalls);
        if (info.isIBB)
        {
            match.gameAct.steal.OnResetRunner();
            info.SetTurnResult(TurnResult.IntentionalWalk);
            ShowBatter(IngameDirectionType.IntentionalWalk_L, IngameDirectionType.IntentionalWalk_R);
            sound.PlaySound(EffectSoundType.CallIBB);
        }
        else
        {
            sound.PlayCommentary(CommentarySituation.BaseOnBalls);
            info.SetTurnResult(TurnResult.BaseOnBalls);
            sound.PlaySound(EffectSoundType.CallBaseOnBalls);
            if (!info.isSteal) ShowBatter(IngameDirectionType.Balls_L, IngameDirectionType.Balls_R);
        }
        screens.OnTurnResult(info.turnResult);
        if (match.gameCamera.isActiveCatcherArm) CatcherKeeps();
    }

    static void OnHitByPitch()
    {
        Offense(OFFENSE_EVENT_TYPE.HitByPitch);
        match.gameAct.steal.OnResetRunner();
        sound.PlayCommentary(CommentarySituation.HitByPitch);
        sound.StopCheer(1);
        sound.PlaySound(EffectSoundType.HitByPitch);
        sound.PlaySound(EffectSoundType.CallHitByPitch);
        Tell(TurnResult.HitByPitch);
        ShowBatter(IngameDirectionType.HitByPitch_L, IngameDirectionType.HitByPitch_R);
        GameSetting.PlayVibrate();
    }

    static void OnStrikeOut()
    {
        TellStrike(CommentarySituation.SwingOut, CommentarySituation.StrikeOut);
        sound.PlaySound(EffectSoundType.CatcherCatch);
        sound.PlaySound(EffectSoundType.CallStrikeOut);
        OnJudgeRunnerOut(E_PLAYER_POSITION.ePP_BATTER, true, false);
        Tell(TurnResult.StrikeOut, match.defenseTeam.isMyTeam ? match.defenseTeam.pitcher : null);
        Offense(OFFENSE_EVENT_TYPE.StrikeOut);
    }

    // --- Helpers of swings, states and staged scenes

    /// <summary>
    /// Draws random numbers for errors in this play. Nothing reads them, but without these draws all later random numbers of
    /// the match would be different.
    /// </summary>
    public static void SetErrorChance()
    {
        var chance = Chance.Match;
        info.errorTunnelChance = chance.Range(0f, 100);
        info.errorFumbleChance = chance.Range(0f, 100);
        info.errorLRDegree = chance.Range(AIDefenseConstTBL.GetData(AIDefenseConstantsType.ERR_BOUNCE_DEGREE_MAX), AIDefenseConstTBL.GetData(AIDefenseConstantsType.ERR_BOUNCE_DEGREE_MIN));
        info.errorLHDegree = (byte)chance.Range(5, 30);
        info.errorPower = (byte)chance.Range(AIDefenseConstTBL.GetData(AIDefenseConstantsType.ERR_BOUNCE_SPEED_MIN), AIDefenseConstTBL.GetData(AIDefenseConstantsType.ERR_BOUNCE_SPEED_MAX));
    }

    /// <summary>With two strikes, the supporters of the fielding team sing. A song goes on over several pitches.</summary>
    public static void PlayCheer()
    {
        var song = match.defenseTeam.fieldType == FieldType.Home ? CheerSoundType.StrikeOut_Home : CheerSoundType.StrikeOut_Away;
        if (info.strikeCount == 2 && !sound.IsPlayingCheer(song)) sound.PlayCheer(song);
    }

    /// <summary>
    /// Records how the user plays: the directions of batted balls, and the parts of the strike zone in which he succeeds or
    /// fails.
    /// </summary>
    public static void AddPlayPattern()
    {
        bool isFielding = match.defenseTeam.isMyTeam;
        var mine = isFielding ? match.defenseTeam : match.attackTeam;
        if (!info.isHit || !mine.isControl || match.attackTeam.curBatter is not { } batter || match.defenseTeam.pitcher is not { } pitcher) return;
        if (match.gameSituation.FindFromDesc(batter.cardTID, info.inningType)?.situation is not { } situation || situation is GameSituationType.SF or GameSituationType.SAC) return;
        int direction = info.LRValue < -15 ? 0 : info.LRValue < 15 ? 1 : 2;
        match.userPlayPattern.directionHitBall[isFielding ? 1 : 0].direction[direction]++;
        match.userPlayPattern.AddHotColdCount(isFielding, (isFielding ? batter : pitcher).isLeftHand, MatchUtility.GetPitchCourse(info.pitchPos.X, info.pitchPos.Y), 1,
            situation is >= GameSituationType.SO and <= GameSituationType.TP);
    }

    /// <summary>
    /// In a tie-break, each half-inning begins with runners on second and first base. They are the two men before the next
    /// batter.
    /// </summary>
    public static void SetTieBreakingRunner()
    {
        var team = match.attackTeam;
        if (info.inning == 10) team.SetBattingOrder(2);
        Offense(OFFENSE_EVENT_TYPE.ClearRunner);
        int slot = (team.curBattingOrder + 7) % 9;
        Place(E_PLAYER_POSITION.ePP_RUNNER_2B, slot);
        Place(E_PLAYER_POSITION.ePP_RUNNER_1B, (slot + 1) % 9);

        void Place(E_PLAYER_POSITION role, int order)
        {
            if (team.batters[order] is { } runner) match.playerMgr.CreateRunner(role, runner.cardTID);
        }
    }

    /// <summary>Returns whether the play is in the situation that a row describes. -1 in the row fits every value.</summary>
    public static bool IsEqualSituation(int situationID, int scoreType, int scoreUnit)
    {
        if (AISituationTBL.GetData(situationID) is not { } row || scoreUnit < row.scoreUnitMin || scoreUnit > row.scoreUnitMax) return false;
        return Fits(row.runnerState, (int)AIFunc.GetBaseRunnerState()) && Fits(row.outCount, info.outCount) && Fits(row.strikeCount, info.strikeCount)
            && Fits(row.ballCount, info.ballCount) && Fits(row.scoreType, scoreType);

        static bool Fits(int wanted, int value) => wanted == -1 || wanted == value;
    }
}
