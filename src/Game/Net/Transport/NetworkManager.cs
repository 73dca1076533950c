using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// The client's two connections: how they come about, who they belong to, how they end. What travels on them is in the
/// other half of this class.
/// </summary>
public sealed partial class NetworkManager : Singleton<NetworkManager>
{
    public const int HeartBeatTime = 10;
    /// <summary>Seconds for a server to say anything after it was spoken to. A line that has died without a word looks whole for many minutes.</summary>
    const int LongestSilence = 25;
    const int MostTries = 3;
    /// <summary>Milliseconds by which an answer to a heartbeat is late enough to ask for all times anew.</summary>
    const int LateAnswer = 3000;

    readonly Line[] lines = [new(), new()];
    /// <summary>Connects that have ended since the last tick, well or badly.</summary>
    readonly List<(NetworkSocket Socket, string? Error)> finished = [];
    g_NetManager? g_Network;

    NetworkManager() { }

    Line Of(SERVER_TYPE server) => lines[(int)server];

    /// <summary>Both connections and everything that is under way begin anew; for each visit to the login scene.</summary>
    public void Initialize(INetworkAction networkAction)
    {
        foreach (var line in lines) line.Forget();
        // Requests of the last account must not leave on the next one's connection.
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

    /// <summary>While it reconnects, a server gets messages about the connection alone; all others wait.</summary>
    public bool IsReconnect(SERVER_TYPE server) => Of(server).State == LineState.Returning;
    public void Reconnect(SERVER_TYPE server, bool flag)
    {
        if (flag) Of(server).Return();
        else Of(server).GiveUp();
    }

    /// <summary>What is read now may have been said long ago: before the line broke, or before the game stood still.</summary>
    public bool IsCatchingUp(SERVER_TYPE server) => Of(server).State != LineState.Up;

    /// <summary>The game server has taken the player back, and not all of its answers are here again.</summary>
    public bool IsRepeating => Of(SERVER_TYPE.GSERVER).State == LineState.Repeating;

    /// <summary>The line to the game server has broken, and the player isn't back yet.</summary>
    internal bool IsLost => Of(SERVER_TYPE.GSERVER).State is LineState.Broken or LineState.Returning;

    /// <summary>The player hears of it now.</summary>
    internal void OnBroken() => Of(SERVER_TYPE.GSERVER).Break();

    // --- Connecting and closing

    /// <summary>Opens a connection to a server that is there from now on.</summary>
    public void ConnectedToServer(string host, ushort port, NetworkCallBack.OnConnectResult? callback, SERVER_TYPE server)
    {
        UpdateAddress(server, host, port);
        ConnectToServerEx(callback, server);
    }

    /// <summary>Opens a connection to the server's known address. The callback hears how it went, on a later tick.</summary>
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
        // Questions about the old line would reach the server before this client's introduction.
        NetworkSystemQ.RemoveAll(m => m.serverType == server);
        socket.Connect(line.Address, job => finished.Add((socket, job.Error)));
    }

    public void Disconnect(SERVER_TYPE server)
    {
        // Scenes also close what they don't need and may never have had; that is no news.
        if (Of(server).Socket != null) Log.Info($"#Network Disconnect! {server}");
        Of(server).Close();
    }

    /// <summary>The TCP connection is there, or won't be: introduces this client to the server.</summary>
    void handleConnect(NetworkSocket socket, string? error)
    {
        var server = socket.ConnectServer;
        // A late answer for a connection that was closed or replaced says nothing about the present one.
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

    /// <summary>The server's word on the introduction.</summary>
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

    /// <summary>How a connect ended, on its own tick.</summary>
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
            // Or the next touch on the notice would find a reconnect under way for ever.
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
        // What hasn't come and won't any more may be the answer to what he would be asking for again.
        if (reader.ReadByte() != 0 || Of(server).Known < 0)
        {
            OnReconnectFail(server, networkAction);
            return;
        }
        reader.ReadInt32(); // Was used as soon as it came, see IsNew.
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

    /// <summary>Sends one at once; the next follows after the usual time.</summary>
    public void ForceHeartBeat(double now, SERVER_TYPE server)
    {
        if (Of(server).Socket is not { ConnectStatus: not CONNECTION_STATUS.eCS_WAIT } socket) return;
        var p = PacketEx(PROTOCOL_SYSTEM.HEART_BEAT, PACKET_ENCRYPT_TYPE.pET_NONE);
        p.Serialize(socket.recvLatency);
        Send(p, server);
        socket.UpdateHeartBeat(now);
    }

    /// <summary>A server that keeps silent for too long isn't there any more, or the line to it isn't.</summary>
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

    /// <summary>A line that broke while the game was away looks whole until somebody asks.</summary>
    public void OnResumeConnectionState(double now)
    {
        for (var server = SERVER_TYPE.GSERVER; server < SERVER_TYPE.SERVER_MAX; server++)
        {
            // Nobody could hear an answer meanwhile.
            if (Of(server).AskedTime != null) Of(server).AskedTime = now;
            // One that has just come about begins with the introduction, which is a question, too.
            if (Of(server).Socket is not { Connected: true, ConnectStatus: not CONNECTION_STATUS.eCS_WAIT } socket) continue;
            Of(server).CheckTime = Time.RealNow;
            socket.UpdateHeartBeat(now);
            AwaitSign(server);
        }
    }

    /// <summary>For whoever has to know that the server has heard him, and what it had said until then. <see cref="IsCatchingUp"/> holds up to its sign.</summary>
    public void AwaitSign(SERVER_TYPE server)
    {
        Of(server).Doubt();
        AskForSign(server);
    }

    /// <summary>The server answers at once, after all that it has said before.</summary>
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
    /// The server has repeated its answers: what was asked for on an earlier connection, and has none now, has never reached it. A page that
    /// waits for it would stay empty.
    /// </summary>
    void Retry(Line line)
    {
        var lost = line.Asked.FindAll(one => one.By != line.Socket);
        line.Asked.RemoveAll(one => one.By != line.Socket);
        foreach (var (_, request, scene) in lost)
        {
            // Whoever has left a scene meanwhile no longer wants what only that would hear of, such as a match.
            if (scene != AppScene.scene && !DataGlobalProtocol.Inst.Hears((PROTOCOL_TYPE)(request.packetType + 1))) continue;
            // Not for ever: one that can't be served ends each connection. And the player may have asked once more himself.
            if (request.tries >= MostTries || !Packet.Lock((PROTOCOL_TYPE)request.packetType)) continue;
            WaitingUI.Active(true);
            NetworkSendQ.Add(request with { tries = request.tries + 1 });
        }
    }

    /// <summary>When a server has not answered in time, all are lost.</summary>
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
        // What was read before it has come as late, and told the times of long ago.
        if (socket.recvLatency > LateAnswer) AskForSign(server);
    }

    public int sendLatency(SERVER_TYPE server) => Of(server).Socket is { Connected: true } socket ? socket.sendLatency : 0;
    public int recvLatency(SERVER_TYPE server) => Of(server).Socket is { Connected: true } socket ? socket.recvLatency : 0;
}
