/*
 * Sends the requests for team upgrades and stores accepted answers in teamUpgradeMgr. Starting an
 * upgrade and speeding it up both pass 0 to SetNodeData, and the update passes 1, each with a
 * number from the message. The fields are read one by one straight from the reader, so the order
 * of the statements is the message format.
 */
namespace Ballclub.Net;

// The upgrades of the team.
public static partial class GProtocol
{
    public static Result OnSend_R_TEAM_UPGRADE_NEW(int nTeamUpgradeID, byte btCostType) => Request(PROTOCOL_TYPE.R_TEAM_UPGRADE_NEW, message =>
    {
        message.Serialize(nTeamUpgradeID);
        message.Serialize(btCostType);
    });

    public static Result OnRecv_A_TEAM_UPGRADE_NEW(PacketRead reader, out int itemID)
    {
        itemID = 0;
        var result = Answer(reader);
        if (!result.isOK) return result;
        itemID = reader.ReadInt32();
        // Takes a byte and an integer from the middle of the message. Moved below the next line,
        // it would leave SetNodeData with the wrong number.
        ReadMoney(reader);
        teamUpgradeMgr.SetNodeData(itemID, 0, reader.ReadInt32());
        return result;
    }

    public static Result OnSend_R_TEAM_UPGRADE_FAST_PRODUCT(int nTeamUpgradeID, int nItemID, int nCount) => Request(PROTOCOL_TYPE.R_TEAM_UPGRADE_FAST_PRODUCT, message =>
    {
        message.Serialize(nTeamUpgradeID);
        message.Serialize(nItemID);
        message.Serialize(nCount);
    });

    public static Result OnRecv_A_TEAM_UPGRADE_FAST_PRODUCT(PacketRead reader, out int upgradeID)
    {
        upgradeID = 0;
        var result = Answer(reader);
        if (!result.isOK) return result;
        upgradeID = reader.ReadInt32();
        // Both are read even if no item was used. With item 0 the count is ignored and only the
        // money changes.
        int item = reader.ReadInt32(), count = reader.ReadInt32();
        ReadMoney(reader);
        if (item > 0) itemMgr.UseCount(item, count);
        teamUpgradeMgr.SetNodeData(upgradeID, 0, reader.ReadInt32());
        return result;
    }

    public static Result OnSend_R_TEAM_UPGRADE_UPDATE(int nTeamUpgradeID) => Request(PROTOCOL_TYPE.R_TEAM_UPGRADE_UPDATE, message => message.Serialize(nTeamUpgradeID));

    public static Result OnRecv_A_TEAM_UPGRADE_UPDATE(PacketRead reader, out int itemID)
    {
        itemID = 0;
        var result = Answer(reader);
        if (!result.isOK) return result;
        itemID = reader.ReadInt32();
        // The byte isn't used, but it must be read so that the next integer starts at the right
        // place.
        reader.ReadByte();
        teamUpgradeMgr.SetNodeData(itemID, 1, reader.ReadInt32());
        return result;
    }

    /// <summary>One kind of money with its new total.</summary>
    static void ReadMoney(PacketRead reader)
    {
        var kind = (MoneyType)reader.ReadByte();
        userInfo.SetMoney(kind, reader.ReadInt32());
    }
}
