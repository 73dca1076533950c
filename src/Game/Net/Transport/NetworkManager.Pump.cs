using System.Net.Sockets;
using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

// Sending and receiving: the queues of messages in both directions, and the step that handles them in each tick.
public sealed partial class NetworkManager
{
    /// <summary>Holds the message that is being written, or the batch that is being sent.</summary>
    readonly WireBuffer SendStream = new();
    /// <summary>Messages about the connection itself. They are sent first.</summary>
    readonly List<NetworkSend> NetworkSystemQ = [];
    readonly List<NetworkSend> NetworkSendQ = [];
    readonly List<NetworkAction> NetworkActionQ = [];

    // --- Queues

    public PacketWriter PacketEx(PROTOCOL_SYSTEM type, PACKET_ENCRYPT_TYPE eNC) => PacketEx((ushort)type, eNC);
    public PacketWriter PacketEx(PROTOCOL_TYPE type, PACKET_ENCRYPT_TYPE eNC) => PacketEx((ushort)type, eNC);
    public PacketWriter PacketEx(PROTOCOL_TYPE_AX type, PACKET_ENCRYPT_TYPE eNC) => PacketEx((ushort)type, eNC);

    PacketWriter PacketEx(ushort type, PACKET_ENCRYPT_TYPE eNC)
    {
        SendStream.Rewind();
        return new PacketWriter(this, SendStream, type, eNC);
    }

    /// <summary>Queues a copy of the body. Returns false if it is too long for a message.</summary>
    public bool AppendNetworkSendQ(ushort type, PACKET_ENCRYPT_TYPE eNC, ReadOnlySpan<byte> body, bool system, SERVER_TYPE server)
    {
        if (!MessageFrame.Fits(eNC, body.Length))
        {
            Log.Error($"#Network : message {type} with {body.Length} bytes is too long");
            return false;
        }
        if (!system) Log.Info($"#Network Send {(server == SERVER_TYPE.GSERVER ? $"{(PROTOCOL_TYPE)type}" : $"{(PROTOCOL_TYPE_AX)type}")}");
        var queue = system ? NetworkSystemQ : NetworkSendQ;
        var message = new NetworkSend(eNC, type, body.ToArray(), server);
        After(g_Network?.fSendDelay ?? 0, () => queue.Add(message));
        return true;
    }

    public void AppendNetworkQ(NETWORK_ACTION eAction, bool bResult, SERVER_TYPE server)
    {
        if (eAction == NETWORK_ACTION.eNET_ONDISCONNECT) Of(server).Socket = null;
        NetworkActionQ.Add(new NetworkAction(eAction, server, bResult));
    }

    void AppendNetworkQ(NETWORK_ACTION eAction, SERVER_TYPE server, byte[] buff, ushort type) =>
        After(g_Network?.fRecvDelay ?? 0, () => NetworkActionQ.Add(new NetworkAction(eAction, server, true, type, buff)));

    /// <summary>Runs the action at once, or later if a developer simulates a slow connection.</summary>
    void After(float delay, Action action)
    {
        if (delay > 0) g_Network!.Run(Later());
        else action();

        // This is real time, as messages are also sent and received while the game's time stands still.
        IEnumerator<Wait> Later()
        {
            yield return Wait.RealSeconds(delay);
            action();
        }
    }

    /// <summary>Removes all queued messages to and from one server. Those of the other server keep their order.</summary>
    public void ResetQ(SERVER_TYPE server)
    {
        NetworkSendQ.RemoveAll(m => m.serverType == server);
        NetworkSystemQ.RemoveAll(m => m.serverType == server);
        NetworkActionQ.RemoveAll(a => a.ServerType == server);
    }

    // --- Receivers: one for each server, the latest

    /// <summary>Does nothing before the first sign-in, when there is no network yet. The sign-in sets the handler again.</summary>
    public void CallBackRecv(NetworkCallBack.OnRecvMessage callback)
    {
        if (g_Network != null) g_Network.Callback_recv = callback;
    }

    public void CallBackRecvAx(NetworkCallBack.OnRecvMessageAx? callback)
    {
        if (g_Network != null) g_Network.Callback_recv_Ax = callback;
    }

    // --- A tick

    /// <summary>
    /// Receives, sends and keeps the connections alive. Returns at most one event per tick, so that many messages at once
    /// don't make a frame slow.
    /// </summary>
    public NetworkAction? frameUpdate(double now)
    {
        for (int i = 0; i < finished.Count; i++) handleConnect(finished[i].Socket, finished[i].Error);
        finished.Clear();
        for (var server = SERVER_TYPE.GSERVER; server < SERVER_TYPE.SERVER_MAX; server++) ReadPacket(server);
        SendPacket(NetworkSystemQ, system: true);
        SendPacket(NetworkSendQ, system: false);
        HeartBeats(now);
        CheckSilence(now);
        if (NetworkActionQ.Count == 0) return null;
        var next = NetworkActionQ[0];
        NetworkActionQ.RemoveAt(0);
        return next;
    }

