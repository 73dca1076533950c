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

    /// <summary>The server has ended a match while the connection was down.</summary>
    public void OnBreakGamePlay()
    {
        if (AppScene.sceneType != SceneType.GamePlayScene) return;
        AppSound.PlayRandomBGM();
        MatchServerLink.Leave();
        // The match server may learn of this only later. The player then sees the result in the history of his ranked matches.
        if (TheMatch.MatchInfo.gameMode == GameMode.Pvp) PvpMatchManager.Inst.isLeft = true;
        LobbyScene.isMatchLost = true;
        AppScene.Load(SceneType.LobbyScene, force: true);
    }

    public void OnConnectFail(SERVER_TYPE server) => AppBreak.Break(BreakType.Break_NetworkConnectError);
    public void OnDisconnect(SERVER_TYPE server) => NetworkUI.Open(server, NETWORK_ERROR_TYPE.E_DISCONNECTED);

    /// <summary>
    /// Lists of events and opponents may be out of date after the break, and so may the times in messages that arrived
    /// late.
    /// </summary>
    public void OnReconnected()
    {
        NetworkUI.Quit();
        if (AppScene.sceneType == SceneType.EventScene) GProtocol.OnSend_R_EVENT_INFO();
        if (AppScene.scene is PvpMatchScene { sceneMgr.currentScene: PvpMatchSubScene.Type.Matching }) GProtocol.OnSend_R_PVP_MATCH_TEAM_LIST();
    }

    public void OnPacketLock() => AppBreak.Break(BreakType.Break_NetworkDelay);
    public void OnException(string msg) => MessageBoxUI.Open(MsgType.Ok, msg, "Exception");
}
