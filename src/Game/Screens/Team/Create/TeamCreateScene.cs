/*
 * Sets up the choice of a club and owns what its pages share: the protocol, the page manager, the
 * screen and the SetInfo with the player's choice. OnStart registers the scene and calls
 * Initialize, which builds these parts in order and then opens the requested page. The pages reach
 * the parts through the scene, and TeamCreateSceneUI activates the screen that belongs to each
 * page. OnDestroyed takes everything down again.
 */
using Ballclub.Platform.Base;
using Ballclub.TeamCreate;

namespace Ballclub;

/// <summary>
/// The scene in which a new account chooses its club. It has a page with the clubs, and one with the players of the
/// chosen club.
/// </summary>
[Authored("the choice of a club")]
public sealed class TeamCreateScene : Component, IScene
{
    public TeamCreateSceneProtocol? sceneProtocol { get; private set; }
    public TeamCreateSceneManager? sceneMgr { get; private set; }
    public TeamCreateSceneUI? sceneUI { get; private set; }
    public SetInfo setInfo { get; private set; } = new();

    protected override void OnStart()
    {
        AppScene.Push(this);
        Initialize();
    }

    public void Initialize()
    {
        setInfo = new SetInfo();
        var protocol = new TeamCreateSceneProtocol();
        // A part is stored after its own Initialize has succeeded. If that fails, the property
        // keeps its old value and the later steps don't run.
        if (!protocol.Initialize(this)) return;
        sceneProtocol = protocol;
        var manager = new TeamCreateSceneManager();
        if (!manager.Initialize(this)) return;
        sceneMgr = manager;
        sceneUI = MainUI.ActiveUI<TeamCreateSceneUI>(eUIRootType.Camera, UI.TeamCreateScene, new UIResc("TeamCreate", "TeamCreateSceneUI"), 9000);
        // Comes last, as a page gets its screen from sceneUI when it is entered.
        AdjustScene();
    }

    protected override void OnDestroyed()
    {
        sceneProtocol?.Destroy();
        sceneProtocol = null;
        sceneMgr?.Destroy();
        sceneMgr = null;
        if (sceneUI != null) MainUI.CleanUIs();
        sceneUI = null;
    }

    /// <summary>Opens the requested page.</summary>
    public void AdjustScene()
    {
        // Accepts List and LineUp; with any other value, such as Max, no page is opened.
        if ((TeamCreateSubScene.Type)AppScene.Inst.subSceneType is var page and (TeamCreateSubScene.Type.List or TeamCreateSubScene.Type.LineUp))
            sceneMgr?.Change(page, force: true);
    }

    public bool OnBack() => sceneMgr?.OnBack() ?? false;
    /// <summary>
    /// Returns false if there is no manager or Change gives null; subTab has no effect here.
    /// </summary>
    public bool OnMove(int subScene, int subTab) => sceneMgr?.Change((TeamCreateSubScene.Type)subScene, force: true) != null;
}

/// <summary>The scene's screen; its pages lie below <c>go_Root</c>.</summary>
[Authored("the screen of the choice of a club")]
public sealed class TeamCreateSceneUI : UIManager
{
    [Authored("where the pages go")] SceneObject go_Root = null!;

    public override void Init()
    {
        // Max is 2, which gives one slot for each page; ActiveUI and InActiveUI use the page's
        // type as the index.
        NewBases((int)TeamCreateSubScene.Type.Max);
        base.Init();
    }

    public UIBase? ActiveUI(TeamCreateSubScene.Type type) => type switch
    {
        TeamCreateSubScene.Type.List => Active<TeamCreateListSceneUI>((int)type, new UIResc("TeamCreate", "TeamCreateListSceneUI"), go_Root, _find: false),
        TeamCreateSubScene.Type.LineUp => Active<TeamCreateLineupSceneUI>((int)type, new UIResc("TeamCreate", "TeamCreateLineupSceneUI"), go_Root, _find: false),
        _ => null,
    };

    public void InActiveUI(TeamCreateSubScene.Type type) => Inactive<UIBase>((int)type);
}
