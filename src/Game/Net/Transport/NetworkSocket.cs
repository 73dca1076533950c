using System.Net.Sockets;
using Ballclub.com.quarn.crypt;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A TCP connection to one server, with its own key. It is never opened again: each new attempt needs a new object.</summary>
public sealed partial class NetworkSocket
{
    const int SendPatience = 1000;

    // Works with IPv4 and IPv6 addresses.
    readonly Socket mClient = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, SendTimeout = SendPatience, ReceiveTimeout = SendPatience };
    readonly AESCipher m_Cipher = new();
    readonly MessageFrame frame;
    bool closed;

    public NetworkSocket(SERVER_TYPE server)
    {
        ConnectServer = server;
        frame = new MessageFrame(takesEmpty: false) { Cipher = m_Cipher };
    }

    public SERVER_TYPE ConnectServer { get; }
    public CONNECTION_STATUS ConnectStatus { get; private set; }
    public byte[] CipherKey => m_Cipher.GetKey();
    public int RecvCount => frame.RecvCount;

    /// <summary>When the next heartbeat is due; 0 if none is planned yet.</summary>
    public double HeartBeat { get; private set; }
    public void UpdateHeartBeat(double now)
    {
        HeartBeat = now + NetworkManager.HeartBeatTime;
        fLatencyCheckTime ??= now;
    }

    /// <summary>
    /// How many milliseconds the client's messages arrive late at the server. <see cref="recvLatency"/> is the same for
    /// the server's answers.
    /// </summary>
    public int sendLatency { get; private set; }
    public int recvLatency { get; private set; }
    /// <summary>
    /// When the last answer to a heartbeat arrived. Before the first, the time since which the client has been waiting
    /// for it.
    /// </summary>
    double? fLatencyCheckTime;

    public bool Connected => !closed && mClient.Connected;
    public int Available => mClient.Available;

    public Job<NetworkSocket> Connect(ConnectAddress address, Action<Job<NetworkSocket>> done) => Job<NetworkSocket>.Start(async _ =>
    {
        await mClient.ConnectAsync(address.IPAddress, address.Port);
        return () => this;
    }, done);

    public void OnConnect() => ConnectStatus = CONNECTION_STATUS.eCS_CONNECTED;
    public void OnAccepted() => ConnectStatus = CONNECTION_STATUS.eCS_AUTH;

    public void Disconnect()
    {
        if (closed) return;
        closed = true;
        ConnectStatus = CONNECTION_STATUS.eCS_WAIT;
        try { if (mClient.Connected) mClient.Shutdown(SocketShutdown.Both); }
        catch (SocketException) { } // The server has closed the connection first.
        mClient.Dispose();
        m_Cipher.Dispose();
    }

    /// <summary>
    /// Returns whether the connection is still open. If there is something to read but its length is 0, the server has
    /// closed it.
    /// </summary>
    public bool ConnectCheck()
    {
        if (closed) return false;
        try
        {
            Span<byte> one = stackalloc byte[1];
            return !mClient.Poll(0, SelectMode.SelectRead) || mClient.Receive(one, SocketFlags.Peek) > 0;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    public int Read(Span<byte> to) => mClient.Receive(to);

    public void Write(ReadOnlySpan<byte> bytes)
    {
        while (bytes.Length > 0) bytes = bytes[mClient.Send(bytes)..];
    }

    /// <summary>Appends the encoded message to the buffer. This also counts the message as sent.</summary>
    public void PacketEncrypt(WireBuffer to, NetworkSend message) => frame.Encode(to, message.eENC, message.packetType, message._buff);

    public Arrival PacketDecrypt(ReadOnlySpan<byte> received, out byte[] body, out ushort packetType, out int size)
    {
        var arrival = frame.Decode(received, out body, out packetType, out size);
        if (frame.Fault is { } fault) Log.Error(fault);
        return arrival;
    }

    /// <summary>Answers to heartbeats should arrive every 10 seconds. Any additional time is the delay of the connection.</summary>
    public void UpdateLatency(double now, int latency)
    {
        sendLatency = latency;
        recvLatency = fLatencyCheckTime is { } last ? (int)Math.Max(0, (now - last - NetworkManager.HeartBeatTime) * 1000) : 0;
        fLatencyCheckTime = now;
    }
}
