using Ballclub.Net;

namespace Ballclub;

public enum CONNECTION_STATUS
{
    /// <summary>The TCP connection isn't open yet, or was closed.</summary>
    eCS_WAIT,
    eCS_CONNECTING,
    eCS_CONNECTED,
    /// <summary>The server has accepted this client.</summary>
    eCS_AUTH,
    eCS_DISCONNECTED,
    eCS_INVALID,
}

/// <summary>The kinds of events that the network reports to the game.</summary>
public enum NETWORK_ACTION { eNET_ONCONNECT, eNET_RECV_TCP, eNET_RECV_UDP, eNET_ONDISCONNECT, eNET_MAX }

/// <summary>An event for the game: a message, or the start or end of a connection.</summary>
public sealed record NetworkAction(NETWORK_ACTION eAction, SERVER_TYPE ServerType, bool bResult = true, ushort packetType = 0, byte[]? _buff = null);

/// <summary>A message to be sent. Its header is written when it is sent, since that contains its place in the stream.</summary>
/// <param name="tries">How often the message has been sent, including this time.</param>
public sealed record NetworkSend(PACKET_ENCRYPT_TYPE eENC, ushort packetType, byte[] _buff, SERVER_TYPE serverType, int tries = 1);

public static class NetworkCallBack
{
    public delegate void OnConnectResult(bool result, SERVER_TYPE server);
    public delegate void OnRecvMessage(PROTOCOL_TYPE type, PacketRead reader);
    public delegate void OnRecvMessageAx(PROTOCOL_TYPE_AX type, PacketRead reader);
}

public sealed record ConnectAddress(string IPAddress, ushort Port);

/// <summary>Proves to the game server, on a new connection, who was signed in on the old one.</summary>
public sealed record ReconnectTicket(int GameToken, int TokenKey, int LoginToken);
