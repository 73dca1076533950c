/*
 * Drives a match from state to state: the hooks for entering and updating a state do its work and
 * then pick the next one through SetGameState or HandOver. A pitch goes from Ready2Hit through
 * ThrowWait to Hold or ThrowStart, and a finished play ends in TurnEnd, which chooses between the
 * same batter, the next one, a change of sides and the end. Derived modules replace single hooks
 * or switch on isReported. Initialize must run first, because the hooks use the teams and the
 * match that it sets up.
 */
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>A match on this machine in which the user controls his team. All other modules only change details of it.</summary>
public class SinglePlayModule : BasePlayModule
{
    /// <summary>True if the server of a game mode follows this match turn by turn.</summary>
    protected virtual bool isReported => false;

    public override void OnEnter(GameStateType state)
    {
        // Skills are refreshed for the new state before the base class reacts to it.
        if (isReported) ModeReports.Enter(state);
        base.OnEnter(state);
    }

    protected override void OnEnterTurnEnd()
    {
        base.OnEnterTurnEnd();
        // Reported last, after the base class has done its own work for the end of the turn.
        if (isReported) ModeReports.EndTurn();
    }

    protected override void OnEnterGameEnd()
    {
        base.OnEnterGameEnd();
        if (isReported) ModeReports.EndMatch();
    }

    public override PlayModuleType GetModuleType() => PlayModuleType.SinglePlay;

    public override bool Initialize(GameManager gameMgr)
    {
        base.Initialize(gameMgr);
        gameMgr.awayTeam.controlType = gameMgr.awayTeam.isMyTeam ? ControlType.Player : ControlType.AI;
        gameMgr.homeTeam.controlType = gameMgr.homeTeam.isMyTeam ? ControlType.Player : ControlType.AI;
        // A match that already has a state keeps it, so a module can take over in the middle of a
        // game without restarting it.
        if (gameMgr.GetGameState() == GameStateType.None) gameMgr.SetGameState(GameStateType.StartWait);
        gameCamera.SetLock(false);
        gameCamera.ActiveCamera(CameraType.SingleAIPlayCamera);
        enableStealCam = true;
        if (gameInfo.playStyle == PlayStyle.All) GameKeeper.OnSend_INGAME_PLAYTYPE(PlayType.Play);
        return true;
    }

    /// <summary>
    /// States not named here, intros and score included, run at the defense speed.
    /// </summary>
    public override float CalcTimeScale(GameStateType state) => GameSpeedTBL.GetData(state switch
    {
        GameStateType.Ready2Hit or GameStateType.ThrowWait => GameSpeedType.ManualPlay_Speed,
        GameStateType.Throw => GameSpeedType.ManualPlay_Throw_Speed,
        _ => GameSpeedType.ManualPlay_Defense_Speed,
    });

    protected override void OnEnterWait()
    {
        base.OnEnterWait();
        match.SetGameState(GameStateType.StadiumIntro);
    }

    protected override void OnUpdateTeamIntro() => HandOver(GameStateType.TeamIntro, GameStateType.DefenseLineupInfo, isStopping: true);
    protected override void OnUpdateBatterAdmission() => HandOver(GameStateType.BatterAdmission, GameStateType.PlayerCompare, isStopping: true);

    protected override void OnUpdateReady2Hit()
    {
        base.OnUpdateReady2Hit();
        // Returns if the user controls the defense or the batting side isn't run by the computer.
        // The state then stays Ready2Hit until something else moves it on.
        if (defenseTeam.isControl || !attackTeam.isAI) return;
        // There is no user who asks for the pitch, so the computer throws by itself.
        gameAct.pitching.OnPitchInfo();
        match.SetGameState(GameStateType.ThrowWait);
    }

    protected override void OnUpdateThrowRelease()
    {
        // Otherwise the user is pitching, and the state lasts until he releases the ball.
        if (defenseTeam.isAI || !defenseTeam.isMyTeam) match.SetGameState(GameStateType.ThrowWait, true);
    }

    protected override void OnUpdateThrowWait()
    {
        // Steals and holds are handled before the choice below, because OnActive decides whether
        // this pitch is put off for a Hold.
        gameAct.steal.OnStealRunner();
        gameAct.hold.OnHoldBase();
        if (gameAct.hold.OnActive()) match.SetGameState(GameStateType.Hold, true);
        else match.SetGameState(GameStateType.ThrowStart);
    }

    protected override void OnEnterThrow()
    {
        base.OnEnterThrow();
        gameInfo.isAttackThrowEnd = true;
    }

    protected override void OnUpdateThrowEnd()
    {
        // Asked again on each update, so an open steal delays the end of the throw.
        if (!IsStealOpen) EndThrow();
    }

    protected override void OnUpdateHomeRun() => HandOver(GameStateType.HomeRun, GameStateType.Score);

    protected override void OnEnterScore()
    {
        // The score changes first, because the commentator mentions the new one.
        int runs = AIFunc.GetRunnerCount(RunnerCountType.score);
        gameInfo.AddScore(runs, InningType.Max);
        base.OnEnterScore();
        // The batter is credited from RunsBattedIn, not from the runs counted above.
        GameRecorder.OnRunsBattedIn(batter, RunsBattedIn);
    }

    protected override void OnUpdateScore() => HandOver(GameStateType.Score, GameStateType.TurnEnd);

    protected override void OnUpdateTurnEnd()
    {
        if (!IsOver(GameStateType.TurnEnd)) return;
        EndTurn();
        // The batting order moves on even if the side is out, so the team's next turn at bat
        // starts with the following batter.
        if (gameInfo.IsNextBatter())
        {
            attackTeam.OnNextBatter();
            attackTeam.IncBattingOrder();
        }
        // The order of the tests matters. A third out that also ends the game gives GameEnd, not
        // ChangeInning. With 3 outs and a new batter due, the sides change first; with 2 outs, he
        // is admitted at once.
        match.SetGameState(
            IsMatchOver() ? GameStateType.GameEnd
            : gameInfo.outCount > 2 ? GameStateType.ChangeInning
            : gameInfo.IsNextBatter() ? GameStateType.BatterAdmission
            : GameStateType.Ready2Hit);
    }

    /// <summary>Gives the runners the roles of the bases that they have reached.</summary>
    protected void EndTurn()
    {
        timer.Active = false;
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.TurnEnd, gameInfo.IsGameEnd());
    }

    /// <summary>
    /// Overridden where a match can end for other reasons, such as the goals of a stage.
    /// </summary>
    protected virtual bool IsMatchOver() => gameInfo.IsGameEnd();

    protected override void OnEnterChangeInningEnd() => GameKeeper.OnSend_INGAME_INNING_CHANGE();

    protected override void OnUpdateChangeInningEnd()
    {
        // Entering this state sent the change of innings. The next batter waits until that pause
        // is lifted.
        if (GameKeeper.IsPauseInningChange()) return;
        timer.Active = false;
        match.SetGameState(GameStateType.BatterAdmission);
    }
}
