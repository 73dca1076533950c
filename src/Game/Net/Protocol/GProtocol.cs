namespace Ballclub.Net;

/// <summary>The messages of the game server: one operation for each that is sent, one for each that is read.</summary>
public static partial class GProtocol
{
    /// <summary>
    /// A request, once at a time: it holds its lock, and the waiting overlay stands, until its answer has come.
    /// </summary>
    static Result Request(PROTOCOL_TYPE id, Action<PacketWriter> write)
    {
        if (!Packet.Lock(id)) return Result.Locked;
        WaitingUI.Active(true);
        var message = NetworkManager.Inst.PacketEx(id, PACKET_ENCRYPT_TYPE.pET_NONE);
        write(message);
        return message.SendPacketEx(false) ? Result.OK : Result.Failed;
    }

    public static Result OnSend_R_TEAM_LEVELUP_REWARD(byte btLevel) => Request(PROTOCOL_TYPE.R_TEAM_LEVELUP_REWARD, message => message.Serialize(btLevel));
}
