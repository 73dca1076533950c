using Ballclub.Match;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.Model;

namespace Ballclub;

/// <summary>
/// Loads a match: the ballpark, and at the same time everything else in steps. Then it sets the match up, which starts or
/// continues. If the ballpark can't be loaded, the player goes back to where he came from.
/// </summary>
public sealed class GameLoadScene(GamePlayScene scene)
{
    const int TestStadium = 220001, TestStage = 1001;
    const float Delay = 0.1f, Ready = 0.9f;

    bool isFailed;

    public GamePlayScene scene { get; } = scene;
    public static Action<float>? updateProgress;
    public static Action? onLoadComplete;
    public DataManager? dataMgr => TheMatch.dataMgr;
    public RescLoader? loader => TheMatch.rescLoader;

    public void Enter()
    {
        GameLoadingPageUI.Open();
        Log.Info(">>> game load scene enter.................................................");
        var match = GameData.matchDataMgr;
        if (match == null) BuildTestMatchData(out match);
        OnApplyMatch(match);
        if (loader != null) Doing();
    }

    public void OnApplyMatch(DataManager dataMgr)
    {
        var steps = new RescAsyncLoader(scene);
        steps.AddResc(new GameResc(RescType.Stadium, LoadStadium));
        if (!TheMatch.Initialize(dataMgr, steps)) return;
        steps.AddResc(new GameResc(RescType.Match, LoadMatch01));
        steps.AddResc(new GameResc(RescType.Match, LoadMatch02));
        TheMatch.Loading();
    }

    /// <summary>Called in every frame until the match begins.</summary>
    public void Execute()
    {
        if (loader == null) return;
        if (isFailed)
        {
            Leave();
            return;
        }
        Doing();
        // This has to be called from the first frame on, since it prepares the picture of the ballpark while the steps run.
        bool canBeDrawn = scene.World.CanBeDrawn();
        if (!loader.isDone || !canBeDrawn) return;
        scene.OnLoadFinish();
        scene.Run(Uncover());
    }

    /// <summary>
    /// The match only chooses its camera in its first tick. Without the loading page, another view of the ballpark would
    /// flash up before.
    /// </summary>
    static IEnumerator<Wait> Uncover()
    {
        for (long loaded = Time.Ticks; Time.Ticks == loaded && Time.Scale > 0;) yield return Wait.Frame;
        GameLoadingPageUI.Close();
    }

    public void Doing()
    {
        float progress = loader!.loadRatio;
        GameLoadingPageUI.Doing(progress);
        updateProgress?.Invoke(progress);
    }

    public void Exit()
    {
        Log.Info("<<< game load scene exit..................................................");
        onLoadComplete?.Invoke();
    }

    /// <summary>Called if the scene is left before the match has begun, for example because the connection was lost.</summary>
    public void Break()
    {
        loader?.Break();
        Exit();
    }

    void Leave()
    {
        isFailed = false;
        loader?.Break();
        GameLoadingPageUI.Close();
        GamePlayScene.Leave(dataMgr?.gameMode ?? GameMode.Editor);
    }

    // --- Steps

    public bool LoadStadium()
    {
        scene.Run(LoadStadiumScene());
        return true;
    }

    IEnumerator<Wait> LoadStadiumScene()
    {
        yield return Wait.Seconds(Delay);
        var load = scene.World.Load(dataMgr?.GetStadiumRes() ?? "", additive: true);
        // The ballpark's scene may only start when the progress bar has reached its end.
        load.MayEnter = false;
        float shown = 0, elapsed = 0;
        while (!load.IsDone)
        {
            elapsed += Time.RealDelta;
            float wanted = load.Progress < Ready ? load.Progress : 1;
            shown = float.Lerp(shown, wanted, Math.Min(elapsed, 1));
            if (shown == wanted) (elapsed, load.MayEnter) = (0, wanted == 1);
            if (loader != null) loader.loadStadium = shown;
            yield return Wait.Frame;
        }
        if (load.Scene is not { Objects.Count: > 0 } park)
        {
            Log.Error($"[LOADER] stadium({dataMgr?.setInfo.stadiumTID}) '{load.Name}' can't be loaded");
            isFailed = true;
            yield break;
        }
        // The match has its own cameras.
        foreach (var root in park.Objects)
            if (root.Name.Contains("CAMERA")) root.Active = false;
        scene.World.ActiveScene = park;
        if (loader != null) loader.loadStadium = 1;
    }

    public bool LoadMatch01()
    {
        SetPostProcessVolume();
        return true;
    }

    public bool LoadMatch02()
    {
        TheMatch.LoadMatch01(type => scene.sceneUI?.CreateModuleUI(type));
        LoadPicturesAhead();
        SetModelsGraphics();
        return true;
    }

    /// <summary>
    /// Loads the pictures of hidden screens in advance, so that a screen that appears in the middle of a play doesn't
    /// have to wait for them.
    /// </summary>
    void LoadPicturesAhead()
    {
        Texture.Ahead.Clear();
        IEnumerable<Texture?> pictures = scene.World.FindAll<Image>(hiddenToo: true).Select(static image => image.Sprite?.Texture);
        // The screens only get these when they appear.
        foreach (var team in (Team?[])[TheMatch.awayTeam, TheMatch.homeTeam])
            if (team != null) pictures = pictures.Concat(ClubArt.AllOf(team.teamInfo));
        foreach (var picture in pictures.OfType<Texture>().Distinct()) Texture.Ahead.Enqueue(picture);
    }

    // --- Graphics

    /// <summary>Switches post-processing effects on or off, according to the player's settings.</summary>
    public void SetPostProcessVolume()
    {
        Switch<Bloom>(GameSetting.isBLOOM);
        Switch<ColorGrading>(GameSetting.isLUT);
        Switch<DepthOfField>(GameSetting.isDOF);

        void Switch<T>(bool isWanted) where T : Component
        {
            foreach (var effect in scene.World.FindAll<T>(hiddenToo: true)) effect.Enabled = isWanted;
        }
    }

    public void SetModelsGraphics()
    {
        if (TheMatch.gameMgr is not { } match) return;
        int level = GameSetting.quality is Registry.GraphicQualityType.Middle or Registry.GraphicQualityType.Low ? (int)GameSetting.quality : 0;
        Graphics.SetQuality(level);
        Graphics.SetWeather(match.gameInfo.weatherTID);
        Graphics.Search();
        Graphics.Change(GameManager.GetEnvStepValue(match.gameInfo.inning, match.gameInfo.inningType), 0, true);
        match.RefreshOtherShadow(level == 0);
    }

    // --- A test match, if the scene is opened on its own

    public void BuildTestMatchData(out DataManager dataMgr)
    {
        Log.Warning("### test setting @@@");
        dataMgr = new DataManager();
        dataMgr.Initialize();
        dataMgr.SetModuleType(GameSubMode.Single, PlayType.View);
        dataMgr.setInfo.stadiumTID = TestStadium;
        if (CampaignStageSettingTBL.GetData(TestStage) is not { } stage || GetMatchTeamInfo(stage.awayData) is not { } away || GetMatchTeamInfo(stage.homeData) is not { } home) return;
        dataMgr.teamMgr.AddTeam(away);
        dataMgr.teamMgr.AddTeam(home);
    }

    public TeamInfo? GetMatchTeamInfo(Campaign.TeamSettingData? setting) =>
        setting == null ? null
        : setting.isAi ? TeamFactory.Make_Team_ByAiTeamID(setting.aiTeamID, setting.fieldType, setting.isControl)
        : TeamFactory.Make_Team_ByRosterNo(0, setting.fieldType, setting.isControl);
}
