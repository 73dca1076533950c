namespace Ballclub.Net;

// Items that are used up for something else.
public static partial class GProtocol
{
    public static Result OnSend_R_ITEM_USE(int itemID, int itemCount) => Request(PROTOCOL_TYPE.R_ITEM_USE, message =>
    {
        message.Serialize(itemID);
        message.Serialize(itemCount);
    });

    public static Result OnRecv_A_ITEM_USE(PacketRead reader, out UseItemResultInfo usedResult)
    {
        usedResult = new UseItemResultInfo();
        var result = Answer(reader);
        if (!result.isOK) return result;
        int used = reader.ReadInt32(), count = reader.ReadInt32();
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            var got = new UseItemResult(reader.ReadByte(), reader.ReadInt32(), reader.ReadInt32(), used, count);
            usedResult.Add(got);
            if (got.getItemType == (int)UseItemResult.Type.Item) itemMgr.AddCount(got.getItemID, got.getItemCount);
            else if (got.getItemType == (int)UseItemResult.Type.Player) cardMgr.AddCard(got.getItemID, got.getItemCount);
        }
        int experience = reader.ReadInt32();
        userInfo.SetMoney(MoneyType.Gold, reader.ReadInt32());
        userInfo.SetMoney(MoneyType.Cash, reader.ReadInt32());
        userInfo.SetExp(experience);
        itemMgr.UseCount(used, count);
        return result;
    }
}
