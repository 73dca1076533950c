namespace Ballclub.Match;

/// <summary>
/// The screens that follow the match, in the order in which they were loaded. All hear when a state begins and show or hide
/// themselves then; the rest only reaches those that are shown.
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

    // By index: a screen may open another one while it is told.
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
