using Ballclub.Platform.Settings;

namespace Ballclub;

/// <summary>
/// Runs when the game is started a second time while the first one still uses the club's data. A message in a window says
/// so, since a player who clicked an icon sees no console.
/// </summary>
public static class SecondStart
{
    public static void Tell()
    {
        // This start uses a temporary folder, since only the first one may write the settings.
        var language = GameSetting.language;
        PassingFolder.Use();
        GameSetting.language = language;
        AppMaster.Initialize();
        MainUI.SettingUI();
        MainUI.ActiveUI<LoginSceneUI>(eUIRootType.Camera, UI.LoginScene, new UIResc("Login", "LoginSceneUI"))?.UpdateText("");
        MessageBoxUI.Open(MsgType.Ok, static _ => AppMaster.ForceQuit(), TextId.YourClubIsOpenInAnother, TextId.BoxNotice);
    }
}
