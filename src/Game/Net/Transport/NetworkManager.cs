using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// The client's connections to the game server and to the match server: how they are opened, kept alive, restored and
/// closed. The other files of this class send and receive the messages.
/// </summary>
public sealed partial class NetworkManager : Singleton<NetworkManager>
{
    public const int HeartBeatTime = 10;
    /// <summary>
    /// How many seconds a server may stay silent after a message that it has to answer. A connection can be dead for many
    /// minutes before the system notices.
    /// </summary>
    const int LongestSilence = 25;
    const int MostTries = 3;
    /// <summary>
    /// If the answer to a heartbeat is this many milliseconds late, times in recent messages are wrong and are requested
    /// again.
    /// </summary>
    const int LateAnswer = 3000;

    readonly Line[] lines = [new(), new()];
    /// <summary>Attempts to connect that have succeeded or failed since the last tick.</summary>
    readonly List<(NetworkSocket Socket, string? Error)> finished = [];
    g_NetManager? g_Network;

    NetworkManager() { }

    Line Of(SERVER_TYPE server) => lines[(int)server];

    /// <summary>Closes both connections and clears all queues. Called each time the sign-in scene opens.</summary>
    public void Initialize(INetworkAction networkAction)
    {
        foreach (var line in lines) line.Forget();
        // Otherwise requests of the last account would be sent on the next one's connection.
        NetworkSendQ.Clear();
        NetworkSystemQ.Clear();
        NetworkActionQ.Clear();

        if (g_Network is { IsAlive: true } && g_Network.World == GameWorld.Current) return;
        var network = new SceneObject("[Network]");
        GameWorld.Current.Keep(network);
        g_Network = network.Add<g_NetManager>();
        g_Network.Initialize(this, networkAction);
    }

    /// <summary>Closes both connections.</summary>
    public void Release()
    {
        foreach (var line in lines) line.Close();
    }

    // --- Where servers are, and the proof for coming back

    public void UpdateAddress(SERVER_TYPE server, string host, ushort port)
    {
        Log.Info($"#Network {(Of(server).Address == null ? "New" : "Update")} Address {server} {host} {port}");
        Of(server).Address = new ConnectAddress(host, port);
    }

    public ConnectAddress? FindAddress(SERVER_TYPE server) => Of(server).Address;

    public void UpdateTicket(SERVER_TYPE server, int userKey, int loginToken) =>
        Of(server).Ticket = new ReconnectTicket(Of(server).GameToken, userKey, loginToken);

    public ReconnectTicket? FindTicket(SERVER_TYPE server) => Of(server).Ticket;

    public NetworkSocket? SocketNetwork(SERVER_TYPE server) => Of(server).Socket;
    public bool IsConnected(SERVER_TYPE server) => Of(server).Socket is { Connected: true };

    /// <summary>True during a reconnect. The server then only gets messages about the connection, and all others wait.</summary>
    public bool IsReconnect(SERVER_TYPE server) => Of(server).State == LineState.Returning;
    public void Reconnect(SERVER_TYPE server, bool flag)
    {
        if (flag) Of(server).Return();
        else Of(server).GiveUp();
    }

    /// <summary>
    /// True if messages that are being read may be old, because they were sent before the connection was lost or before
    /// the program stood still.
    /// </summary>
    public bool IsCatchingUp(SERVER_TYPE server) => Of(server).State != LineState.Up;

    /// <summary>True if the game server has accepted the player again, but hasn't repeated all lost answers yet.</summary>
    public bool IsRepeating => Of(SERVER_TYPE.GSERVER).State == LineState.Repeating;

    /// <summary>True from the loss of the connection to the game server until the player is accepted again.</summary>
    internal bool IsLost => Of(SERVER_TYPE.GSERVER).State is LineState.Broken or LineState.Returning;

    /// <summary>Called when the player is told that the connection is lost.</summary>
    internal void OnBroken() => Of(SERVER_TYPE.GSERVER).Break();

    // --- Connecting and closing

    /// <summary>Sets the server's address and opens a connection to it.</summary>
    public void ConnectedToServer(string host, ushort port, NetworkCallBack.OnConnectResult? callback, SERVER_TYPE server)
    {
        UpdateAddress(server, host, port);
        ConnectToServerEx(callback, server);
    }

    /// <summary>Opens a connection to the server's known address. The callback gets the result on a later tick.</summary>
    public void ConnectToServerEx(NetworkCallBack.OnConnectResult? callback, SERVER_TYPE server)
    {
        var line = Of(server);
        if (line.Socket != null)
        {
            Disconnect(server);
            Log.Step($"#Network Connected {server} Force Disconnect!!!");
        }
        line.Callback = callback;
        if (line.Address == null)
        {
            Log.Error($"#Network Connect Info Not Found {server}");
            return;
        }
        Log.Info($"#Network Connect Try {server}");
        var socket = new NetworkSocket(server);
        line.Socket = socket;
        line.AskedTime = Time.Elapsed;
        line.RecvStream.Rewind();
        // The first message on a connection must introduce this client, so messages about the old connection are dropped.
        NetworkSystemQ.RemoveAll(m => m.serverType == server);
        socket.Connect(line.Address, job => finished.Add((socket, job.Error)));
    }

