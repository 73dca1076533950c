using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The scene with the current events.</summary>
[Authored("the events")]
public sealed class EventScene : PagedScene<EventSceneProtocol, EventSceneManager, EventSceneUI>
{
    protected override (UI Type, UIResc Template) Screen => (UI.EventScene, new UIResc("Event", "EventSceneUI"));

    protected override void Begin() => sceneMgr?.Change(EventSubScene.Type.Lobby, force: true);

    /// <summary>Shows a new list of events.</summary>
    public void Adjust() => (sceneMgr?.currentObject as EventSubScene)?.Adjust();
}

/// <summary>Manages the pages of the events. There is only one so far.</summary>
public sealed class EventSceneManager() : PagedSceneManager<EventScene, EventSubScene.Type>("[Event] scene object is null!")
{
    protected override void AddPages(EventScene scene)
    {
        Add(EventSubScene.Type.Lobby, new EventLobbyScene(scene));
    }

    public override bool OnBack()
    {
        AppScene.Load(SceneType.LobbyScene);
        return true;
    }
}

/// <summary>A page of the events.</summary>
public abstract class EventSubScene(EventScene scene, EventSubScene.Type sceneType) : TSceneManager<EventSubScene.Type>.IScene
{
    public enum Type { Lobby, Max }

    protected EventScene scene { get; } = scene;
    public Type sceneType { get; } = sceneType;
    public bool isRootScene => true;
    public bool isBackScene => true;

    public virtual void Enter() => Log.Info($"[Event] Enter SubScene - {sceneType}");
    public virtual void Execute() { }
    public virtual void Exit() { }
    /// <summary>Called by the screen's own back button, which does the same as the back key.</summary>
    public virtual void Back() => AppMaster.OnBack();
    public virtual void Adjust() { }
}

/// <summary>The list of events, which is requested each time the player comes here.</summary>
public sealed class EventLobbyScene(EventScene scene) : EventSubScene(scene, Type.Lobby)
{
    EventLobbySceneUI? ui;

    public override void Enter()
    {
        base.Enter();
        ui = scene.sceneUI?.ActiveUI(sceneType);
        if (ui == null) return;
        ui.onClickBack = Back;
        GProtocol.OnSend_R_EVENT_INFO();
    }

    public override void Exit()
    {
        scene.sceneUI?.InActiveUI(sceneType);
        ui = null;
        base.Exit();
    }

    public override void Adjust() => ui?.Apply();
}

/// <summary>The scene's screen; its pages lie below <c>goParent</c>.</summary>
[Authored("the screen of the events")]
public sealed class EventSceneUI : UIManager
{
    [Authored("where the pages go")] SceneObject goParent = null!;

    public override void Init()
    {
        NewBases((int)EventSubScene.Type.Max);
        base.Init();
    }

    public EventLobbySceneUI? ActiveUI(EventSubScene.Type type) =>
        type == EventSubScene.Type.Lobby ? Active<EventLobbySceneUI>((int)type, new UIResc("Event", "EventLobbySceneUI"), goParent, _find: false) : null;

    public void InActiveUI(EventSubScene.Type type)
    {
        if (type == EventSubScene.Type.Lobby) Inactive<UIBase>((int)type);
    }
}
