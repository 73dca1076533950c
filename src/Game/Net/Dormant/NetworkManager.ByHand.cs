using System.Net;
using System.Net.Sockets;
using Ballclub.Platform.Base;

namespace Ballclub;

// What can be asked of the connections beside their daily work.
public sealed partial class NetworkManager
{
    public void UpdateServerInfo(SERVER_TYPE server, string host, ushort port) => UpdateAddress(server, host, port);
    public void UpdateServerInfo(SERVER_TYPE server, uint address, ushort port) => UpdateAddress(server, BinaryToIP(address), port);

    /// <summary>The four numbers of an address that came as one; the first is the lowest byte.</summary>
    public static string BinaryToIP(uint address) => $"{new IPAddress(address)}";

    /// <summary>The first address of a host, or an empty text. The caller waits for the name server.</summary>
    public static string DomainToIP(string domain)
    {
        try { return $"{Dns.GetHostAddresses(domain).FirstOrDefault()}"; }
        catch (Exception e) when (e is SocketException or ArgumentException)
        {
            Log.Error($"#Network Unable to resolve host: {e.Message}");
            return "";
        }
    }

    /// <summary>Since the last pause this server hasn't shown that it is still there.</summary>
    public bool GetResumeConnectionState(SERVER_TYPE server) => Of(server).CheckTime != null;
    /// <summary>When it was asked; 0 when there is no doubt.</summary>
    public double GetResumeConnectionStateTime(SERVER_TYPE server) => Of(server).CheckTime ?? 0;

    public Socket? NetClient(SERVER_TYPE server) => SocketNetwork(server)?.NetSocket;
    public NetworkStream? NetStream(SERVER_TYPE server) => SocketNetwork(server)?.NetStream;

    /// <summary>Game messages that still wait to leave.</summary>
    public int SendQCount => NetworkSendQ.Count;
    public void ResetSendQ() => NetworkSendQ.Clear();

    public void SendMessage(Action callback, float delay) => g_Network?.SendMessage(callback, delay);
}

public sealed partial class NetworkSocket
{
    /// <summary>The bare connection. What is written past <see cref="Write"/> must be a whole message, or the server can't read on.</summary>
    public Socket NetSocket => closed ? throw new InvalidOperationException("#Network : Disconnected Socket") : mClient;
    public NetworkStream NetStream => Connected ? new NetworkStream(mClient) : throw new InvalidOperationException("#Network : Disconnected net stream");
}

public sealed partial class g_NetManager
{
    /// <summary>Calls back after so many seconds of game time. There is one such call at a time: a new one takes the place of the last.</summary>
    public void SendMessage(Action callback, float delay)
    {
        this.CancelAfter(nameof(SendMessage));
        this.After(delay, nameof(SendMessage), callback);
    }
}
