using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Changes between the scenes of the game and remembers the way back. All code that opens a scene does it here. When a
/// scene starts, its component calls <see cref="Push"/>.
/// </summary>
public sealed partial class AppScene : Singleton<AppScene>
{
    /// <summary>What the game remembers about a scene while another one is open.</summary>
    public sealed class SceneInfo(SceneType sceneType, bool isRootScene, bool isBackScene, bool isWaitingUI) : TSceneManager<SceneType>.IScene
    {
        public SceneType sceneType { get; } = sceneType;
        /// <summary>The part of the scene that was open when the player left it.</summary>
        public int subSceneType { get; private set; }
        public bool isRootScene { get; } = isRootScene;
        public bool isBackScene { get; } = isBackScene;
        /// <summary>True if the scene first has to load data from the server.</summary>
        public bool isWaitingUI { get; } = isWaitingUI;

        public void Enter() => Log.Info($"[SCENE] {sceneType} enter!");
        public void Execute() { }
        public void Exit() => Log.Info($"[SCENE] {sceneType} exit!");
        public void SetSubSceneType(int subType) => subSceneType = subType;
    }

    TSceneManager<SceneType> sceneMgr = new(null, 8);
    SceneType loadScene;
    SceneLoad? asyncLoad;
    IScene? present;

    AppScene() => Initialize();

    /// <summary>The component of the current scene. While the next scene loads, this is still the old one.</summary>
    public static IScene? scene => Inst.present;
    public static SceneType sceneType => Inst.sceneMgr.currentScene;

    /// <summary>
    /// True from the moment when a scene is left until the next one has something to show. Some scenes first ask the server which
    /// page to open.
    /// </summary>
    public static bool isBetweenScenes => GameWorld.Current.IsLeaving || scene is { isEmpty: true };

    /// <summary>The part of the scene to open. The scene reads this when it starts.</summary>
    public int subSceneType { get; set; }
    public int stackCount => sceneMgr.stackCount;
    public Action<SceneType, int>? onChangeScene { get; set; }

    public bool Initialize()
    {
        AddScene(SceneType.LogoScene, rootScene: true, backScene: false, waitingUI: false);
        AddScene(SceneType.LoginScene, false, false, false);
        AddScene(SceneType.TeamCreateScene, false, false, true);
        AddScene(SceneType.LobbyScene, true, true, true);
        AddScene(SceneType.GamePlayScene, false, false, false);
        AddScene(SceneType.SeasonScene, false, false, false);
        AddScene(SceneType.CampaignScene, false, true, true);
        AddScene(SceneType.PvpMatchScene, false, true, true);
        AddScene(SceneType.EventScene, false, true, true);
        AddScene(SceneType.BreakScene, true, false, false);
        return true;
    }

    void AddScene(SceneType type, bool rootScene, bool backScene, bool waitingUI) =>
        sceneMgr.Add(type, new SceneInfo(type, rootScene, backScene, waitingUI));

    public void Destroy()
    {
        loadScene = SceneType.None;
        asyncLoad = null;
        sceneMgr.Destroy();
    }

    // --- For everyone

    /// <summary>
    /// Opens a scene. With <paramref name="force"/>, it starts again even if it is already open, and replaces a scene
    /// that is still loading.
    /// </summary>
    public static void Load(SceneType type, bool force = false) => Load(type, 0, force);
    public static void Load(SceneType type, int subType, bool force = false) => Inst.OnNextScene(scene as Component, type, subType, force);
    public static void Back(bool force = false) => Inst.OnPrevScene(scene as Component, force);
    /// <summary>Clears the way back: there is no previous scene any more.</summary>
    public static void ForgetWay() => Inst.sceneMgr.ForgetWay();

    /// <summary>Called by every scene's component when it starts.</summary>
    public static void Push(IScene obj)
    {
        Inst.present = obj;
        if (Inst.asyncLoad is { IsDone: true }) Inst.asyncLoad = null;
        WaitingUI.Break();
        Time.Scale = 1;
    }

    public static void Change(int subType) => Inst.ChangeSubSceneType(subType);
    public static void OnChangeScene(Action<SceneType, int>? action) => Inst.onChangeScene = action;

    // --- Changes

    public void OnNextScene(Component? component, SceneType gameScene, int subType, bool force)
    {
        if (gameScene == SceneType.GamePlayScene)
        {
            // A match needs the memory, and has its own music.
            AssetLoader.UnLoadResc();
            AppSound.StopBGMSound();
        }
        if (IsLoading(force) || !sceneMgr.Change(gameScene, force)) return;
        if (sceneMgr.previousObject is SceneInfo left) left.SetSubSceneType(subSceneType);
        Enter(component, subType, force);
    }

    public void OnPrevScene(Component? component, bool force)
    {
        if (IsLoading(force) || !sceneMgr.Return()) return;
        Enter(component, GetSubSceneType(sceneMgr.currentObject as SceneInfo), force);
    }

    /// <summary>
    /// While a scene loads, taps that would open another one are ignored. A fatal stop or a restart must not be ignored,
    /// as the game would go on without a connection. A loaded scene starts in the next frame, and taps of this frame are
    /// still handled before.
    /// </summary>
    bool IsLoading(bool force) => !force && asyncLoad is { IsDone: false } or { Scene.Objects.Count: > 0 };

    void Enter(Component? component, int subType, bool force)
    {
        loadScene = sceneMgr.currentScene;
        subSceneType = subType;
        if (loadScene != SceneType.None)
        {
            if (!force && component is { IsAlive: true, Object.Shown: true }) component.Run(LoadSceneAsync(loadScene));
            else LoadScene(loadScene);
        }
        onChangeScene?.Invoke(sceneMgr.currentScene, subSceneType);
    }

    public void ChangeSubSceneType(int subType)
    {
        Log.Info($"[SCENE] {sceneMgr.currentScene} change sub scene ({subSceneType}>{subType})");
        subSceneType = subType;
        onChangeScene?.Invoke(sceneMgr.currentScene, subType);
    }

    public void LoadScene(SceneType scene) => asyncLoad = GameWorld.Current.Load(scene.ToString());

    public IEnumerator<Wait> LoadSceneAsync(SceneType scene)
    {
        LoadScene(scene);
        while (asyncLoad is { IsDone: false }) yield return Wait.Frame;
    }

    public static int GetSubSceneType(SceneInfo? info) => info?.subSceneType ?? 0;
}
