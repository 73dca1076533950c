using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A panel of controls that follow the states of a match. The batter's and the pitcher's panels derive from it.</summary>
[Authored("controls that follow the states of a match")]
public class CommonControlUI : UIBase, IGameStateUI
{
    [Authored("in their order")] protected CommonControlItemUI[] button_Objects = [];

    /// <summary>Each panel sets here what its controls do.</summary>
    public virtual void Initialize() { }

    public CommonControlItemUI? Item(int idx) => (uint)idx < (uint)button_Objects.Length ? button_Objects[idx] : null;

    public virtual void OnEnter(GameStateType state)
    {
        SetActive(true);
        foreach (var item in button_Objects) item.OnEnter(state);
    }

    public virtual void OnUpdate(GameStateType state)
    {
        foreach (var item in button_Objects) item.OnUpdate(state);
    }

    /// <summary>Only the controls leave the state; the panel itself stays visible.</summary>
    public virtual void OnExit(GameStateType state)
    {
        foreach (var item in button_Objects) item.OnExit(state);
    }
}