    public void Disconnect(SERVER_TYPE server)
    {
        // Scenes also close connections that may never have been open. That isn't worth a line in the log.
        if (Of(server).Socket != null) Log.Info($"#Network Disconnect! {server}");
        Of(server).Close();
    }

    /// <summary>Called when the TCP connection is open or has failed. If it is open, introduces this client to the server.</summary>
    void handleConnect(NetworkSocket socket, string? error)
    {
        var server = socket.ConnectServer;
        // This connection was closed or replaced in the meantime.
        if (Of(server).Socket != socket)
        {
            socket.Disconnect();
            return;
        }
        if (error != null || !socket.Connected)
        {
            Log.Step($"#Network {server} : {error ?? "closed"}");
            Of(server).Close();
            AppendNetworkQ(NETWORK_ACTION.eNET_ONCONNECT, false, server);
            return;
        }
        Log.Info($"#Network Connected {server}");
        socket.OnConnect();
        var p = PacketEx(PROTOCOL_SYSTEM.NET_CONNECT, PACKET_ENCRYPT_TYPE.pET_NONE);
        p.Serialize(NetworkConstants.ConnectUUID);
        p.Serialize((byte)0);
        p._Body.Append(socket.CipherKey);
        Send(p, server);
    }

    /// <summary>The server has accepted or refused this client's introduction.</summary>
    void OnHandshake(Line line, SERVER_TYPE server, PacketRead reader)
    {
        int token = reader.ReadInt32();
        if (!reader.ReadBoolean())
        {
            line.Close();
            AppendNetworkQ(NETWORK_ACTION.eNET_ONDISCONNECT, false, server);
            return;
        }
        line.GameToken = token;
        if (line.State != LineState.Returning) line.Received = 0;
        line.Known = 0;
        line.Socket!.OnAccepted();
        line.Accepted();
        AppendNetworkQ(NETWORK_ACTION.eNET_ONCONNECT, true, server);
    }

    /// <summary>Handles the result of an attempt to connect, on the tick on which its event comes up.</summary>
    internal void OnConnectResult(bool result, SERVER_TYPE server, INetworkAction networkAction)
    {
        Log.Warning($"##Network ConnectResult!!! {server} {result}");
        var line = Of(server);
        if (result && server == SERVER_TYPE.GSERVER && line.State == LineState.Returning)
        {
            Log.Warning("##Newwork Reconnect Protocol Start!");
            if (line.Ticket is { } ticket) SendReconnect(ticket);
            else OnReconnectFail(server, networkAction);
            return;
        }
        if (!result)
        {
            // Otherwise the client would still wait for this reconnect, and ignore further touches on the notice.
            line.GiveUp();
            if (server == SERVER_TYPE.GSERVER) networkAction.OnConnectFail(server);
        }
        line.Callback?.Invoke(result, server);
    }

    void SendReconnect(ReconnectTicket ticket)
    {
        var p = PacketEx(PROTOCOL_SYSTEM.NET_USER_RECONNECT, PACKET_ENCRYPT_TYPE.pET_AES);
        p.Serialize(ticket.GameToken);
        p.Serialize(ticket.TokenKey);
        p.Serialize(ticket.LoginToken);
        p.Serialize(Time.Date.ToOADate());
        Send(p, SERVER_TYPE.GSERVER);
    }

    void OnReconnectFail(SERVER_TYPE server, INetworkAction networkAction)
    {
        Disconnect(server);
        Of(server).Forget();
        Log.Step("##Network Reconnect Fail!");
        networkAction.OnReStart();
    }

    internal void OnReconnectResult(SERVER_TYPE server, PacketRead reader, INetworkAction networkAction)
    {
        // If answers are lost for good, the player has to sign in again. Otherwise he might repeat a request that the
        // server has already carried out.
        if (reader.ReadByte() != 0 || Of(server).Known < 0)
        {
            OnReconnectFail(server, networkAction);
            return;
        }
        reader.ReadInt32(); // IsNew has already used this number.
        int userKey = reader.ReadInt32();
        UpdateTicket(server, userKey, reader.ReadInt32());
        Log.Warning("##Network Reconnect Success!");
        Of(server).TakenBack();
        AskForSign(server);
        networkAction.OnReconnected();
        networkAction.OnBreakGamePlay();
        WaitingUI.UntilTold();
    }

    // --- Heartbeats

    void HeartBeats(double now)
    {
        for (var server = SERVER_TYPE.GSERVER; server < SERVER_TYPE.SERVER_MAX; server++)
        {
            if (Of(server) is not { State: not LineState.Returning, Socket: { ConnectStatus: not CONNECTION_STATUS.eCS_WAIT } socket }) continue;
            if (socket.HeartBeat <= 0) socket.UpdateHeartBeat(now);
            else if (now > socket.HeartBeat) ForceHeartBeat(now, server);
        }
    }

