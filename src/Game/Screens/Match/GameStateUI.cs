namespace Ballclub.Match;

/// <summary>
/// Tells screens about the match's states, in the order in which they were loaded. All of them are told when a state
/// begins, and then show or hide themselves. Updates and the end of a state only reach visible ones.
/// </summary>
public sealed class GameStateUI : IGameStateUI
{
    public List<IGameStateUI> gsUIs { get; } = [];
    public bool isActive => true;

    public void Add(IGameStateUI? ui)
    {
        if (ui != null) gsUIs.Add(ui);
    }

    public void Del(IGameStateUI? ui)
    {
        if (ui != null) gsUIs.Remove(ui);
    }

    public void Clear() => gsUIs.Clear();

    // This needs an index, as a screen may add another one to the list here.
    public void OnEnter(GameStateType state)
    {
        for (int i = 0; i < gsUIs.Count; i++) gsUIs[i].OnEnter(state);
    }

    public void OnUpdate(GameStateType state)
    {
        for (int i = 0; i < gsUIs.Count; i++)
            if (gsUIs[i].isActive) gsUIs[i].OnUpdate(state);
    }

    public void OnExit(GameStateType state)
    {
        for (int i = 0; i < gsUIs.Count; i++)
            if (gsUIs[i].isActive) gsUIs[i].OnExit(state);
    }
}