    /// <summary>Puts an event back into the queue, for a later tick.</summary>
    internal void PutOff(NetworkAction action) => NetworkActionQ.Add(action);

    void Lose(SERVER_TYPE server, string? why = null)
    {
        if (why != null) Log.Step($"#Network {server} : {why}");
        Of(server).Close();
        AppendNetworkQ(NETWORK_ACTION.eNET_ONDISCONNECT, false, server);
    }

    void ReadPacket(SERVER_TYPE server)
    {
        var line = Of(server);
        if (line.Socket is not { ConnectStatus: CONNECTION_STATUS.eCS_CONNECTED or CONNECTION_STATUS.eCS_AUTH } socket) return;
        if (!socket.ConnectCheck())
        {
            Lose(server);
            return;
        }
        int available = socket.Available;
        if (available < 1) return;
        try
        {
            int before = line.RecvStream.Length, count = socket.Read(line.RecvStream.Take(available));
            line.RecvStream.Rewind(before + count);
            line.AskedTime = null;
            if (count > 0) Decode(line, server, socket);
        }
        catch (Exception e) when (e is SocketException or EndOfStreamException)
        {
            Lose(server, e.Message);
        }
    }

    void Decode(Line line, SERVER_TYPE server, NetworkSocket socket)
    {
        var buffer = line.RecvStream;
        int offset = 0, decoded = 0;
        while (offset < buffer.Length && line.Socket == socket)
        {
            var arrival = socket.PacketDecrypt(buffer.Written[offset..], out var body, out ushort type, out int size);
            if (arrival == Arrival.Incomplete)
            {
                Log.Step($"##Network : Packet yet =>{(decoded > 0 ? 0 : buffer.Length)}, {offset},{decoded}");
                break;
            }
            if (arrival == Arrival.Broken)
            {
                Lose(server);
                break;
            }
            offset += size;
            decoded++;
            if (arrival == Arrival.Rejected) continue;
            if (type == (ushort)PROTOCOL_SYSTEM.NETCONNECT_RESULT) OnHandshake(line, server, new PacketRead(server, type, body));
            else if (IsNew(line, server, type, body))
            {
                EndRequest(line, type);
                AppendNetworkQ(NETWORK_ACTION.eNET_RECV_TCP, server, body, type);
            }
        }
        buffer.Drop(offset);
    }

    /// <summary>
    /// Returns false for a message that was already received on the old connection. After a reconnect, the server repeats
    /// whatever may have been lost, and says the number of the first of these messages.
    /// </summary>
    static bool IsNew(Line line, SERVER_TYPE server, ushort type, byte[] body)
    {
        if (type == (ushort)PROTOCOL_SYSTEM.NET_USER_RECONNECT_RESULT)
        {
            var reader = new PacketRead(server, type, body);
            // 0 means that the server repeats nothing.
            if (reader.ReadByte() == 0 && reader.ReadInt32() is var first and > 0) line.Known = line.Received - first + 1;
        }
        if (type < NetworkConstants.MAX_SYSTEM_PROTOCOL) return true;
        if (line.Known > 0)
        {
            line.Known--;
            return false;
        }
        line.Received++;
        return true;
    }

    /// <summary>
    /// Marks a request as answered as soon as the answer arrives, even if the game only handles it in a later tick.
    /// Otherwise a reconnect in between would send the request again.
    /// </summary>
    void EndRequest(Line line, ushort type)
    {
        // An answer that arrives during the reconnect came before the repeated messages, so it doesn't count.
        if (type == (ushort)PROTOCOL_SYSTEM.NET_RESUME_CHECK_CONNECTION_RESULT && line.State != LineState.Returning) Retry(line);
        else if (line.Asked.FindIndex(one => one.Request.packetType + 1 == type) is var answered and >= 0) line.Asked.RemoveAt(answered);
    }

    /// <summary>
    /// Sends the queue's messages to one server in a single write: to the first server in the queue whose connection is
    /// ready. All other messages stay in the queue, in their order.
    /// </summary>
    void SendPacket(List<NetworkSend> queue, bool system)
    {
        foreach (var first in queue)
            if (Of(first.serverType) is { Socket: { ConnectStatus: not CONNECTION_STATUS.eCS_WAIT } socket } line && (system || line.State != LineState.Returning))
            {
                SendAll(queue, first.serverType, socket);
                return;
            }
    }

    void SendAll(List<NetworkSend> queue, SERVER_TYPE server, NetworkSocket socket)
    {
        SendStream.Rewind();
        foreach (var message in queue)
        {
            if (message.serverType != server) continue;
            socket.PacketEncrypt(SendStream, message);
            if (server == SERVER_TYPE.GSERVER && $"{(PROTOCOL_TYPE)message.packetType}".StartsWith("R_")) Of(server).Asked.Add((socket, message, AppScene.scene));
        }
        queue.RemoveAll(m => m.serverType == server);
        try { socket.Write(SendStream.Written); }
        catch (SocketException e) { Lose(server, e.Message); }
    }
}
