using Ballclub.Match;
using Ballclub.Net;

namespace Ballclub;

/// <summary>What the application does when something happens to its connections.</summary>
public sealed class AppNetwork : INetworkAction
{
    public void OnReStart()
    {
        LobbyScene.isMatchLost |= AppScene.sceneType == SceneType.GamePlayScene;
        AppScene.Load(SceneType.LoginScene, force: true);
    }

    /// <summary>The server has dropped a match that went on while the connection was gone.</summary>
    public void OnBreakGamePlay()
    {
        if (AppScene.sceneType != SceneType.GamePlayScene) return;
        AppSound.PlayRandomBGM();
        MatchServerLink.Leave();
        // Its server may hear of that late, and he finds the end among his ranked matches.
        if (TheMatch.MatchInfo.gameMode == GameMode.Pvp) PvpMatchManager.Inst.isLeft = true;
        LobbyScene.isMatchLost = true;
        AppScene.Load(SceneType.LobbyScene, force: true);
    }

    public void OnConnectFail(SERVER_TYPE server) => AppBreak.Break(BreakType.Break_NetworkConnectError);
    public void OnDisconnect(SERVER_TYPE server) => NetworkUI.Open(server, NETWORK_ERROR_TYPE.E_DISCONNECTED);

    /// <summary>Events and opponents may have come and gone, and what is told late tells the times of long ago.</summary>
    public void OnReconnected()
    {
        NetworkUI.Quit();
        if (AppScene.sceneType == SceneType.EventScene) GProtocol.OnSend_R_EVENT_INFO();
        if (AppScene.scene is PvpMatchScene { sceneMgr.currentScene: PvpMatchSubScene.Type.Matching }) GProtocol.OnSend_R_PVP_MATCH_TEAM_LIST();
    }

    public void OnPacketLock() => AppBreak.Break(BreakType.Break_NetworkDelay);
    public void OnException(string msg) => MessageBoxUI.Open(MsgType.Ok, msg, "Exception");
}
