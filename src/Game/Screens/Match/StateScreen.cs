using Ballclub.Match;

namespace Ballclub;

/// <summary>
/// A group of screens in a match. Its parts are in its template and are found by name. Those that follow the match's
/// states are told about them in the order in which they were added.
/// </summary>
public abstract class StateScreen : UIManager, IGameStateUI
{
    public GameStateUI? stateUIs { get; private set; }
    public static GameInterface? gameInterface => TheMatch.gameInterface;

    protected static bool isMyAttack => TheMatch.attackTeam is { isMyTeam: true };
    protected static bool isMyDefense => TheMatch.defenseTeam is { isMyTeam: true };

    protected abstract int slotCount { get; }
    protected abstract void Load();

    public override void Init()
    {
        if (isValid) return;
        stateUIs = new GameStateUI();
        NewBases(slotCount);
        base.Init();
        Load();
    }

    public override void Clear()
    {
        stateUIs?.Clear();
        stateUIs = null;
        base.Clear();
    }

    /// <param name="make">True if the part may be created from its own template.</param>
    protected T? Take<T>(Enum slot, string name, bool make = false) where T : UIBase, new()
    {
        var part = Active<T>(Convert.ToInt32(slot), new UIResc(name), _find: !make || Object.Find(name) != null, _make: make);
        if (part is IGameStateUI follower) stateUIs?.Add(follower);
        return part;
    }

    /// <summary>Adds a part that is hidden at first. It appears when its state begins.</summary>
    protected T? TakeHidden<T>(Enum slot, string name, bool make = false) where T : UIBase, new()
    {
        var part = Take<T>(slot, name, make);
        part?.SetActive(false);
        return part;
    }

    /// <summary>Shows or hides this group first, then tells the parts about the new state.</summary>
    public abstract void OnEnter(GameStateType state);
    public virtual void OnUpdate(GameStateType state) => stateUIs?.OnUpdate(state);
    public virtual void OnExit(GameStateType state) => stateUIs?.OnExit(state);
}
