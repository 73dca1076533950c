namespace Ballclub;

/// <summary>
/// A scene with several pages and the bars of the lobby. It creates and destroys its message handler, its pages and their
/// screen.
/// </summary>
public abstract class PagedScene<TProtocol, TPages, TScreen> : Component, IScene
    where TProtocol : class, IProtocol, new() where TPages : class, IPages, new() where TScreen : UIManager, new()
{
    /// <summary>Draws this screen above those of the lobby.</summary>
    const int Depth = 9000;

    public TProtocol? sceneProtocol { get; private set; }
    public TPages? sceneMgr { get; private set; }
    public TScreen? sceneUI { get; private set; }

    protected abstract (UI Type, UIResc Template) Screen { get; }

    protected override void OnStart()
    {
        AppScene.Push(this);
        Initialize();
    }

    public void Initialize()
    {
        var protocol = new TProtocol();
        if (!protocol.Initialize(this)) return;
        sceneProtocol = protocol;
        var pages = new TPages();
        if (!pages.Initialize(this)) return;
        sceneMgr = pages;
        sceneUI = MainUI.ActiveUI<TScreen>(eUIRootType.Camera, Screen.Type, Screen.Template, Depth);
        MainTopUI.Active(true);
        MainBottomUI.Active(true);
        MissionNoticeUI.Resume();
        EventActionManager.Resume();
        Begin();
    }

    /// <summary>Opens the first page, or asks the server which page to open.</summary>
    protected abstract void Begin();

    protected override void OnDestroyed()
    {
        sceneMgr?.Release();
        sceneMgr = null;
        if (sceneUI != null) MainUI.CleanUIs();
        sceneUI = null;
        sceneProtocol?.Destroy();
        sceneProtocol = null;
    }

    public bool isEmpty => sceneMgr is { isEmpty: true };
    public bool OnBack() => sceneMgr?.OnBack() ?? false;
    public bool OnMove(int subScene, int subTab) => sceneMgr?.Open(subScene) ?? false;
}
