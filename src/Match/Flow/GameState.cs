namespace Ballclub.Match;

/// <summary>The current state of a match, and at most one change that waits for the next tick.</summary>
public sealed class GameState(GameManager gameMgr)
{
    const string tag = "[GameState]";

    public GameStateType state { get; private set; }
    /// <summary>The state that has been requested. None if there isn't any.</summary>
    public GameStateType nextState { get; private set; }

    /// <summary>
    /// Requests a state, which begins with the next <see cref="OnNextState"/>. With <paramref name="force"/>, it begins at
    /// once.
    /// </summary>
    public void SetState(GameStateType type, bool force)
    {
        if (nextState != GameStateType.None) Vell.Log.Warning(tag, "Already Change GameState : {0}", nextState);
        nextState = type;
        if (force) OnNextState();
    }

    public void OnNextState()
    {
        if (nextState == GameStateType.None) return;
        if (nextState == state) Vell.Log.Warning(tag, "Same GameState : {0}", state);
        else Leave();
        nextState = GameStateType.None;
        var entered = state;
        gameMgr.gameModule.Enter(entered);
        // The module may already have gone on to another state. Its screens have followed then.
        if (state == entered) gameMgr.gameModuleUI?.Enter(entered);
    }

    void Leave()
    {
        gameMgr.gameModule.Exit(state);
        gameMgr.gameModuleUI?.Exit(state);
        if (nextState == GameStateType.ChangeInning) gameMgr.gameModule.OnChangeInning();
        if (state == GameStateType.TurnEnd)
        {
            gameMgr.gameModule.OnChange();
            gameMgr.gameModuleUI?.Change(gameMgr.gameModule.nextModuleType, true, nextState);
        }
        // This is read last, because an exit handler may have requested another state.
        state = nextState;
    }

    /// <summary>Called in each frame. Updates the screens of the state.</summary>
    public void Update() => gameMgr.gameModuleUI?.Update(state);

    /// <summary>Called in each tick. If the module's update requests another state, that state begins in the same tick.</summary>
    public void FixedUpdate()
    {
        gameMgr.gameModule.Update(state);
        OnNextState();
    }
}
