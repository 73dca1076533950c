namespace Ballclub.Match;

/// <summary>Holds the screens of the play module. A match also works without any.</summary>
public sealed class GameModuleUI
{
    /// <summary>Creates the screens for a module. The play scene sets this function.</summary>
    public Func<PlayModuleType, IModuleUI?>? onGetModuleUI { get; set; }
    public IModuleUI? curModuleUI { get; private set; }

    /// <summary>Existing screens are only replaced by a forced change. The new ones then enter the current state at once.</summary>
    public bool Change(PlayModuleType type, bool force, GameStateType state)
    {
        if (curModuleUI != null)
        {
            if (!force || curModuleUI.GetModuleType() == type) return false;
            curModuleUI.Destroy();
        }
        curModuleUI = Create(type);
        if (curModuleUI == null) return false;
        bool isReady = curModuleUI.Initialize();
        if (!isReady || !force) return isReady;
        Enter(state);
        return true;
    }

    public IModuleUI? Create(PlayModuleType type) => onGetModuleUI?.Invoke(type);
    public void Enter(GameStateType state) => curModuleUI?.OnEnter(state);
    public void Update(GameStateType state) => curModuleUI?.OnUpdate(state);
    public void Exit(GameStateType state) => curModuleUI?.OnExit(state);
}
