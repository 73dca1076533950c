using Ballclub.Match;

namespace Ballclub;

/// <summary>
/// A group of screens in a match. Its parts stand in its own template and are found by their names; those that follow the
/// match's states hear of them in the order in which they were taken.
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

    /// <param name="make">It may have a template of its own.</param>
    protected T? Take<T>(Enum slot, string name, bool make = false) where T : UIBase, new()
    {
        var part = Active<T>(Convert.ToInt32(slot), new UIResc(name), _find: !make || Object.Find(name) != null, _make: make);
        if (part is IGameStateUI follower) stateUIs?.Add(follower);
        return part;
    }

    /// <summary>It shows itself in its states.</summary>
    protected T? TakeHidden<T>(Enum slot, string name, bool make = false) where T : UIBase, new()
    {
        var part = Take<T>(slot, name, make);
        part?.SetActive(false);
        return part;
    }

    /// <summary>Shown or hidden first; the parts hear of the state after that.</summary>
    public abstract void OnEnter(GameStateType state);
    public virtual void OnUpdate(GameStateType state) => stateUIs?.OnUpdate(state);
    public virtual void OnExit(GameStateType state) => stateUIs?.OnExit(state);
}
