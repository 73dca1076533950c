namespace Ballclub;

public interface IState
{
    void Enter();
    void Execute();
    void Exit();
}

/// <summary>A state machine over an enumeration. A state may have no object, and then does nothing.</summary>
public partial class TStateManager<EState>(IEqualityComparer<EState>? comparer = null) where EState : struct, Enum
{
    readonly Dictionary<EState, IState> m_dicState = new(comparer);

    public EState currentState { get; private set; }
    public IState? currentObject { get; private set; }
    public EState previousState { get; private set; }
    public IState? previousObject { get; private set; }

    public bool Initialize() => true;
    public void Add(EState eState, IState oState) => m_dicState.Add(eState, oState);
    public void Remove(EState eState) => m_dicState.Remove(eState);
    public IState? Find(EState eState) => m_dicState.GetValueOrDefault(eState);
    public bool IsState(EState eState) => m_dicState.Comparer.Equals(currentState, eState);

    /// <summary>Leaves the current state and enters the new one. <paramref name="forced"/> does so even if they are the same.</summary>
    public bool ChangeState(EState eState, bool forced = false)
    {
        if (!forced && IsState(eState)) return false;
        currentObject?.Exit();
        (previousState, previousObject) = (currentState, currentObject);
        (currentState, currentObject) = (eState, Find(eState));
        currentObject?.Enter();
        return true;
    }

    public void Update() => currentObject?.Execute();

    public void Destroy()
    {
        currentObject?.Exit();
        currentObject = previousObject = null;
        m_dicState.Clear();
    }
}

/// <summary>A state machine for the parts of a scene. It remembers the way back.</summary>
public class TSceneManager<EScene>(IEqualityComparer<EScene>? comparer, int stack_capacity) where EScene : struct, Enum
{
    public interface IScene : IState
    {
        /// <summary>True if entering this scene clears the way back.</summary>
        bool isRootScene { get; }
        /// <summary>True if the way back includes this scene once the player has left it.</summary>
        bool isBackScene { get; }
        /// <summary>True while the scene has asked a server for what it shows, or for the scene after it.</summary>
        bool isWaiting => false;
    }

    readonly TStateManager<EScene> sceneMgr = new(comparer);
    /// <summary>Scenes to return to; the last one is next.</summary>
    readonly List<EScene> sceneStack = new(stack_capacity);

    public EScene currentScene => sceneMgr.currentState;
    public EScene previousScene => sceneMgr.previousState;
    public IScene? currentObject => sceneMgr.currentObject as IScene;
    public IScene? previousObject => sceneMgr.previousObject as IScene;
    public int stackCount => sceneStack.Count;

    public bool Initialize() => true;
    public void Add(EScene eScene, IState oScene) => sceneMgr.Add(eScene, oScene);
    public void Remove(EScene eScene) => sceneMgr.Remove(eScene);
    public IState? Find(EScene eScene) => sceneMgr.Find(eScene);

    public bool Change(EScene eScene, bool force = false)
    {
        if (!sceneMgr.ChangeState(eScene, force) || currentObject is not { } current) return false;
        if (current.isRootScene) sceneStack.Clear();
        sceneStack.Remove(currentScene);
        if (!current.isRootScene && previousObject is { isBackScene: true }) sceneStack.Add(previousScene);
        return true;
    }

    /// <summary>Returns to the last scene on the way back; false if there is none.</summary>
    public bool Return()
    {
        if (sceneStack.Count == 0) return false;
        var scene = sceneStack[^1];
        sceneStack.RemoveAt(sceneStack.Count - 1);
        sceneMgr.ChangeState(scene, forced: true);
        return currentObject != null;
    }

    public void ForgetWay() => sceneStack.Clear();
    public void Update() => sceneMgr.Update();

    public void Destroy()
    {
        sceneStack.Clear();
        sceneMgr.Destroy();
    }
}
