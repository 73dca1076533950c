namespace Ballclub;

/// <summary>
/// Writes an outgoing message. All writers share one buffer, so a message must be written and queued before the next one
/// is started.
/// </summary>
public sealed class PacketWriter(NetworkManager net, WireBuffer buffer, ushort packetType, PACKET_ENCRYPT_TYPE eNC) : BodyWriter(buffer)
{
    public ushort _pType { get; set; } = packetType;
    public PACKET_ENCRYPT_TYPE _pEnc { get; set; } = eNC;

    /// <summary>Queues the message for the game server. Returns false if it is too long.</summary>
    /// <param name="system">True for a message about the connection itself, which is sent before all others.</param>
    public bool SendPacketEx(bool system) => net.AppendNetworkSendQ(_pType, _pEnc, Written, system, SERVER_TYPE.GSERVER);

    /// <summary>Queues the message for the match server.</summary>
    public bool SendPacketAx(bool system) => net.AppendNetworkSendQ(_pType, _pEnc, Written, system, SERVER_TYPE.ASERVER);
}
