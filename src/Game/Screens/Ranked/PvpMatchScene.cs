using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The scene of ranked matches, with pages for the ranking, the opponents, and the match that the server simulates.</summary>
[Authored("ranked matches")]
public sealed class PvpMatchScene : PagedScene<PvpMatchSceneProtocol, PvpMatchSceneManager, PvpMatchSceneUI>, IFrame
{
    public static PvpMatchManager pvpMatchMgr => PvpMatchManager.Inst;

    public void Frame() => sceneMgr?.Update();

    protected override (UI Type, UIResc Template) Screen => (UI.PvpMatchScene, new UIResc("PvpMatch", "PvpMatchSceneUI"));

    protected override void Begin() => sceneMgr?.Change(PvpMatchSubScene.Type.Lobby, force: true);
}

/// <summary>Manages the pages of the ranked matches.</summary>
public sealed partial class PvpMatchSceneManager() : PagedSceneManager<PvpMatchScene, PvpMatchSubScene.Type>("[Versus] scene object is not!")
{
    protected override void AddPages(PvpMatchScene scene)
    {
        Add(PvpMatchSubScene.Type.Lobby, new PvpMatchLobbyScene(scene));
        Add(PvpMatchSubScene.Type.Matching, new PvpMatchingScene(scene));
        Add(PvpMatchSubScene.Type.Play, new PvpMatchPlayScene(scene));
    }

    public void Adjust() => (currentObject as PvpMatchSubScene)?.Adjust();

    /// <summary>
    /// Goes back from the opponents to the ranking, and from the ranking or a match to the lobby. The server finishes a
    /// match that the player leaves.
    /// </summary>
    public override bool OnBack()
    {
        if (currentScene is not (PvpMatchSubScene.Type.Lobby or PvpMatchSubScene.Type.Play)) return Return();
        if (currentScene == PvpMatchSubScene.Type.Play)
        {
            MatchServerLink.Leave();
            PvpMatchScene.pvpMatchMgr.isLeft = true;
        }
        AppScene.Load(SceneType.LobbyScene);
        return true;
    }
}

/// <summary>A page of the ranked matches.</summary>
public abstract class PvpMatchSubScene(PvpMatchScene scene, PvpMatchSubScene.Type sceneType, bool isRootScene, bool isBackScene) : TSceneManager<PvpMatchSubScene.Type>.IScene
{
    /// <summary>The pages. <c>MatchEndUI</c> isn't a page, but a screen that can cover any of them.</summary>
    public enum Type { Lobby, Matching, Play, MatchEndUI, Max }

    protected PvpMatchScene scene { get; } = scene;
    public Type sceneType { get; } = sceneType;
    public bool isRootScene { get; } = isRootScene;
    public bool isBackScene { get; } = isBackScene;

    protected PvpMatchSceneUI? sceneUI => scene.sceneUI;
    protected static PvpMatchManager pvpMatchMgr => PvpMatchManager.Inst;
    protected static Pvp.SetInfo info => pvpMatchMgr.info;

    public virtual void Enter() => Log.Info($"[PvpMatch] Enter SubScene - {sceneType}");
    public virtual void Execute() { }
    public virtual void Exit() { }
    /// <summary>Called by the screen's own back button, which does the same as the back key.</summary>
    public virtual bool Back() => AppMaster.OnBack();
    public virtual void Adjust() { }
}

/// <summary>The scene's screen; its pages lie below <c>goParent</c>.</summary>
[Authored("the screen of the ranked matches")]
public sealed class PvpMatchSceneUI : UIManager
{
    [Authored("where the pages go")] SceneObject goParent = null!;

    public override void Init()
    {
        NewBases((int)PvpMatchSubScene.Type.Max);
        base.Init();
    }

    public UIBase? ActiveUI(PvpMatchSubScene.Type type) => type switch
    {
        PvpMatchSubScene.Type.Lobby => Active<PvpMatchLobbySceneUI>((int)type, new UIResc("PvpMatch", "PvpMatchLobbySceneUI"), goParent, _find: false),
        PvpMatchSubScene.Type.Matching => Active<PvpMatchingSceneUI>((int)type, new UIResc("PvpMatch", "PvpMatchingSceneUI"), goParent, _find: false),
        PvpMatchSubScene.Type.Play => Active<PvpMatchPlaySceneUI>((int)type, new UIResc("PvpMatch", "PvpMatchPlaySceneUI"), goParent, _find: false),
        _ => null,
    };

    public void InActiveUI(PvpMatchSubScene.Type type)
    {
        if (type < PvpMatchSubScene.Type.MatchEndUI) Inactive<UIBase>((int)type);
    }

    public MatchEndUI? OpenMatchEndUI(DataManager dataMgr)
    {
        var panel = Active<MatchEndUI>((int)PvpMatchSubScene.Type.MatchEndUI, new UIResc("Common", "MatchEndUI"), _find: false);
        panel?.Apply(dataMgr);
        return panel;
    }
}
