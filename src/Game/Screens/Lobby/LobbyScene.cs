using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The hub that every way leads back to.</summary>
[Authored("the lobby")]
public sealed class LobbyScene : Component, IScene
{
    public LobbySceneUI? sceneUI { get; private set; }

    protected override void OnStart()
    {
        AppScene.Push(this);
        sceneUI = MainUI.ActiveUI<LobbySceneUI>(eUIRootType.Camera, UI.LobbyScene, new UIResc("Lobby/LobbySceneUI"), 9000);
    }

    protected override void OnDestroyed()
    {
        if (sceneUI != null) MainUI.CleanUIs();
        sceneUI = null;
    }

    /// <summary>The server's word on how far the player has come.</summary>
    public void Adjust(LobbyInfo info) => sceneUI?.Apply(info);

    public bool OnBack()
    {
        AppMaster.ShowGameExit();
        return false;
    }

    public bool OnMove(int subScene, int subTab) => false;
}
