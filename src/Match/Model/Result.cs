using Ballclub.Manage;

namespace Ballclub.Net;

/// <summary>The result of a request, from the server and from this client. Its text is shown to the player.</summary>
public partial struct Result(int serverCode, int clientCode)
{
    const ushort LockedCode = 0xFFFE, FailedCode = 0xFFFF;

    ushort mServerCode = (ushort)serverCode, mClientCode = (ushort)clientCode;

    /// <summary>The first byte of an answer is the result.</summary>
    public Result(PacketRead reader, int clientCode) : this(reader, reader.ReadByte(), clientCode) { }

    public Result(PacketRead reader, int serverCode, int clientCode) : this(serverCode, clientCode) =>
        (serverType, packetNo) = (reader.GetServerType(), reader.GetPacketType());

    public static Result OK => new(0, 0);
    /// <summary>The request couldn't be sent.</summary>
    public static Result Failed => new(0, FailedCode);
    /// <summary>The same request is still waiting for its answer, so nothing was sent.</summary>
    public static Result Locked => new(0, LockedCode);

    public int serverType { get; set; }
    public int packetNo { get; set; } = -1;

    public readonly bool isServerOK => mServerCode == 0;
    public readonly bool isClientOK => mClientCode == 0;
    public readonly bool isOK => isServerOK && isClientOK;
    public readonly int server => mServerCode;
    public readonly int client => mClientCode;
    public readonly int returnCode => mServerCode;

    /// <summary>The name of the message, by which the tables find its texts.</summary>
    public readonly string GetPacketName() => (SERVER_TYPE)serverType switch
    {
        SERVER_TYPE.GSERVER => $"{(PROTOCOL_TYPE)packetNo}",
        SERVER_TYPE.ASERVER => $"{(PROTOCOL_TYPE_AX)packetNo}",
        _ => "-",
    };

    public readonly string packetName => (SERVER_TYPE)serverType switch
    {
        SERVER_TYPE.GSERVER => $"PROTOCOL_TYPE.{GetPacketName()}",
        SERVER_TYPE.ASERVER => $"PROTOCOL_TYPE_AX.{GetPacketName()}",
        _ => "-",
    };

    public override readonly string ToString() => Utility.GetString(this);
}
