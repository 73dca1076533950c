using Ballclub.Platform.Base;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>Keys for developers. They only work if the program was started with the option for developers.</summary>
[Authored("keys for developers")]
public sealed class AppEditor : Component, IFrame
{
    /// <summary>How many seconds a slow connection adds to each message, in each direction.</summary>
    const float SlowLine = 0.5f;

    public static string HelpMessage() => string.Join('\n',
    [
        "F1 = help", "F3 = a slow line, or the usual one", "F5 = commands", "F6 = frames a second",
        .. AppScene.sceneType == SceneType.GamePlayScene ? ["", "P = intentional walk", "` = next camera"] : Array.Empty<string>(),
    ]);

    void IFrame.Frame()
    {
        if (Keys.Began(Key.F1)) MessageBoxUI.Open(MsgType.Ok, HelpMessage());
        if (Keys.Began(Key.F3)) SwitchLine();
        if (Keys.Began(Key.F5)) CheatKeyBoxUI.Open();
        if (Keys.Began(Key.F6)) FPS.Active();
        if (AppScene.sceneType == SceneType.GamePlayScene && !MainUI.IsActiveUI(UI.CheatKeyBoxUI)) UpdateScene();
    }

    /// <summary>Shows how the game plays on a connection to distant servers.</summary>
    static void SwitchLine()
    {
        if (GameWorld.Current.Find("[Network]")?.Get<g_NetManager>() is not { } line) return;
        line.fSendDelay = line.fRecvDelay = line.fSendDelay > 0 ? 0 : SlowLine;
        ToastUI.Active(line.fSendDelay > 0 ? "The line is slow now" : "The line is as usual");
    }

    static void UpdateScene()
    {
        if (Keys.Began(Key.P)) TheMatch.gameInterface?.OnIBBThrow();
        if (Keys.Began(Key.BackQuote)) TheMatch.gameInterface?.OnViewCamChange();
    }
}
