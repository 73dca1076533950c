namespace Ballclub.Match;

/// <summary>The state a match is in, and at most one change that waits for its tick.</summary>
public sealed class GameState(GameManager gameMgr)
{
    const string tag = "[GameState]";

    public GameStateType state { get; private set; }
    /// <summary>The change that waits; None when there is none.</summary>
    public GameStateType nextState { get; private set; }

    /// <summary>Queues a state for the next <see cref="OnNextState"/>; forced, it is entered within the call.</summary>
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
        // The module may have forced the match further already; its screens have then followed.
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
        // Read last: what an exit handler asks for takes the place of the queued state.
        state = nextState;
    }

    /// <summary>Each frame: the screens of the state.</summary>
    public void Update() => gameMgr.gameModuleUI?.Update(state);

    /// <summary>Each tick: what the module asks for in its update is entered in the same tick.</summary>
    public void FixedUpdate()
    {
        gameMgr.gameModule.Update(state);
        OnNextState();
    }
}
