using System.Net.Sockets;
using Ballclub.com.quarn.crypt;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>One TCP connection to one server, with a key of its own. A new attempt is a new socket, never this one again.</summary>
public sealed partial class NetworkSocket
{
    const int SendPatience = 1000;

    // Takes servers with old and new addresses.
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

    /// <summary>When the next heartbeat is due; 0 before the first was planned.</summary>
    public double HeartBeat { get; private set; }
    public void UpdateHeartBeat(double now)
    {
        HeartBeat = now + NetworkManager.HeartBeatTime;
        fLatencyCheckTime ??= now;
    }

    /// <summary>How late our messages reach the server, and its answers us, in milliseconds.</summary>
    public int sendLatency { get; private set; }
    public int recvLatency { get; private set; }
    /// <summary>When the last one came; before the first, since when it is waited for.</summary>
    double? fLatencyCheckTime;

    public bool Connected => !closed && mClient.Connected;
    public int Available => mClient.Available;

    /// <summary>The connection is open at the end of the job.</summary>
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
        catch (SocketException) { } // The other end was faster.
        mClient.Dispose();
        m_Cipher.Dispose();
    }

    /// <summary>Whether the other end is still there; it has closed when there is something to read and that is nothing.</summary>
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

    /// <summary>Appends the wire form of a message, which counts as sent.</summary>
    public void PacketEncrypt(WireBuffer to, NetworkSend message) => frame.Encode(to, message.eENC, message.packetType, message._buff);

    public Arrival PacketDecrypt(ReadOnlySpan<byte> received, out byte[] body, out ushort packetType, out int size)
    {
        var arrival = frame.Decode(received, out body, out packetType, out size);
        if (frame.Fault is { } fault) Log.Error(fault);
        return arrival;
    }

    /// <summary>Answers to heartbeats come every 10 seconds; what is more was lost on the way.</summary>
    public void UpdateLatency(double now, int latency)
    {
        sendLatency = latency;
        recvLatency = fLatencyCheckTime is { } last ? (int)Math.Max(0, (now - last - NetworkManager.HeartBeatTime) * 1000) : 0;
        fLatencyCheckTime = now;
    }
}
