using Ballclub.Platform.Host;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>The front of the application: its start, the way back, the exit.</summary>
public static partial class AppMaster
{
    static Kept<g_AppManager> m_appMgr;

    /// <summary>The application's own object. It outlives every scene.</summary>
    public static g_AppManager appMgr
    {
        get
        {
            if (m_appMgr.Value is { } known) return known;
            var app = new SceneObject("[App]");
            app.World.Keep(app);
            var made = app.Add<g_AppManager>();
            m_appMgr = made;
            return made;
        }
    }

    /// <summary>What must stand before anything is shown: settings, what this build is, the first texts.</summary>
    public static void Initialize()
    {
        GameSetting.Initialize();
        AppConfig.Setting();
        AppString.Initialize();
    }

    /// <summary>One step back: a popup closes, else the scene goes back within itself, else the scene before it comes.</summary>
    /// <param name="isKey">A menu that lies over the page folds in first. The page's own back button lies beside it and leaves at once.</param>
    public static bool OnBack(bool isKey = false)
    {
        if (service.ServiceDialog.Back() || ToolTipUI.Back() || PlayerFilterUI.Back()) return true;
        if (UIManager.uiMainMgr?.Shuts() == true || isKey && MainBottomUI.Back()) AppSound.PlayUISound(UIEffectSound.Cancel);
        else if (AppScene.scene?.OnBack() == true) AppSound.PlayUISound(UIEffectSound.Back);
        else AppScene.Back();
        return true;
    }

    public static void ShowGameExit() => MessageBoxUI.Open(MsgType.OkCancel, OnForceQuit, TextId.QuitTheGame, TextId.Notice, 0, 0);

    public static void OnForceQuit(MsgID msgID)
    {
        if (msgID == MsgID.Ok) ForceQuit();
    }

    public static void ForceQuit() => GameHost.Current.End();
}

/// <summary>Drives the application itself: the back key, and the timers of its data.</summary>
public sealed class g_AppManager : Component, IFrame
{
    const double BackPause = 0.5;

    /// <summary>When the back key last counted. A trembling finger must not leave two screens at once.</summary>
    double backTime;

    void IFrame.Frame()
    {
        if (Device.Kind is DeviceKind.Android or DeviceKind.IOS && Keys.Began(Key.Escape) && Time.RealNow > backTime + BackPause)
        {
            backTime = Time.RealNow;
            AppMaster.OnBack(isKey: true);
        }
        AppData.Update();
    }

    protected override void OnDestroyed() => MainUI.CleanUIs();
}

public static class AppResc
{
    /// <summary>The pattern of a card that can be turned.</summary>
    public static PlayerDualCard? playerDualCard => AssetLoader.LoadAsset<SceneObject>("UI/PlayerCard", "PlayerDualCard")?.Get<PlayerDualCard>();
}
