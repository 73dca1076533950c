using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Season;

namespace Ballclub;

/// <summary>
/// The scene of the season, which leads through its pages from the choice of a club to the end of the season. The server
/// knows how far the season has come, and its answers open the pages.
/// </summary>
[Authored("the season")]
public sealed class SeasonScene : PagedScene<SeasonSceneProtocol, SeasonSceneManager, SeasonSceneUI>
{
    protected override (UI Type, UIResc Template) Screen => (UI.SeasonScene, new UIResc("Season", "SeasonSceneUI"));

    protected override void Begin() => GProtocol.OnSend_R_SEASON_LOAD();

    /// <summary>
    /// Opens the page for the season's current state, as soon as the player has seen the result of the last game. Some
    /// pages need data from the server first; its answer then opens them.
    /// </summary>
    public void AdjustScene(Status status)
    {
        this.Stop(nameof(Turn));
        this.Run(Turn(status), nameof(Turn));
    }

    IEnumerator<Wait> Turn(Status status)
    {
        while (MatchEndUI.isOver) yield return Wait.Frame;
        switch (status)
        {
            case Status.TeamSelect: Change(SeasonSubScene.Type.Team); break;
            case Status.LevelSelect: Change(SeasonSubScene.Type.Level); break;
            case Status.Lobby: Change(SeasonSubScene.Type.Lobby); break;
            case Status.Playing: Change(SeasonSubScene.Type.Play); break;
            case Status.InGamePlaying: AppScene.Load(SceneType.GamePlayScene, force: true); break;
            case Status.Award: Change(SeasonSubScene.Type.Award); break;
            case Status.Clear: Change(SeasonSubScene.Type.Clear); break;
            case Status.PostSeason: GProtocol.OnSend_R_POSTSEASON_LOAD(); break;
            case Status.PostSeasonResult: Change(SeasonSubScene.Type.PostResult); break;
            case Status.PennantRaceEnd: GProtocol.OnSend_R_SEASON_PANNENTRACE_END(); break;
            case Status.SeasonEnd: Change(SeasonSubScene.Type.SeasonEnd); break;
        }
    }

    void Change(SeasonSubScene.Type page) => sceneMgr?.Change(page, force: true);
}

/// <summary>Manages the pages of the season.</summary>
public sealed class SeasonSceneManager() : PagedSceneManager<SeasonScene, SeasonSubScene.Type>("[Season] scene object is not!")
{
    protected override void AddPages(SeasonScene scene)
    {
        ReadOnlySpan<SeasonSubScene> pages =
        [
            new SeasonTeamScene(scene), new SeasonLevelScene(scene), new SeasonLobbyScene(scene), new SeasonPlayScene(scene),
            new SeasonAwardScene(scene), new SeasonClearScene(scene), new SeasonPostResultScene(scene), new SeasonEndScene(scene),
        ];
        foreach (var page in pages) Add(page.sceneType, page);
    }

    /// <summary>Goes back from the difficulties to the clubs, and from all other pages to the lobby.</summary>
    public override bool OnBack()
    {
        if (currentScene is SeasonSubScene.Type.Level or < SeasonSubScene.Type.Team or > SeasonSubScene.Type.SeasonEnd) return Return();
        if (currentScene == SeasonSubScene.Type.Play) MatchServerLink.Leave();
        AppScene.Load(SceneType.LobbyScene);
        return true;
    }

    /// <summary>Updates the open page after a change of the season.</summary>
    public void Adjust() => (currentObject as SeasonSubScene)?.Adjust();
}

/// <summary>A page of the season.</summary>
public abstract class SeasonSubScene(SeasonScene scene, SeasonSubScene.Type sceneType, bool isRootScene = false) : TSceneManager<SeasonSubScene.Type>.IScene
{
    public enum Type { Team, Level, Lobby, Play, Award, Clear, PostResult, SeasonEnd, MatchEndUI, Max }

    /// <summary>Registers the answers that the page handles while it is open.</summary>
    protected readonly PacketRegister packetReg = new();

    protected SeasonScene scene { get; } = scene;
    public Type sceneType { get; } = sceneType;
    public bool isRootScene { get; } = isRootScene;
    public bool isBackScene => true;
    public virtual bool isWaiting => false;

    protected SeasonSceneUI? sceneUI => scene.sceneUI;
    protected SeasonSceneManager? sceneMgr => scene.sceneMgr;
    protected static SeasonManager seasonMgr => SeasonManager.Inst;

    public virtual void Enter() => Log.Info($"[Season] Enter SubScene - {sceneType}");
    public virtual void Execute() { }

    public virtual void Exit()
    {
        packetReg.Clear();
        sceneUI?.InActiveUI(sceneType);
    }

    public virtual void Adjust() { }

    /// <summary>Called by the screen's own back button, which does the same as the back key.</summary>
    public virtual void Back() => AppMaster.OnBack();

    protected void On(PROTOCOL_TYPE answer, Action action) => packetReg.Register(answer, UI.SeasonScene, action);
    protected void On<T>(PROTOCOL_TYPE answer, Action<T?> action) => packetReg.Register(answer, UI.SeasonScene, action);
}
