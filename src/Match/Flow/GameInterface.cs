using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// The only connection between the screens and the running match. Screens give their commands here, and each command checks
/// whether it is possible at the moment. In the other direction, screens attach handlers under a name, and the match calls
/// them.
/// </summary>
public sealed partial class GameInterface(GameManager gameMgr)
{
    const int WalkBalls = 4;

    public delegate void dgOnInterface(params object?[] args);

    public UIDelegates uiDelegates { get; } = new();

    GameInfo gameInfo => gameMgr.gameInfo;
    GameAct gameAct => gameMgr.gameAct;
    BallManager ballMgr => gameMgr.ballMgr;
    Team defenseTeam => gameMgr.defenseTeam;
    Team attackTeam => gameMgr.attackTeam;
    Team myTeam => attackTeam.isMyTeam ? attackTeam : defenseTeam;

    // --- Pitching

    public void OnThrowRelease()
    {
        if (gameMgr.GetGameState() != GameStateType.ThrowRelease) gameMgr.SetGameState(GameStateType.ThrowRelease, true);
    }

    public void OnPitch(float x, float y, PitchType slot, PitchRelease release, float speedRatio, PitchVelocity velocity, bool toRelease)
    {
        gameMgr.watch.Note((slot, x, y, release));
        gameAct.pitching.SelectPitch(defenseTeam.pitcher?.playerAttribute.GetPitchTID(slot) ?? 0, new Vector2(x, y), speedRatio, release, velocity);
        gameAct.pitching.OnPitchInfo();
        gameMgr.SetGameState(toRelease ? GameStateType.ThrowRelease : GameStateType.ThrowWait, true);
    }

