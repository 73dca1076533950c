using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Handles messages in the lobby.</summary>
public sealed class LobbySceneProtocol : SceneProtocol<LobbyScene>
{
    public LobbySceneProtocol()
    {
        handlers.Add(PROTOCOL_TYPE.A_LOBBY_ENTER, OnLobbyEnter);
        On(PROTOCOL_TYPE.A_USER_LOGIN, GProtocol.OnRecv_A_USER_LOGIN, static () => { });
    }

    protected override string SceneName => "LobbyScene";

    /// <summary>Closes the connection to the match server, which a match may have left open.</summary>
    protected override void Bind()
    {
        netMgr.Disconnect(SERVER_TYPE.ASERVER);
        netMgr.CallBackRecvAx(null);
    }

    void OnLobbyEnter(PacketRead reader)
    {
        var result = GProtocol.OnRecv_A_LOBBY_ENTER(reader, out var info);
        if (info != null)
        {
            scene?.Adjust(info);
            return;
        }
        ToastUI.Active($"{result}");
        Log.Error($"#Network : A_LOBBY_ENTER Error {result}");
    }
}