    /// <summary>Sends a heartbeat at once. The next one follows after the usual time.</summary>
    public void ForceHeartBeat(double now, SERVER_TYPE server)
    {
        if (Of(server).Socket is not { ConnectStatus: not CONNECTION_STATUS.eCS_WAIT } socket) return;
        var p = PacketEx(PROTOCOL_SYSTEM.HEART_BEAT, PACKET_ENCRYPT_TYPE.pET_NONE);
        p.Serialize(socket.recvLatency);
        Send(p, server);
        socket.UpdateHeartBeat(now);
    }

    /// <summary>Closes a connection on which a server was silent for too long.</summary>
    void CheckSilence(double now)
    {
        for (var server = SERVER_TYPE.GSERVER; server < SERVER_TYPE.SERVER_MAX; server++)
        {
            if (Of(server) is not { Socket: { } socket, AskedTime: { } asked } || now - asked <= LongestSilence) continue;
            string why = $"silent for {LongestSilence} s";
            if (socket.ConnectStatus == CONNECTION_STATUS.eCS_WAIT) handleConnect(socket, why);
            else Lose(server, why);
        }
    }

    // --- Back from a pause

    /// <summary>
    /// Checks the connections after the program stood still, for example while the machine slept. A connection that was
    /// lost in the meantime still looks open.
    /// </summary>
    public void OnResumeConnectionState(double now)
    {
        for (var server = SERVER_TYPE.GSERVER; server < SERVER_TYPE.SERVER_MAX; server++)
        {
            // The client couldn't receive an answer during that time, so the wait starts again.
            if (Of(server).AskedTime != null) Of(server).AskedTime = now;
            // A connection that is still being opened needs no check: the server has to answer the introduction anyway.
            if (Of(server).Socket is not { Connected: true, ConnectStatus: not CONNECTION_STATUS.eCS_WAIT } socket) continue;
            Of(server).CheckTime = Time.RealNow;
            socket.UpdateHeartBeat(now);
            AwaitSign(server);
        }
    }

    /// <summary>
    /// Sends a connection check to make sure that both sides have received everything sent so far.
    /// <see cref="IsCatchingUp"/> is true until the server answers.
    /// </summary>
    public void AwaitSign(SERVER_TYPE server)
    {
        Of(server).Doubt();
        AskForSign(server);
    }

    /// <summary>Sends a connection check. The server answers it at once, after everything that it has sent before.</summary>
    void AskForSign(SERVER_TYPE server)
    {
        var p = PacketEx(PROTOCOL_SYSTEM.NET_RESUME_CHECK_CONNECTION, PACKET_ENCRYPT_TYPE.pET_NONE);
        p.Serialize((byte)server);
        Send(p, server);
    }

    public void OnResumeConnectionStateSuccess(SERVER_TYPE server)
    {
        Of(server).Assured();
        Log.Warning($"##Network ResumeConnectionStatus = {server}");
    }

    /// <summary>
    /// Called after the server has repeated its answers. A request from an earlier connection that still has no answer
    /// never reached the server, so it is sent again. Otherwise a page that waits for the answer would stay empty.
    /// </summary>
    void Retry(Line line)
    {
        var lost = line.Asked.FindAll(one => one.By != line.Socket);
        line.Asked.RemoveAll(one => one.By != line.Socket);
        foreach (var (_, request, scene) in lost)
        {
            // If the player has left the scene, a request that only concerned that scene isn't repeated. It might start a
            // match, for example.
            if (scene != AppScene.scene && !DataGlobalProtocol.Inst.Hears((PROTOCOL_TYPE)(request.packetType + 1))) continue;
            // The number of tries is limited, since a faulty request could close each new connection. And if the lock is
            // taken, the player has already sent the same request again.
            if (request.tries >= MostTries || !Packet.Lock((PROTOCOL_TYPE)request.packetType)) continue;
            WaitingUI.Active(true);
            NetworkSendQ.Add(request with { tries = request.tries + 1 });
        }
    }

    /// <summary>If one server hasn't answered the connection check in time, both connections are closed.</summary>
    internal void CheckResumed(int patience)
    {
        bool isLate = false;
        foreach (var line in lines) isLate |= Time.RealNow - line.CheckTime > patience;
        if (!isLate) return;
        Log.Step("#Network : Resume Check Error!!");
        for (var server = SERVER_TYPE.GSERVER; server < SERVER_TYPE.SERVER_MAX; server++)
            if (Of(server).Socket != null) Lose(server);
    }

    void Send(PacketWriter p, SERVER_TYPE server)
    {
        Of(server).AskedTime ??= Time.Elapsed;
        if (server == SERVER_TYPE.GSERVER) p.SendPacketEx(true);
        else p.SendPacketAx(true);
    }

    internal void UpdateLatency(SERVER_TYPE server, double now, int latency)
    {
        if (Of(server).Socket is not { Connected: true } socket) return;
        socket.UpdateLatency(now, latency);
        // Messages that were read before it were late too, so the times in them are wrong.
        if (socket.recvLatency > LateAnswer) AskForSign(server);
    }

    public int sendLatency(SERVER_TYPE server) => Of(server).Socket is { Connected: true } socket ? socket.sendLatency : 0;
    public int recvLatency(SERVER_TYPE server) => Of(server).Socket is { Connected: true } socket ? socket.recvLatency : 0;
}