    public void OnHold(BaseType baseType)
    {
        gameMgr.watch.Note(baseType);
        if (baseType is < BaseType.Base_1 or > BaseType.Base_3 || Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER + (int)baseType) == null) return;
        gameAct.hold.SelectHoldBase(baseType);
        gameInfo.DecHoldCount();
        gameMgr.SetGameState(GameStateType.ThrowWait, true);
    }

    /// <summary>An intentional walk: four balls at once, thrown far beside the plate.</summary>
    public void OnIBBThrow()
    {
        gameMgr.watch.Note();
        int pitchTID = defenseTeam.pitcher?.playerAttribute.GetFirstPitchTID() ?? 0;
        var pos = attackTeam.curBatter is { isLeftHand: true } ? new Vector2(-1.63f, 1.37f) : new Vector2(1.47f, 1.32f);
        // Practice stages don't count balls, so the count may never get there.
        for (int i = 0; i < WalkBalls && gameInfo.ballCount < WalkBalls; i++) gameInfo.IncBallCount();
        gameAct.pitching.SelectPitch(pitchTID, pos, 1, PitchRelease.Max, PitchVelocity.Normal);
        gameAct.pitching.OnPitchInfoAtIBB();
        gameInfo.SetHitResult(HitResult.Balls);
        otherClient?.OnSend_N_MATCH_BALL_COUNT(false);
        gameMgr.SetGameState(GameStateType.ThrowWait, true);
    }

    // --- Batting

    /// <summary>The batter is ready for the computer's pitch.</summary>
    public void OnBatterReady()
    {
        gameMgr.watch.Note();
        gameAct.pitching.OnPitchInfo();
        gameMgr.SetGameState(GameStateType.ThrowWait, true);
    }

    public void OnSwing(float x, float y, bool force)
    {
        if (gameMgr.GetGameState() != GameStateType.Throw) return;
        gameAct.batting.SetHitIndicatorPos(new Vector2(x, y));
        OnSwing(force);
    }

    /// <param name="ago">Seconds of game time since the player pressed; below 0 if he was ahead of the match's clock</param>
    public void OnSwing(bool force, float ago = 0)
    {
        gameMgr.watch.Note();
        if (ballMgr.ballType != BallType.PitchBall || gameInfo.hitResult == HitResult.Balls) return;
        if (gameInfo.isHitByPitch)
        {
            gameInfo.SetHitResult(HitResult.HitByPitch);
            return;
        }
        if (HasSwung(force)) return;
        // He pulls his bat back before the swing. A swing can't become a bunt, even if the button is still pressed.
        if (gameInfo.isBuntReady) PullBack();
        ActState.SetErrorChance();
        gameAct.batting.OnSwing(ballMgr, ago);
        gameAct.batting.OnSwingMotion(false);
        if (!OnContact()) gameMgr.gameSound.PlaySound(EffectSoundType.HitMiss1);
        EndSwing();
    }

    /// <summary>Hits the ball exactly like this, whatever the swing was, to see a particular play.</summary>
    public void OnHit(in HitInfo hit)
    {
        if (ballMgr.ballType != BallType.PitchBall) return;
        if (gameInfo.isBuntReady) PullBack();
        gameInfo.SetSwing(true);
        gameAct.batting.LaunchBall(ballMgr, hit);
        gameAct.batting.OnSwingMotion(false);
        OnContact();
        EndSwing();
    }

    public void OnBunt(bool force)
    {
        gameMgr.watch.Note();
        if (ballMgr.ballType != BallType.PitchBall || HasSwung(force)) return;
        ActState.SetErrorChance();
        gameAct.batting.OnBunt(ballMgr.pitchTiming, ballMgr);
        gameAct.batting.OnSwingMotion(true);
        OnContact();
        EndSwing();
    }

    /// <summary>Once the fielders have planned their play for a hit, not even a forced swing can change it.</summary>
    bool HasSwung(bool force) => gameInfo.isHit || !force && gameInfo.isSwing;

    /// <summary>The fielders plan their play with the calculated flight. Then the pitch flies on until the bat meets it.</summary>
    bool OnContact()
    {
        if (!gameInfo.isHit) return false;
        gameInfo.isAttackThrowEnd = true;
        gameAct.batting.OnPreDefense();
        ballMgr.ResetPhysics();
        return true;
    }

    // This comes last: the fielders' plan has set their clock to 0, and the moment of contact is stored on this clock here.
    void EndSwing()
    {
        otherClient?.OnSend_N_MATCH_SWING();
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.BatterHit);
    }

    public void OnPressBunt(BuntType type)
    {
        gameMgr.watch.Note();
        // After a swing there can't be a bunt, whatever the user presses while the ball flies.
        if (gameInfo.isSwing) return;
        if (gameInfo.hitResult == HitResult.Balls)
        {
            gameInfo.SetBuntReady(false);
            return;
        }
        gameInfo.SetBuntReady(true);
        gameInfo.SetBuntType(type);
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.PressBunt);
        otherClient?.OnSend_N_MATCH_BUNT();
    }

    public void OnReleaseBunt(BuntType type)
    {
        gameMgr.watch.Note();
        if (!gameInfo.isSwing) PullBack();
    }

    void PullBack()
    {
        gameInfo.SetBuntReady(false);
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.ReleaseBunt);
        otherClient?.OnSend_N_MATCH_BUNT();
    }

    // --- Running

    public void OnSteal(E_PLAYER_POSITION role, bool value)
    {
        // Before each pitch, the screen cancels all steals. This isn't an order.
        if (value) gameMgr.watch.Note(role);
        var steal = gameAct.steal;
        if (role == E_PLAYER_POSITION.ePP_RUNNER_1B) steal.isSteal1Bto2B = value;
        else if (role == E_PLAYER_POSITION.ePP_RUNNER_2B) steal.isSteal2Bto3B = value;
        else if (role == E_PLAYER_POSITION.ePP_RUNNER_3B) steal.isSteal3BtoHB = value;
    }

    public void OnRun(BaseType baseType, bool advance)
    {
        gameMgr.watch.Note((baseType, advance));
        if (gameMgr.GetGameState() is GameStateType.Score or GameStateType.TurnEnd) return;
        if (Utility.IsEnableTurnEnd(true) && !IsBallOnItsWay()) return;
        if (gameInfo.hitResult is HitResult.GroundDouble or HitResult.Homerun) return;
        AIFunc.IsEnableRunManual((MBaseType)baseType, advance);
    }

    /// <summary>True if the play could end, but the ball is still far away, so that a runner may try for another base.</summary>
    static bool IsBallOnItsWay()
    {
        var defense = Engine.DEFENSE_MANAGER;
        if (defense.BallHavePlayer != E_PLAYER_POSITION.ePP_NONE) return !defense.IsBallIn;
        return defense.HIT_CATCH_MANAGER is { SetupDone: true, PlayDone: true } && defense.THROW_CATCH_MANAGER.IsUnderWay
            && defense.THROW_MANAGER is { SetupDone: true, Player.isInfielder: false };
    }

    /// <summary>If the runners advance, the foremost one starts first. If they go back, the last one does.</summary>
    public void OnRunAll(bool advance)
    {
        for (int i = 0; i < 4; i++) OnRun(advance ? BaseType.Base_H - i : BaseType.Base_1 + i, advance);
    }

    // --- Fielding

    /// <summary>Sends the ball to this base. Max means the relay man.</summary>
    public void OnThrow(BaseType baseType)
    {
        gameMgr.watch.Note(baseType);
        if (baseType is < BaseType.Base_1 or > BaseType.Max) return;
        switch (gameMgr.GetGameState())
        {
            // A pitch belongs to the batter. But if somebody steals, the user may already say where the catcher shall throw.
            case GameStateType.ThrowStart or GameStateType.Throw:
                if (gameInfo.isSteal) Engine.DEFENSE_MANAGER.USER_CONTROL_MANAGER.ReservedBase = (MBaseType)baseType;
                break;
            case GameStateType.ThrowEnd when !gameInfo.isSteal: break;
            case GameStateType.Hit or GameStateType.Control or GameStateType.Hold or GameStateType.ThrowEnd:
                Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.DefenseBase, (MBaseType)baseType);
                break;
        }
    }

    /// <summary>Throws to the base that the foremost stealing runner is trying to reach.</summary>
    public void OnStealThrow()
    {
        if (IsStealing(E_PLAYER_POSITION.ePP_RUNNER_3B, gameInfo.reserveSteal3BtoHB)) OnThrow(BaseType.Base_H);
        else if (IsStealing(E_PLAYER_POSITION.ePP_RUNNER_2B, gameInfo.reserveSteal2Bto3B)) OnThrow(BaseType.Base_3);
        else if (IsStealing(E_PLAYER_POSITION.ePP_RUNNER_1B, gameInfo.reserveSteal1Bto2B)) OnThrow(BaseType.Base_2);
    }

    static bool IsStealing(E_PLAYER_POSITION role, bool isReserved) => isReserved && Engine.GetRunner(role) != null;

    // --- Pause and substitutions

    public void OnPause(bool pause)
    {
        gameMgr.watch.Note(pause);
        if (gameMgr.isLocalGame) gameInfo.pause = pause;
        if (pause)
        {
            gameMgr.gameSound.Pause();
            Engine.Pause();
            return;
        }
        Time.Scale = GameGlobal.timeScale;
        gameMgr.gameSound.UnPause();
        Engine.UnPause();
    }

    /// <summary>
    /// Opens the substitutions for the user. This is only possible before a pitch, when the last turn is over and the next
    /// batter is there.
    /// </summary>
    public void OnChangePlayer()
    {
        gameMgr.watch.Note();
        if (otherClient is { } other)
        {
            CallTime(other);
            return;
        }
        if (gameMgr.GetGameState() != GameStateType.Ready2Hit) return;
        gameInfo.isMyPause = true;
        OnPause(true);
        gameMgr.SetGameState(GameStateType.Pause, true);
    }

    /// <summary>If a server keeps the match, the change is made when it has answered. Otherwise it is made at once.</summary>
    public void OnChangePlayerComplete(List<ChangeData> changes)
    {
        gameMgr.watch.Note(string.Join(' ', changes));
        if (otherClient is { } other)
        {
            other.OnSend_N_MATCH_PLAYER_CHANGE(isAwayMine, changes);
            return;
        }
        if (GameKeeper.onSendPlayerChange != null)
        {
            GameKeeper.OnSend_INGAME_PLAYER_CHANGE(myTeam.fieldType, changes);
            return;
        }
        int[] runners = new int[3];
        for (int i = 0; i < runners.Length; i++) runners[i] = gameMgr.playerMgr.GetPlayer(E_PLAYER_POSITION.ePP_RUNNER_1B + i)?.cardTID ?? 0;
        gameInfo.isMyPause = false;
        gameAct.change.ChangePlayer(myTeam, changes, runners);
        OnPause(false);
        gameMgr.SetGameState(GameStateType.ChangePlayer, true);
    }

    public void OnChangePlayerCancel()
    {
        gameMgr.watch.Note();
        if (otherClient is { } other)
        {
            other.OnSend_N_MATCH_PAUSE(false, isAwayMine, false);
            return;
        }
        OnPause(false);
        gameInfo.isMyPause = false;
        gameMgr.SetGameState(GameStateType.Ready2Hit);
    }

    // --- Cameras and options

    /// <summary>
    /// Changes to the next camera of the current kind. Staged scenes and plays have shots of their own, so during those the
    /// new camera waits for the next pitch.
    /// </summary>
    public void OnViewCamChange()
    {
        gameMgr.watch.Note();
        var camera = gameMgr.gameCamera;
        bool wasLocked = camera.isLock;
        // In a steal, the chosen camera still shows the pitch while the play has already begun. The shot of the steal must be able to follow.
        camera.SetLock(wasLocked || !camera.isChosen || gameMgr.GetGameState() == GameStateType.Control);
        if (gameMgr.isViewGame) camera.NextViewCamera();
        else if (attackTeam.isMyTeam) camera.NextBatterCamera(attackTeam.curBatter is { isLeftHand: true });
        else camera.NextPitcherCamera(defenseTeam.pitcher is { isLeftHand: true });
        camera.SetLock(wasLocked);
        OnResizeStrikeZone();
    }

    public void OnAdjustOption()
    {
        OnAdjustOptionUI();
        if (gameMgr.GetGameState() == GameStateType.Ready2Hit) gameAct.pitching.CatcherLead();
    }

    // --- What the match reports to the screens

    public void OnGamePause() => ExeDelegate(nameof(OnGamePause));
    public void OnGameEnd(GameMode gameMode, GameSubMode gameSubMode, PlayModuleType moduleType) => ExeDelegate(nameof(OnGameEnd), gameMode, gameSubMode, moduleType);
    public void OnGameExit() => ExeDelegate(nameof(OnGameExit));
    public void OnPlayerChange(List<ChangeData> changes) => ExeDelegate(nameof(OnPlayerChange), changes);
    public void OnTurnResult(TurnResult result, Player? player = null)
    {
        if (uiDelegates.IsContain(nameof(OnTurnResult))) ExeDelegate(nameof(OnTurnResult), result, player);
    }

    public void OnRefreshScoreBoard() => ExeDelegate(nameof(OnRefreshScoreBoard));
    public void OnShowExclamationError(Player player) => ExeDelegate("OnShowError", player, 0, player.isPitcher ? 0 : 1);
    public void OnSkillLog(string text) => ExeDelegate(nameof(OnSkillLog), text);
    public void OnAdjustOptionUI() => ExeDelegate("OnAdjustOption");
    public void OnResizeStrikeZone() => ExeDelegate(nameof(OnResizeStrikeZone));

    public void Initialize() => uiDelegates.Clear();
    public void AttachDelegate(string name, dgOnInterface handler) => uiDelegates.Attach(name, handler);
    public void DelDelegate(string name) => uiDelegates.Remove(name);
    public void ExeDelegate(string name, params object?[] args) => uiDelegates.Execute(name, args);

    /// <summary>The handlers for each name. A name may have none.</summary>
    public sealed partial class UIDelegates
    {
        readonly Dictionary<string, dgOnInterface> dicDelegates = [];

        public bool IsContain(string name) => dicDelegates.ContainsKey(name);
        public void Remove(string name) => dicDelegates.Remove(name);
        public void Clear() => dicDelegates.Clear();

        /// <summary>A handler that is attached twice is still called only once.</summary>
        public void Attach(string name, dgOnInterface handler) =>
            dicDelegates[name] = dicDelegates.TryGetValue(name, out var all) ? (dgOnInterface?)Delegate.Remove(all, handler) + handler : handler;

        public void Execute(string name, params object?[] args)
        {
            if (dicDelegates.TryGetValue(name, out var handlers)) handlers(args);
        }
    }
}
