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
    static MissionManager missionMgr => MissionManager.Inst;
    static MailManager mailMgr => MailManager.Inst;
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

    static Result Send(PROTOCOL_TYPE id, Action<PacketWriter>? write = null, PACKET_ENCRYPT_TYPE kind = PACKET_ENCRYPT_TYPE.pET_NONE)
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

    static void EndRequest(PacketRead reader) => EndRequest((PROTOCOL_TYPE)(reader.GetPacketType() - 1));

    internal static void EndRequest(PROTOCOL_TYPE id)
    {
        Packet.Unlock(id);
        WaitingUI.Active(false);
    }

    /// <summary>
    /// What a reward brings. Money and experience are items too; put into the inventory they would be missing from the
    /// account until the next sign-in. Totals that come in the same message are set afterwards.
    /// </summary>
    internal static void ReceiveItem(int itemID, int count)
    {
        if (itemID < 1 || count < 1) return;
        switch ((ItemEffectType)(ItemTBL.GetData(itemID)?.itemEffectType ?? 0))
        {
            case ItemEffectType.Gold: userInfo.AddMoney(MoneyType.Gold, count); break;
            case ItemEffectType.Cash: userInfo.AddMoney(MoneyType.Cash, count); break;
            case ItemEffectType.AccountExp: userInfo.AddExp(count); break;
            default: itemMgr.AddCount(itemID, count); break;
        }
    }

    /// <summary>The other way round.</summary>
    internal static void PayItem(int itemID, int count)
    {
        if (itemID < 1 || count < 1) return;
        switch ((ItemEffectType)(ItemTBL.GetData(itemID)?.itemEffectType ?? 0))
        {
            case ItemEffectType.Gold: userInfo.UseMoney(MoneyType.Gold, count); break;
            case ItemEffectType.Cash: userInfo.UseMoney(MoneyType.Cash, count); break;
            default: itemMgr.UseCount(itemID, count); break;
        }
    }
}
