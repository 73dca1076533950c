namespace Ballclub.Net;

/// <summary>
/// The messages of the servers, with one method for each message that is sent or received. Received data goes into the
/// account's managers. The message handler of the current scene then updates the screens.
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
    /// Sends a request, unless the same one is still without an answer. Until the answer arrives, the request is locked
    /// and the waiting overlay is shown.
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
    /// Reads the start of an answer and unlocks its request, whose number is one less. If the result isn't OK, the
    /// message contains nothing else.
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
    /// Adds a reward to the account. Money and experience are items too, but must not go into the inventory: the player
    /// would only see them after the next sign-in. If the same message has new totals, set them afterwards.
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

    /// <summary>Takes an item or money from the account.</summary>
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
