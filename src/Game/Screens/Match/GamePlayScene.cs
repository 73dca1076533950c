using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The scene of a match: the way into it, its screens, and the way back to where it was begun.</summary>
[Authored("the scene of a match")]
public sealed class GamePlayScene : MatchScene, IScene
{
    public GamePlaySceneUI? sceneUI { get; private set; }
    public GamePlaySceneProtocol? sceneProtocol { get; private set; }
    /// <summary>Until the match has begun.</summary>
    public GameLoadScene? loadScene { get; private set; }

    protected override void OnStart()
    {
        AppScene.Push(this);
        GameSetting.ApplyQualitySetting(true);
        // Opened by itself, without the way through the login.
        if (!AppData.isValid)
        {
            AppMaster.Initialize();
            AppData.Initialize();
            MainUI.SettingUI();
        }
        loadScene = new GameLoadScene(this);
        loadScene.Enter();
        MessageBoxUI.Close(false);
        MainTopUI.Hide();
        MainUI.InactiveUI<UIBase>(UI.CRMListBoxUI);
        GameGlobal.Inst.Initialize();
        sceneProtocol = new GamePlaySceneProtocol();
        sceneProtocol.Initialize(this);
        sceneUI = MainUI.ActiveUI<GamePlaySceneUI>(eUIRootType.Overlay, UI.GamePlayScene, new UIResc("GamePlay", "GamePlaySceneUI"), 1);
        Instance.AttachDelegate("OnPlayerChange", OnPlayerChange);
        Instance.AttachDelegate("OnGameEnd", OnGameEnd);
        Instance.AttachDelegate("OnGameExit", OnGameExit);
    }

    // --- The match's own time

    public override void Frame()
    {
        loadScene?.Execute();
        if (loadScene != null) return;
        if (Platform.Flow.Time.Scale > 0) GameGlobal.timeScale = (float)Platform.Flow.Time.Scale;
        base.Frame();
    }

    public override void Late()
    {
        if (loadScene == null) base.Late();
    }

    public override void Tick()
    {
        if (loadScene == null) base.Tick();
    }

    public void OnLoadFinish()
    {
        loadScene?.Exit();
        loadScene = null;
    }

    // --- The way back

    /// <summary>The back key pauses the match; it never leaves it by itself.</summary>
    public bool OnBack()
    {
        if (loadScene == null) Instance.OnBack();
        return true;
    }

    public bool OnMove(int subScene, int subTab) => true;

    void OnPlayerChange(params object?[] args)
    {
        if (args is not [List<ChangeData> changes, ..])
        {
            Log.Error("[ PlAYER CHANGE ] NOT Parameter !!");
            return;
        }
        Log.Info($"[ PlAYER CHANGE ] List<Match.ChangeData>.Count({changes.Count})");
        Instance.OnChangePlayer(changes);
    }

    void OnGameEnd(params object?[] args)
    {
        if (args is not [GameMode mode, _, PlayModuleType module, ..])
        {
            Log.Error("[ GAME END ] NOT Parameter !!");
            return;
        }
        Log.Info($"[ GAME END ] GameMode({mode}), PlayModule({module})");
        Leave(mode is GameMode.Max or GameMode.Editor && LocalMatch.wanted == null ? GameMode.Campaign : mode);
    }

    void OnGameExit(params object?[] args)
    {
        var mode = Instance.MatchInfo.gameMode;
        Log.Info($"[ GAME EXIT ] GameMode({mode}), PlayModule({Instance.playModuleType})");
        Leave(mode);
    }

    static void Leave(GameMode mode)
    {
        AppSound.PlayRandomBGM();
        // What still waits for an answer would stop the game for good ten seconds later.
        NetworkManager.Inst.Leave(SERVER_TYPE.ASERVER);
        switch (mode)
        {
            case GameMode.Campaign: AppScene.Load(SceneType.CampaignScene, 1); break;
            case GameMode.Season: AppScene.Load(SceneType.SeasonScene, 9); break;
            case GameMode.Pvp: AppScene.Load(SceneType.PvpMatchScene, 0); break;
            case GameMode.Editor when LocalMatch.wanted != null: LocalMatch.End(); break;
        }
    }

    protected override void OnDestroyed()
    {
        loadScene?.Break();
        loadScene = null;
        sceneProtocol?.Destroy();
        if (sceneUI != null) MainUI.CleanUIs();
        sceneUI = null;
        base.OnDestroyed();
        AssetLoader.UnLoadResc();
        GameSetting.ApplyQualitySetting(false);
    }
}
