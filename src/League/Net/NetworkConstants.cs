namespace Ballclub;

/// <summary>The two servers that a client talks to. Message numbers and connections are counted for each alone.</summary>
public enum SERVER_TYPE { GSERVER, ASERVER, SERVER_MAX }

/// <summary>How a body travels. A number that is none of these counts as <see cref="pET_NONE"/>.</summary>
public enum PACKET_ENCRYPT_TYPE : byte
{
    pET_AES = 13,
    pET_NONE = 14,
    /// <summary>Every byte is mixed with the message's sequence number.</summary>
    pET_XOR = 25,
}

/// <summary>Messages about the connection itself; both servers speak them alike.</summary>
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
    /// <summary>Numbers below are about the connection and never reach a scene.</summary>
    public const int MAX_SYSTEM_PROTOCOL = 100;
    /// <summary>The size field has 16 bits and counts the header too.</summary>
    public const int MAX_BODY_SIZE = ushort.MaxValue - HEADER_SIZE;

    /// <summary>
    /// Tells a server that its peer is this client. Both ends take it from the setting BALLCLUB_CLIENT of their
    /// environment; it keeps strangers apart and proves nothing about a player.
    /// </summary>
    public static Guid ConnectUUID { get; set; } =
        Guid.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_CLIENT"), out var id) ? id : new("5b3f0c52-8a4e-4d0e-9c1f-6d2a7be41f90");
}
