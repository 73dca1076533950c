namespace Ballclub;

/// <summary>Opens the publisher's store.</summary>
public sealed partial class Login_Service(TStateManager<LoginSequence> mgr, LoginScene scene) : LoginSceneState(mgr, scene)
{
    const float Notice = 2;

    public override void Enter()
    {
        scene.UpdateText(TextId.OpeningTheStore);
        ServiceKit.getPurchase!.Init((success, error) =>
        {
            if (success)
            {
                scene.OnMove(LoginSequence.CONNECT);
                return;
            }
            string message = error?.message ?? "";
            // The message disappears by itself. The error box after it lets the player try again.
            MessageUI.Active(message, MessageUI.Type.Warning, Notice, () => scene.OnError(message));
        });
    }
}

/// <summary>Finds the game server and signs in there. The scene's message handler receives the answer.</summary>
public sealed class Login_Connect(TStateManager<LoginSequence> mgr, LoginScene scene) : LoginSceneState(mgr, scene)
{
    public override void Enter()
    {
        AppSound.PlayRandomBGM();
        scene.UpdateText(TextId.ConnectingToTheServer);
        string list = Config.commonConfig!.svrJsonName;
        Read<CFG.SvrData>($"{Config.svrName}/server/{list}.{Config.extName}", $"server/{list}", list, server =>
        {
            var net = NetworkManager.Inst;
            net.ConnectedToServer(server.address, server.port, OnConnect, SERVER_TYPE.GSERVER);
            net.CallBackRecv(sceneProtocol!.OnRecvMessage);
        });
    }

    void OnConnect(bool success, SERVER_TYPE server)
    {
        if (success) sceneProtocol?.OnSend_R_ACCOUNT_LOGIN();
        else AppBreak.Break(BreakType.Break_NetworkConnectError);
    }
}
