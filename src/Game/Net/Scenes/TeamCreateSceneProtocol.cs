/*
 * Takes a new account from the choice of its club to the lobby. A successful A_ACCOUNT_CREATE
 * makes OnCreate lock the load messages, and HandleLoads calls OnLobby after each of them.
 */
using Ballclub.Net;

namespace Ballclub;

/// <summary>Handles messages while a new account chooses its club, until its data is loaded.</summary>
public sealed class TeamCreateSceneProtocol : SceneProtocol<TeamCreateScene>
{
    const int NationError = 1;

    public TeamCreateSceneProtocol()
    {
        // Added directly, without On, because OnCreate must also see failed answers to recognise
        // NationError.
        handlers.Add(PROTOCOL_TYPE.A_ACCOUNT_CREATE, OnCreate);
        HandleLoads(OnLobby);
    }

    protected override string SceneName => "TeamCreate";

    public void OnSend_R_ACCOUNT_CREATE(int teamGroupTID) => GProtocol.OnSend_R_ACCOUNT_CREATE(teamGroupTID);

    static void OnCreate(PacketRead reader)
    {
        var result = GProtocol.OnRecv_A_ACCOUNT_CREATE(reader);
        if (result.server == NationError) ToastUI.Active("OnRecv_A_ACCOUNT_CREATE nation error!");
        else if (result.isOK) AwaitLoads();
    }

    static void OnLobby()
    {
        // Earlier parts of the data end here; only a completed sign-in goes on.
        if (!GServer.isLogin) return;
        var user = UserInfo.Inst;
        ServiceKit.getLog?.SendCharacterInfo(user.accountName ?? "", user.accountLevel, user.accountID);
        AppScene.Load(SceneType.LobbyScene);
        MessageUI.Active(TextId.WelcomeToYourClub, MessageUI.Type.Finish, 2);
    }
}
