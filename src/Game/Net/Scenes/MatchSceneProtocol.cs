using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.service;

namespace Ballclub;

/// <summary>
/// What the routers of all modes with matches share: the way to the match server that the game server has named, and the
/// messages that come from there while the mode's own scene is current.
/// </summary>
public abstract class MatchSceneProtocol<TScene> : SceneProtocol<TScene> where TScene : class, IScene
{
    /// <summary>
    /// Seconds after which a match that doesn't come gives the screen free again. On a slow line the way to it takes several answers, one after the
    /// other; should the line die, that ends the wait sooner.
    /// </summary>
    public const float LongestStart = 40;

    /// <summary>Seconds until he tries once more to reach the match server.</summary>
    const float TryAgain = 5;

    protected readonly Dictionary<PROTOCOL_TYPE_AX, Action<PacketRead>> handlersAx = [];

    protected MatchSceneProtocol()
    {
        handlers.Add(PROTOCOL_TYPE.E_MATCH_SERVER, reader =>
        {
            if (GProtocol.OnRecv_E_MATCH_SERVER(reader).isOK) ConnectMatchSvr(isAgain: false);
        });
        handlersAx.Add(PROTOCOL_TYPE_AX.A_ACCOUNT_LOGIN, OnMatchLogin);
    }

    /// <summary>A refusal that isn't worth a word, if there is one.</summary>
    protected virtual int SilentLoginCode => -1;

    /// <param name="isAgain">He knows that it can't be reached, and waits for something else meanwhile.</param>
    void ConnectMatchSvr(bool isAgain)
    {
        var server = GProtocol.serverInfo;
        netMgr.ConnectedToServer(server.svrAddress, server.svrPort, OnConnect, SERVER_TYPE.ASERVER);
        netMgr.CallBackRecvAx(OnRecvMessageAX);

        void OnConnect(bool result, SERVER_TYPE server)
        {
            DataGlobalProtocol.OnConnectServerA(result, server);
            if (result) return;
            if (!isAgain)
            {
                Stay();
                ToastUI.Active(GoesOn ? Manage.Utility.GetString(TextId.TheMatchCantBeReachedYet) : Troubles.Unreached);
            }
            if (GoesOn && scene is Component page) page.Run(ComeLater());
        }
    }

    /// <summary>The match that he can't reach is played without him: he comes to it as soon as he can.</summary>
    protected virtual bool GoesOn => false;

    IEnumerator<Wait> ComeLater()
    {
        yield return Wait.Seconds(TryAgain);
        if (GoesOn && netMgr.SocketNetwork(SERVER_TYPE.ASERVER) == null) ConnectMatchSvr(isAgain: true);
    }

    /// <summary>No match comes of it: the player goes on where he is.</summary>
    protected virtual void Stay() => WaitingUI.Break();

    /// <summary>The match was over before the player came to it. True when its mode shows him what is now.</summary>
    protected virtual bool OnOver() => false;

    void OnMatchLogin(PacketRead reader)
    {
        var result = DataGlobalProtocol.OnRecv_A_ACCOUNT_LOGIN_MATCH(reader);
        if (result.isOK) return;
        Stay();
        if (result.returnCode == (int)ResultCode.TooLate && OnOver()) return;
        if (result.returnCode != SilentLoginCode) ToastUI.Active($"{result}");
        Log.Error($"#Network : OnRecv_{result.packetName} Error {result}");
    }

    public override void Destroy()
    {
        base.Destroy();
        netMgr.CallBackRecvAx(null);
    }

    public void OnRecvMessageAX(PROTOCOL_TYPE_AX type, PacketRead reader)
    {
        if (handlersAx.TryGetValue(type, out var handle)) handle(reader);
        else GlobalProtocol.OnRecvMessageAx(type, reader);
    }

    /// <summary>Substitutions of a watched match: for its screen, and for whoever joins it later.</summary>
    protected static void ReadPlayerChange(PacketRead reader, MatchDetailTeamManager shown, DataManager match)
    {
        GProtocol.OnRecv_E_MATCH_PLAYER_CHANGE(reader, out var side, out var changes);
        if (changes.Count == 0) return;
        if (side == FieldType.Home) shown.SetHomeChangeData(changes);
        else shown.SetAwayChangeData(changes);
        (side == FieldType.Home ? match.gameLoader.homeTeamInfo : match.gameLoader.awayTeamInfo).changeDataList.AddRange(changes);
    }

    /// <summary>Ends a connection that a match has left behind.</summary>
    protected static void CloseMatchSvr() => MatchServerLink.Leave();

    public static Result OnSend_N_USER_STATUS(MatchPlayerStatus userState) => GProtocol.OnSend_N_USER_STATUS(userState);
}
