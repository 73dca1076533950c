using Ballclub.Platform.Settings;

namespace Ballclub;

/// <summary>The club is open already: whoever clicked an icon sees no console, so a window tells him.</summary>
public static class SecondStart
{
    public static void Tell()
    {
        // Settings belong to the game that runs.
        var language = GameSetting.language;
        PassingFolder.Use();
        GameSetting.language = language;
        AppMaster.Initialize();
        MainUI.SettingUI();
        MainUI.ActiveUI<LoginSceneUI>(eUIRootType.Camera, UI.LoginScene, new UIResc("Login", "LoginSceneUI"))?.UpdateText("");
        MessageBoxUI.Open(MsgType.Ok, static _ => AppMaster.ForceQuit(), TextId.YourClubIsOpenInAnother, TextId.BoxNotice);
    }
}
