namespace Ballclub;

/// <summary>
/// One outgoing message. All writers fill the same buffer, so a message is begun, written and handed over in one go,
/// before the next one.
/// </summary>
public sealed class PacketWriter(NetworkManager net, WireBuffer buffer, ushort packetType, PACKET_ENCRYPT_TYPE eNC) : BodyWriter(buffer)
{
    public ushort _pType { get; set; } = packetType;
    public PACKET_ENCRYPT_TYPE _pEnc { get; set; } = eNC;

    /// <summary>Queues it for the game server. False when no message can be this long.</summary>
    /// <param name="system">It is about the connection and goes before all others.</param>
    public bool SendPacketEx(bool system) => net.AppendNetworkSendQ(_pType, _pEnc, Written, system, SERVER_TYPE.GSERVER);

    /// <summary>Queues it for the match server.</summary>
    public bool SendPacketAx(bool system) => net.AppendNetworkSendQ(_pType, _pEnc, Written, system, SERVER_TYPE.ASERVER);
}
