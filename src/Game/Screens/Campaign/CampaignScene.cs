using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The campaign: the player chooses a chapter, then a stage, and starts its match.</summary>
[Authored("the campaign")]
public sealed class CampaignScene : PagedScene<CampaignSceneProtocol, CampaignSceneManager, CampaignSceneUI>
{
    public CampaignSetInfo setInfo { get; private set; } = new();

    protected override (UI Type, UIResc Template) Screen => (UI.CampaignScene, new UIResc("Campaign", "CampaignSceneUI"));

    protected override void Begin()
    {
        if (sceneUI == null) Log.Error("[ CampaignSceneUI ] Load failed!! ");
        AdjustScene();
    }

    /// <summary>Opens the requested page. The chapters need data from the server first; its answer opens their page.</summary>
    public void AdjustScene()
    {
        switch ((CampaignSubScene.Type)AppScene.Inst.subSceneType)
        {
            case CampaignSubScene.Type.Chapter: GProtocol.OnSend_R_CAMPAIGN(); break;
            // If the game was restarted since the match began, the chapter of the match isn't known any more.
            case CampaignSubScene.Type.Stage when setInfo.chapterBase == null: GProtocol.OnSend_R_CAMPAIGN(); break;
            case CampaignSubScene.Type.Stage:
                sceneMgr?.Change(CampaignSubScene.Type.Stage, force: true);
                // A player who left the match early has no result, and has lost the stage.
                if (CampaignSetInfo.dataMgr?.campaignResult is { stageID: 0 }) ToastUI.Active(TextId.StageFailed);
                break;
            case CampaignSubScene.Type.Result: sceneMgr?.Change(CampaignSubScene.Type.Result, force: true); break;
            default: sceneMgr?.Change(CampaignSubScene.Type.Chapter, force: true); break;
        }
    }

    /// <summary>Updates the page after a reward.</summary>
    public void Adjust()
    {
        if (sceneMgr?.currentObject is CampaignSubScene { sceneType: CampaignSubScene.Type.Chapter or CampaignSubScene.Type.Stage } page) page.Adjust();
    }
}

/// <summary>Manages the pages of the campaign.</summary>
public sealed partial class CampaignSceneManager() : PagedSceneManager<CampaignScene, CampaignSubScene.Type>("[Campaign] Scene object is Not!! ")
{
    protected override void AddPages(CampaignScene scene)
    {
        Add(CampaignSubScene.Type.Chapter, new CampaignChapterScene(scene));
        Add(CampaignSubScene.Type.Stage, new CampaignStageScene(scene));
        Add(CampaignSubScene.Type.Result, new CampaignResultScene(scene));
    }

    /// <summary>Goes back from the stages to the chapters, even after a match, and from the chapters to the lobby.</summary>
    public override bool OnBack()
    {
        if (currentScene == CampaignSubScene.Type.Chapter)
        {
            AppScene.Load(SceneType.LobbyScene);
            return true;
        }
        return stackCount < 2 ? Change(CampaignSubScene.Type.Chapter, force: true) : Return();
    }
}

/// <summary>A page of the campaign.</summary>
public abstract partial class CampaignSubScene(CampaignScene scene, CampaignSubScene.Type sceneType, bool isRootScene, bool isBackScene) : TSceneManager<CampaignSubScene.Type>.IScene
{
    public enum Type { Chapter, Stage, Result, Max }

    protected CampaignScene scene { get; } = scene;
    public Type sceneType { get; } = sceneType;
    public bool isRootScene { get; } = isRootScene;
    public bool isBackScene { get; } = isBackScene;

    protected CampaignSceneUI? sceneUI => scene.sceneUI;
    protected CampaignSetInfo setInfo => scene.setInfo;

    public virtual void Enter() => Log.Info($"[Campaign] Enter SubScene - {sceneType}");
    public virtual void Execute() { }
    public virtual void Exit() { }
    /// <summary>Called by the screen's own back button, which does the same as the back key.</summary>
    public virtual void Back() => AppMaster.OnBack();
    public virtual void Adjust() { }
}

/// <summary>The result of a stage is shown in the match, so this page has no screen.</summary>
public sealed class CampaignResultScene(CampaignScene scene) : CampaignSubScene(scene, Type.Result, isRootScene: false, isBackScene: true);

/// <summary>The scene's screen; its pages lie below <c>go_Root</c>.</summary>
[Authored("the screen of the campaign")]
public sealed class CampaignSceneUI : UIManager
{
    [Authored("where the pages go")] SceneObject go_Root = null!;

    public override void Init()
    {
        NewBases((int)CampaignSubScene.Type.Max);
        base.Init();
    }

    public UIBase? ActiveUI(CampaignSubScene.Type type) => type switch
    {
        CampaignSubScene.Type.Chapter => Active<CampaignChapterSceneUI>((int)type, new UIResc("Campaign", "CampaignChapterSceneUI"), go_Root, _find: false),
        CampaignSubScene.Type.Stage => Active<CampaignStageSceneUI>((int)type, new UIResc("Campaign", "CampaignStageSceneUI"), go_Root, _find: false),
        _ => null,
    };

    public void InActiveUI(CampaignSubScene.Type type)
    {
        if (type is CampaignSubScene.Type.Chapter or CampaignSubScene.Type.Stage) Inactive<UIBase>((int)type);
    }
}
