using System.Net;
using System.Net.Sockets;
using Ballclub.Platform.Base;

namespace Ballclub;

// Operations on the connections that the game itself doesn't need.
public sealed partial class NetworkManager
{
    public void UpdateServerInfo(SERVER_TYPE server, string host, ushort port) => UpdateAddress(server, host, port);
    public void UpdateServerInfo(SERVER_TYPE server, uint address, ushort port) => UpdateAddress(server, BinaryToIP(address), port);

    /// <summary>Converts an IPv4 address from a number to text. The lowest byte is the first number of the text.</summary>
    public static string BinaryToIP(uint address) => $"{new IPAddress(address)}";

    /// <summary>Returns the first address of a host, or an empty text. Blocks until the name server has answered.</summary>
    public static string DomainToIP(string domain)
    {
        try { return $"{Dns.GetHostAddresses(domain).FirstOrDefault()}"; }
        catch (Exception e) when (e is SocketException or ArgumentException)
        {
            Log.Error($"#Network Unable to resolve host: {e.Message}");
            return "";
        }
    }

    /// <summary>Returns true if the server hasn't answered since the game's last pause.</summary>
    public bool GetResumeConnectionState(SERVER_TYPE server) => Of(server).CheckTime != null;
    /// <summary>When the server was asked whether it is still there; 0 if it has answered.</summary>
    public double GetResumeConnectionStateTime(SERVER_TYPE server) => Of(server).CheckTime ?? 0;

    public Socket? NetClient(SERVER_TYPE server) => SocketNetwork(server)?.NetSocket;
    public NetworkStream? NetStream(SERVER_TYPE server) => SocketNetwork(server)?.NetStream;

    /// <summary>The number of game messages that are waiting to be sent.</summary>
    public int SendQCount => NetworkSendQ.Count;
    public void ResetSendQ() => NetworkSendQ.Clear();

    public void SendMessage(Action callback, float delay) => g_Network?.SendMessage(callback, delay);
}

public sealed partial class NetworkSocket
{
    /// <summary>
    /// The plain socket. Whatever is written to it without <see cref="Write"/> must be whole messages, or the server
    /// can't read on.
    /// </summary>
    public Socket NetSocket => closed ? throw new InvalidOperationException("#Network : Disconnected Socket") : mClient;
    public NetworkStream NetStream => Connected ? new NetworkStream(mClient) : throw new InvalidOperationException("#Network : Disconnected net stream");
}

public sealed partial class g_NetManager
{
    /// <summary>Calls back after this many seconds of game time. A second call replaces the first if that is still waiting.</summary>
    public void SendMessage(Action callback, float delay)
    {
        this.CancelAfter(nameof(SendMessage));
        this.After(delay, nameof(SendMessage), callback);
    }
}
