namespace Ballclub;

/// <summary>The game server and the match server. Each has its own connection and its own message numbers.</summary>
public enum SERVER_TYPE { GSERVER, ASERVER, SERVER_MAX }

/// <summary>How a body is encrypted. Any other number counts as <see cref="pET_NONE"/>.</summary>
public enum PACKET_ENCRYPT_TYPE : byte
{
    pET_AES = 13,
    pET_NONE = 14,
    /// <summary>Each byte is combined with the message's sequence number (XOR).</summary>
    pET_XOR = 25,
}

/// <summary>Messages about the connection itself. Both servers use them in the same way.</summary>
public enum PROTOCOL_SYSTEM : ushort
{
    PROTOCOL_SYSTEM_BEGIN = 0,
    NET_CONNECT = 1,
    NETCONNECT_RESULT = 2,
    NET_USER_RECONNECT = 3,
    NET_USER_RECONNECT_RESULT = 4,
    HEART_BEAT = 5,
    NET_SERVER_CONNECT = 6,
    NET_SERVER_CONNECT_RESULT = 7,
    NET_RESUME_CHECK_CONNECTION = 8,
    NET_RESUME_CHECK_CONNECTION_RESULT = 9,
    PTEST = 10,
    PROTOCOL_SYSTEM_END = 100,
}

public static class NetworkConstants
{
    public const int HEADER_SIZE = 8;
    public const int DEFAULT_BUFFER_SIZE = 16384;
    public const int MAX_PACKET_SEQUENCE = 200;
    /// <summary>Lower numbers are messages about the connection itself. Scenes never receive them.</summary>
    public const int MAX_SYSTEM_PROTOCOL = 100;
    /// <summary>The size field has 16 bits and counts the header too.</summary>
    public const int MAX_BODY_SIZE = ushort.MaxValue - HEADER_SIZE;

    /// <summary>
    /// Shows a server that the other end is a client of this game. Client and servers read it from the environment variable
    /// BALLCLUB_CLIENT. It keeps other programs out, but doesn't prove who a player is.
    /// </summary>
    public static Guid ConnectUUID { get; set; } =
        Guid.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_CLIENT"), out var id) ? id : new("5b3f0c52-8a4e-4d0e-9c1f-6d2a7be41f90");
}
