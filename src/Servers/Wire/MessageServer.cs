using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Ballclub.com.quarn.crypt;
using Ballclub.Platform.Base;

namespace Ballclub.Servers.Wire;

/// <summary>
/// Accepts clients, checks whether they are still there, and reads and writes their messages. The two servers that derive from
/// this class handle the contents of the messages.
/// </summary>
public abstract class MessageServer : IDisposable
{
    const int MostPeers = 1000;
    /// <summary>The most messages of one client in a step, so that the others get their turn.</summary>
    const int MostInStep = 64;
    /// <summary>A new client must introduce itself within this many seconds.</summary>
    const double Patience = 10;
    const double HeartBeatEvery = 10;
    /// <summary>Three missing heartbeats, plus some time for a slow connection.</summary>
    const double LongestSilence = 35;

    readonly Socket listener;
    readonly List<Peer> peers = [];

    /// <param name="address">Port 0 means any free port.</param>
    protected MessageServer(SERVER_TYPE type, IPEndPoint address)
    {
        Type = type;
        listener = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { Blocking = false };
        // This doesn't set "ReuseAddress", as another program could then listen on the same port and get half of the clients. A
        // server that was killed can use its port again at once even so.
        listener.Bind(address);
        listener.Listen();
        Address = (IPEndPoint)listener.LocalEndPoint!;
    }

    public SERVER_TYPE Type { get; }
    /// <summary>The address for clients. If a proxy is placed in front of the server, it puts its own port here.</summary>
    public IPEndPoint Address { get; }
    public int PeerCount => peers.Count;
    internal IReadOnlyList<Peer> Peers => peers;

    /// <summary>Accepts new clients and handles all messages. The answers are sent by <see cref="Reply"/>.</summary>
    internal void Listen(Moment now)
    {
        while (Accept(now)) { }
        // In the order in which the clients connected, so that the last messages of an old connection are handled before
        // the first ones of its successor.
        for (int i = 0; i < peers.Count; i++) Attend(peers[i], now);
        Speak(now);
    }

    /// <param name="isKept">True if all changes that the answers report have been stored.</param>
    internal void Reply(Moment now, bool isKept)
    {
        if (!isKept)
            foreach (var peer in peers) peer.Withhold(now);
        foreach (var peer in peers) peer.Flush();
        for (int i = peers.Count - 1; i >= 0; i--)
        {
            if (peers[i] is not { Ending: { } why, IsBusy: false } peer) continue;
            Log.Info($"[{Type}] {peer} left: {why}");
            peers.RemoveAt(i);
            peer.Dispose();
            Left(peer, now);
        }
    }

    /// <summary>Sends messages that no client has asked for.</summary>
    private protected virtual void Speak(Moment now) { }

    /// <summary>Called when a connection has ended.</summary>
    private protected virtual void Left(Peer peer, Moment now) { }

    /// <summary>Adds all sockets. When one of them has data, the wait between two steps ends.</summary>
    internal void AddWaiting(List<Socket> sockets)
    {
        sockets.Add(listener);
        foreach (var peer in peers) sockets.Add(peer.Socket);
    }

    bool Accept(Moment now)
    {
        if (!listener.Poll(0, SelectMode.SelectRead)) return false;
        Socket? socket = null;
        try
        {
            socket = listener.Accept();
            if (peers.Count < MostPeers) peers.Add(new Peer(socket, now.Seconds));
            else socket.Dispose();
            return true;
        }
        catch (SocketException e)
        {
            // Either the client is already gone, or the system has no handle left. In that case, the client stays in the queue,
            // and the others must not wait for it.
            socket?.Dispose();
            return e.SocketErrorCode is SocketError.ConnectionAborted or SocketError.ConnectionReset;
        }
    }

    void Attend(Peer peer, Moment now)
    {
        peer.Read();
        Work(peer, now);
        if (peer.GameToken == 0 && now.Seconds > peer.Came + Patience) peer.End("never introduced itself");
        else if (now.Seconds > peer.Heard + LongestSilence) peer.End("silent for too long");
        else if (now.Seconds > peer.Leaves) peer.End("told to go");
    }

