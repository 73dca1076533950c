using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The scene of a match. It loads the match, shows its screens, and goes back to the game mode at the end.</summary>
[Authored("a match")]
public sealed class GamePlayScene : MatchScene, IScene
{
    public GamePlaySceneUI? sceneUI { get; private set; }
    public GamePlaySceneProtocol? sceneProtocol { get; private set; }
    /// <summary>Loads the match; null when that is done.</summary>
    public GameLoadScene? loadScene { get; private set; }

    protected override void OnStart()
    {
        AppScene.Push(this);
        GameSetting.ApplyQualitySetting(true);
        // The scene was opened on its own, without a sign-in.
        if (!AppData.isValid)
        {
            AppMaster.Initialize();
            AppData.Initialize();
            MainUI.SettingUI();
        }
        GameGlobal.Inst.Initialize();
        MatchServerLink.Bind();
        loadScene = new GameLoadScene(this);
        loadScene.Enter();
        MessageBoxUI.Close(false);
        MainTopUI.Hide();
        MainUI.InactiveUI<UIBase>(UI.CRMListBoxUI);
        sceneProtocol = new GamePlaySceneProtocol();
        sceneProtocol.Initialize(this);
        sceneUI = MainUI.ActiveUI<GamePlaySceneUI>(eUIRootType.Overlay, UI.GamePlayScene, new UIResc("GamePlay", "GamePlaySceneUI"), 1);
        sceneUI?.Init();
        if (AlarmBoxUI.instance is { isInviting: true }) AlarmBoxUI.Close(false);
        TheMatch.AttachDelegate(nameof(GameInterface.OnPlayerChange), OnPlayerChange);
        TheMatch.AttachDelegate(nameof(GameInterface.OnGameEnd), OnGameEnd);
        TheMatch.AttachDelegate(nameof(GameInterface.OnGameExit), OnGameExit);
    }

    public void OnLoadFinish()
    {
        loadScene?.Exit();
        loadScene = null;
    }

    // --- Frames and ticks reach the match once it is loaded

    public override void Frame()
    {
        loadScene?.Execute();
        if (loadScene != null) return;
        if (Time.Scale > 0) GameGlobal.timeScale = Time.Scale;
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

    // --- Leaving the match

    public bool OnBack()
    {
        TheMatch.OnBack();
        return true;
    }

    public bool OnMove(int subScene, int subTab) => true;

    void OnPlayerChange(object?[] args)
    {
        if (args.FirstOrDefault() is not List<ChangeData> changes)
        {
            Log.Error("[ PlAYER CHANGE ] NOT Parameter !!");
            return;
        }
        Log.Info($"[ PlAYER CHANGE ] List<Match.ChangeData>.Count({changes.Count})");
        TheMatch.gameInterface?.OnChangePlayerComplete(changes);
    }

    void OnGameEnd(object?[] args)
    {
        if (args is not [GameMode mode, _, PlayModuleType module, ..])
        {
            Log.Error("[ GAME END ] NOT Parameter !!");
            return;
        }
        Log.Info($"[ GAME END ] GameMode({mode}), PlayModule({module})");
        Leave(mode);
    }

    static void OnGameExit(object?[] args)
    {
        var mode = TheMatch.MatchInfo.gameMode;
        Log.Info($"[ GAME EXIT ] GameMode({mode}), PlayModule({TheMatch.playModuleType})");
        if (mode == GameMode.Pvp) PvpMatchManager.Inst.isLeft = true;
        // A match that the player didn't start from a game mode has no scene to go back to.
        Leave(mode is GameMode.Campaign or GameMode.Season or GameMode.Pvp || LocalMatch.wanted != null ? mode : GameMode.None);
    }

    /// <summary>
    /// Goes back to the scene in which the match was chosen. For other matches, that is the page with the campaign's
    /// stages.
    /// </summary>
    public static void Leave(GameMode mode)
    {
        AppSound.PlayRandomBGM();
        MatchServerLink.Leave();
        switch (mode)
        {
            case GameMode.Editor when LocalMatch.wanted != null: LocalMatch.End(); break;
            case GameMode.Season: AppScene.Load(SceneType.SeasonScene, 9); break;
            case GameMode.Pvp: AppScene.Load(SceneType.PvpMatchScene, 0); break;
            case GameMode.None: break;
            default: AppScene.Load(SceneType.CampaignScene, 1); break;
        }
    }

    protected override void OnDestroyed()
    {
        loadScene?.Break();
        loadScene = null;
        // It would cover the next scene.
        GameLoadingPageUI.Close();
        sceneProtocol?.Destroy();
        sceneProtocol = null;
        if (sceneUI != null) MainUI.CleanUIs();
        sceneUI = null;
        base.OnDestroyed();
        AssetLoader.UnLoadResc();
        GameSetting.ApplyQualitySetting(false);
    }
}
