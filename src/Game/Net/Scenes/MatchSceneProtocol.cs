using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.service;

namespace Ballclub;

/// <summary>
/// The base for scenes of game modes with matches: connects to the match server that the game server has named, and
/// handles its messages while the scene is open.
/// </summary>
public abstract class MatchSceneProtocol<TScene> : SceneProtocol<TScene> where TScene : class, IScene
{
    /// <summary>
    /// If a match hasn't opened after this many seconds, the waiting overlay disappears. The start takes several messages
    /// one after the other, which is slow on a slow connection. A lost connection ends the wait earlier.
    /// </summary>
    public const float LongestStart = 40;

    /// <summary>How many seconds the client waits before it tries to connect to the match server again.</summary>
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

    /// <summary>The result code of a refusal that isn't shown to the player, if there is one.</summary>
    protected virtual int SilentLoginCode => -1;

    /// <param name="isAgain">True for a repeated attempt. The player was already told about the first one.</param>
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

    /// <summary>True if the match is played even without a connection. The client then tries again until it can join.</summary>
    protected virtual bool GoesOn => false;

    IEnumerator<Wait> ComeLater()
    {
        yield return Wait.Seconds(TryAgain);
        if (GoesOn && netMgr.SocketNetwork(SERVER_TYPE.ASERVER) == null) ConnectMatchSvr(isAgain: true);
    }

    /// <summary>The match doesn't start, so the player stays in the current scene.</summary>
    protected virtual void Stay() => WaitingUI.Break();

    /// <summary>
    /// The match ended before the client could join it. Returns true if the scene shows the player the current state
    /// instead of an error.
    /// </summary>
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

    /// <summary>
    /// Reads substitutions in a match that the player watches, both for the screen and for the match data in case he
    /// joins later.
    /// </summary>
    protected static void ReadPlayerChange(PacketRead reader, MatchDetailTeamManager shown, DataManager match)
    {
        GProtocol.OnRecv_E_MATCH_PLAYER_CHANGE(reader, out var side, out var changes);
        if (changes.Count == 0) return;
        if (side == FieldType.Home) shown.SetHomeChangeData(changes);
        else shown.SetAwayChangeData(changes);
        (side == FieldType.Home ? match.gameLoader.homeTeamInfo : match.gameLoader.awayTeamInfo).changeDataList.AddRange(changes);
    }

    /// <summary>Closes the connection to the match server if a match has left it open.</summary>
    protected static void CloseMatchSvr() => MatchServerLink.Leave();

    public static Result OnSend_N_USER_STATUS(MatchPlayerStatus userState) => GProtocol.OnSend_N_USER_STATUS(userState);
}
