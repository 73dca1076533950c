using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>Starts and ends the application, and handles the way back from any screen.</summary>
public static partial class AppMaster
{
    static Kept<g_AppManager> m_appMgr;

    /// <summary>The object of the application itself. It survives changes of the scene.</summary>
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

    /// <summary>Loads what every screen needs: the settings, facts about this build and the first texts.</summary>
    public static void Initialize()
    {
        GameSetting.Initialize();
        AppConfig.Setting();
        AppString.Initialize();
    }

    /// <summary>Goes one step back: closes the top popup, or else goes back within the scene, or else opens the previous scene.</summary>
    /// <param name="isKey">True for the back key, which closes an open bottom menu first. The back button on the page
    /// leaves the page at once, as the menu doesn't cover it.</param>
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

    /// <summary>When the back key last had an effect. Pressing it twice by accident must not leave two screens.</summary>
    double backTime;

    void IFrame.Frame()
    {
        if (Device.Kind is DeviceKind.Android or DeviceKind.IOS && Keys.Began(Key.Escape) && Time.RealNow > backTime + BackPause)
        {
            backTime = Time.RealNow;
            Log.Info("[PRESS] Escape");
            AppMaster.OnBack(isKey: true);
        }
        AppData.Update();
    }

    protected override void OnDestroyed() => MainUI.CleanUIs();
}

public static class AppResc
{
    /// <summary>The template of a card with a front and a back.</summary>
    public static PlayerDualCard? playerDualCard => AssetLoader.LoadAsset<SceneObject>("UI/PlayerCard", "PlayerDualCard")?.Get<PlayerDualCard>();
}
