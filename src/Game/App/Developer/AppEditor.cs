using Ballclub.Platform.Base;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>Keys for developers. Players have them only when the program was started for it.</summary>
[Authored("keys for developers")]
public sealed class AppEditor : Component, IFrame
{
    /// <summary>What the keys do, for whoever presses the first of them.</summary>
    public static string HelpMessage() => string.Join('\n',
    [
        "F1 = help", "F5 = commands", "F6 = frames a second",
        .. AppScene.sceneType == SceneType.GamePlayScene ? ["", "P = intentional walk", "` = next camera"] : Array.Empty<string>(),
    ]);

    void IFrame.Frame()
    {
        if (Keys.Began(Key.F1)) MessageBoxUI.Open(MsgType.Ok, HelpMessage());
        if (Keys.Began(Key.F5)) CheatKeyBoxUI.Open();
        if (Keys.Began(Key.F6)) FPS.Active();
        if (AppScene.sceneType == SceneType.GamePlayScene && !MainUI.IsActiveUI(UI.CheatKeyBoxUI)) UpdateScene();
    }

    static void UpdateScene()
    {
        if (Keys.Began(Key.P)) Match.Instance.gameInterface?.OnIBBThrow();
        if (Keys.Began(Key.BackQuote)) Match.Instance.gameInterface?.OnViewCamChange();
    }
}
