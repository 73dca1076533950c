using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Takes every message that the current scene doesn't.</summary>
public static class GlobalProtocol
{
    public static void OnRecvMessage(PROTOCOL_TYPE type, PacketRead reader) => DataGlobalProtocol.Inst.OnRecvMessage(type, reader);
    public static void OnRecvMessageAx(PROTOCOL_TYPE_AX type, PacketRead reader) => DataGlobalProtocol.Inst.OnRecvMessage(type, reader);
}

/// <summary>Applies answers to the account wherever the player is. One that nothing handles is dropped and reported.</summary>
public sealed class DataGlobalProtocol : Singleton<DataGlobalProtocol>
{
    DataGlobalProtocol() { }

    public void OnRecvMessage(PROTOCOL_TYPE type, PacketRead reader)
    {
        Log.Error($"Unknown protocol receive!!! : {type}");
        // An answer for a scene that was left. Its request would keep the lock until the watchdog stops the game.
        if ($"{type}".StartsWith("A_")) Packet.Unlock(type - 1);
    }

    public void OnRecvMessage(PROTOCOL_TYPE_AX type, PacketRead reader)
    {
        Log.Warning($"##Network : {type}");
        Log.Error($"Unknown protocol ax receive!!! : {type}");
    }
}