    /// <summary>Handles the messages in the received bytes.</summary>
    internal void Work(Peer peer, Moment now)
    {
        // Messages that a client sent before it disconnected are still handled. It gets the answers when it comes back.
        int used = 0, left = MostInStep;
        for (; left > 0 && !peer.IsExpelled; left--)
        {
            var arrival = peer.Frame.Decode(peer.Received.Written[used..], out var body, out ushort packetType, out int size);
            if (arrival == Arrival.Incomplete) break;
            used += size;
            if (arrival != Arrival.Message)
            {
                peer.Expel(peer.Frame.Fault!);
                break;
            }
            peer.Heard = now.Seconds;
            try { Receive(peer, new PacketRead(Type, packetType, body), now); }
            catch (EndOfStreamException e) { peer.Expel(e.Message); }
            catch (Exception e)
            {
                // An error with one client must not affect the others.
                Log.Error($"[{Type}] {peer}: {e}");
                peer.Expel("can't be served");
            }
        }
        peer.Received.Drop(used);
        peer.IsBusy = left == 0;
    }

    void Receive(Peer peer, PacketRead message, Moment now)
    {
        var id = (PROTOCOL_SYSTEM)message.GetPacketType();
        if (peer.GameToken == 0)
        {
            if (id == PROTOCOL_SYSTEM.NET_CONNECT) Introduce(peer, message);
            else peer.Expel($"sent {id} before it introduced itself");
            return;
        }
        switch (id)
        {
            case PROTOCOL_SYSTEM.HEART_BEAT:
                message.ReadInt32();
                double late = peer.LastHeartBeat == 0 ? 0 : Math.Max(0, now.Seconds - peer.LastHeartBeat - HeartBeatEvery);
                peer.LastHeartBeat = now.Seconds;
                Tell(peer, PROTOCOL_SYSTEM.HEART_BEAT, w => w.Serialize((int)(late * 1000)));
                break;
            case PROTOCOL_SYSTEM.NET_RESUME_CHECK_CONNECTION:
                byte server = message.ReadByte();
                Tell(peer, PROTOCOL_SYSTEM.NET_RESUME_CHECK_CONNECTION_RESULT, w => w.Serialize(server));
                Welcome(peer, now);
                break;
            case PROTOCOL_SYSTEM.NET_USER_RECONNECT:
                Reconnect(peer, message, now);
                break;
            case < (PROTOCOL_SYSTEM)NetworkConstants.MAX_SYSTEM_PROTOCOL:
                peer.Expel($"sent {id}");
                break;
            default:
                // A client that was told to leave may have sent a request just before. That isn't an error, but the request is ignored.
                if (peer.Leaves == double.MaxValue) Serve(peer, message, now);
                break;
        }
    }

    void Introduce(Peer peer, PacketRead message)
    {
        var client = message.ReadGuid();
        message.ReadByte();
        var key = message.ReadBytes(16);
        bool known = client == NetworkConstants.ConnectUUID;
        if (known)
        {
            peer.GameToken = NewToken();
            peer.Frame.Cipher = new AESCipher(key);
        }
        Tell(peer, PROTOCOL_SYSTEM.NETCONNECT_RESULT, w =>
        {
            w.Serialize(peer.GameToken);
            w.Serialize(known);
        });
        if (known) return;
        peer.Flush();
        peer.Expel("is no client of ours");
    }

    /// <summary>Handles a client that returns after a lost connection. It must prove that it was signed in before.</summary>
    private protected abstract void Reconnect(Peer peer, PacketRead message, Moment now);

    /// <summary>Called when a client continues after a pause or a lost connection.</summary>
    private protected virtual void Welcome(Peer peer, Moment now) { }

    /// <summary>Handles all messages that aren't about the connection itself.</summary>
    private protected abstract void Serve(Peer peer, PacketRead message, Moment now);

    /// <summary>Returns a random number from a secure source, as tokens prove who somebody is.</summary>
    internal static int NewToken() => RandomNumberGenerator.GetInt32(1, int.MaxValue);

    private protected static void Tell(Peer peer, PROTOCOL_SYSTEM id, Action<BodyWriter> write)
    {
        var body = new BodyWriter(new WireBuffer(32));
        write(body);
        peer.Send(PACKET_ENCRYPT_TYPE.pET_NONE, (ushort)id, body.Written);
    }

    public virtual void Dispose()
    {
        listener.Dispose();
        foreach (var peer in peers) peer.Dispose();
        peers.Clear();
    }
}
