namespace Ballclub.Net;

/// <summary>
/// The messages of the game server: one operation for each that is sent, one for each that is read. What is read goes into
/// the account's managers; what the screens make of it is the business of the scene's router.
/// </summary>
public static partial class GProtocol
{
    static UserInfo userInfo => UserInfo.Inst;
    static ItemManager itemMgr => ItemManager.Inst;
    static CardManager cardMgr => CardManager.Inst;
    static UserTeamManager userTeamMgr => UserTeamManager.Inst;
    static TeamUniformManager uniformMgr => TeamUniformManager.Inst;
    static StuffManager stuffMgr => StuffManager.Inst;
    static TeamUpgradeManager teamUpgradeMgr => TeamUpgradeManager.Inst;
    static ProductManager productMgr => ProductManager.Inst;
    static NoticeManager notiMgr => NoticeManager.Inst;

    /// <summary>
    /// A request, once at a time: it holds its lock, and the waiting overlay stands, until its answer has come.
    /// </summary>
    static Result Request(PROTOCOL_TYPE id, Action<PacketWriter>? write = null)
    {
        if (!Packet.Lock(id)) return Result.Locked;
        WaitingUI.Active(true);
        return Send(id, write);
    }

    static Result Send(PROTOCOL_TYPE id, Action<PacketWriter>? write, PACKET_ENCRYPT_TYPE kind = PACKET_ENCRYPT_TYPE.pET_NONE)
    {
        var message = NetworkManager.Inst.PacketEx(id, kind);
        write?.Invoke(message);
        return message.SendPacketEx(false) ? Result.OK : Result.Failed;
    }

    /// <summary>
    /// The beginning of an answer: its request, whose number is one less, is over. When the result isn't OK nothing
    /// follows it.
    /// </summary>
    static Result Answer(PacketRead reader)
    {
        EndRequest(reader);
        return new Result(reader, 0);
    }

    static void EndRequest(PacketRead reader)
    {
        Packet.Unlock((PROTOCOL_TYPE)(reader.GetPacketType() - 1));
        WaitingUI.Active(false);
    }

    public static Result OnSend_R_TEAM_LEVELUP_REWARD(byte btLevel) => Request(PROTOCOL_TYPE.R_TEAM_LEVELUP_REWARD, message => message.Serialize(btLevel));
}
