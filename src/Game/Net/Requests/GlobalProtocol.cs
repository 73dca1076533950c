using Ballclub.Net;

namespace Ballclub;

/// <summary>Receives every message that the current scene doesn't handle.</summary>
public static class GlobalProtocol
{
    public static void OnRecvMessage(PROTOCOL_TYPE type, PacketRead reader) => DataGlobalProtocol.Inst.OnRecvMessage(type, reader);
    public static void OnRecvMessageAx(PROTOCOL_TYPE_AX type, PacketRead reader) => DataGlobalProtocol.Inst.OnRecvMessage(type, reader);
}
