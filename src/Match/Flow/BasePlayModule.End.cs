/*
 * Closes a turn, a half inning and the match, in enter, update and exit steps for each state.
 * Entering the end of a turn records and evaluates the pitch while its result is still set, and
 * leaving it wipes result and decisions for the next one. The sides change on leaving
 * ChangeInning, so that its enter step still works with the old teams and ChangeInningEnd with the
 * new ones. At the end of the match the result is gathered before the play scene is told.
 */
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>The end of a turn, of a half inning and of the match.</summary>
public abstract partial class BasePlayModule
{
    // --- The end of a turn

    protected virtual void OnEnterTurnEnd()
    {
        // The fielder who ran after this foul ball hasn't caught it.
        if (IsFenceMiss) AddFoulStrike();
        ballMgr.HideBallIndicator();
        OnRecording();
        TheMatch.dataMgr!.UpdateInGameMission(match, false);
        Umpires(JUDGE_EVENT_TYPE.TurnEnd);
        Coach(COACH_EVENT_TYPE.TurnEnd);
        gameInfo.ProcessTurnEnd();
        var zero = ballMgr.splineZeroPos;
        // Without a pitcher, the pitch is counted under PitchType.Max.
        defenseTeam.IncPitchAnalysisData(zero.X, zero.Y, pitcher?.playerAttribute.GetPitchTypeByID(gameInfo.pitchTID) ?? PitchType.Max);
        ActState.AddPlayPattern();
        if (gameInfo.hitResult != HitResult.None) gameInfo.AddPitchingData(zero.X, zero.Y);
        // The fielders get ready again at once only if the same batter goes on. A strike that
        // brings up the next batter leaves them alone.
        if (gameInfo.hitResult is HitResult.Ball or HitResult.Strike or HitResult.Foul && !gameInfo.IsNextBatter()) Engine.DEFENSE_MANAGER.GetReadyAgain();
    }

    protected abstract void OnUpdateTurnEnd();

    protected virtual void OnExitTurnEnd()
    {
        // The steps that read this turn's result or decisions have to stay above Reset and
        // ResetResult, which wipe them.
        if (gameInfo.hitResult == HitResult.Homerun) match.stadiumMgr.ActiveHomerunEffect(false);
        match.trace.Add(match);
        gameAct.Reset();
        gameInfo.ResetResult();
        match.gameRecorder.ChangeScore();
        GameKeeper.OnSend_INGAME_TURNEND();
        pitcher?.playerAttribute.RefreshAttributes();
        // With both flags down, CheckPitcherAdmission and CheckBatterAdmission show their panels
        // again in the next turn.
        isAppearPitcherAdmission = isAppearBatterAdmission = false;
        match.playerHudManager.ClearHud();
    }

    // --- The change of sides

    protected virtual void OnEnterChangeInning()
    {
        gameSound.PlaySound(EffectSoundType.InGameInning);
        gameDirection.PlayDirection(IngameDirectionType.ChangeInning);
        gameSound.PlayCommentary(CommentarySituation.InningChange);
        Offense(OFFENSE_EVENT_TYPE.ChangeInning);
        Umpires(JUDGE_EVENT_TYPE.InningEnd);
        Coach(COACH_EVENT_TYPE.InningEnd);
        gameInfo.ClearPitchingData();
    }

    protected virtual void OnUpdateChangeInning() => HandOver(GameStateType.ChangeInning, GameStateType.ChangeInningEnd, isStopping: true);

    /// <summary>The sides change here, so that the new half-inning is valid for everything that follows.</summary>
    protected virtual void OnExitChangeInning()
    {
        gameSound.StopSound(EffectSoundType.InGameInning, 1);
        // This goes first, because the match takes the new inningType from gameInfo in the next
        // line.
        gameInfo.ChangeInning();
        match.ChangeInning(gameInfo.inningType, false);
        ballMgr.Reset();
        Defense(DEFENSE_EVENT_TYPE.Reset);
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.Reset, false);
        Umpires(JUDGE_EVENT_TYPE.Reset);
        Defense(DEFENSE_EVENT_TYPE.Clear);
        Offense(OFFENSE_EVENT_TYPE.ClearRunner);
        Coach(COACH_EVENT_TYPE.Clear);
        // The old figures are switched off before the new side's pitcher and fielders are made,
        // and Setup waits until those exist.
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
        // The runner can be placed only now, since ClearRunner in OnExitChangeInning would have
        // removed him.
        if (gameInfo.isTieBreaking) ActState.SetTieBreakingRunner();
    }

    // --- The end of the match

    protected virtual void OnEnterGameEnd()
    {
        GameRecorder.OnGameEnd();
        gameResult.GatherBy(match);
        GameKeeper.OnSend_INGAME_GAMEEND();
        // A result of 0 gets the same sound as a defeat.
        gameSound.PlaySound(match.result > 0 ? EffectSoundType.InGameWin : EffectSoundType.InGameLose);
        gameDirection.PlayDirection(IngameDirectionType.GameEnd);
        gameSound.PlayCommentary(CommentarySituation.Closing);
        Umpires(JUDGE_EVENT_TYPE.Reset);
    }

    protected virtual void OnUpdateGameEnd() => HandOver(GameStateType.GameEnd, GameStateType.GameExit);

    /// <summary>The play scene continues from here.</summary>
    protected virtual void OnEnterGameExit() => gameInterface.OnGameEnd(TheMatch.MatchInfo.gameMode, TheMatch.MatchInfo.gameSubMode, GetModuleType());
}
