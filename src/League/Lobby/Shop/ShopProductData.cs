namespace Ballclub;

/// <summary>
/// The pages of the shop, and the offers (CRM) that are made to single players outside of it. Tables and messages contain these
/// numbers: a new page takes one that is free. Max means no page.
/// </summary>
public enum ShopGroupType { Daily = 0, Ruby = 1, Month = 2, Package = 3, LevelUp = 4, VIP = 5, CRM = 6, Max = 7 }

/// <summary>
/// A product of the shop. Only the servers have the table. They send its rows to clients, with the same fields in the same order.
/// </summary>
public class ShopProductData : IRow
{
    /// <summary>What it is paid with. For real money its price is the number of a store product.</summary>
    public enum BuyMethod { Gold, Cash, IAP, FREE }

    /// <summary>The period in which purchases count towards the limit. With FirstFree_Daily, the first purchase of a day is free.</summary>
    public enum PeriodType { UnLimited, Daily, Week, Month, FirstFree, FirstFree_Daily }

    /// <summary>The reasons for which the servers offer something to a single player.</summary>
    public enum CRMType { None, TEAM_LEVELUP, LOGIN, CAMPAIGN_COMPLETE, SEASON_LEVEL, MATCH_RANK, NEW_USER, RETURN_USER }

    [Unique, Valid("1..")] public int prdUID;
    [NumberOf<ShopGroupType>] public byte groupType;
    /// <summary>Step of a package line.</summary>
    public int prdSeq;
    public int prdCategory;
    [TextId] public int productStringID;
    /// <summary>What is sold, what comes with it, and what the first purchase adds; 0 for nothing.</summary>
    [RefersTo<ItemData>] public int itemID;
    [Valid("1..")] public int itemCount;
    [RefersTo<ItemData>(Or = "0")] public int addItemID;
    public int addItemCount;
    [RefersTo<ItemData>(Or = "0")] public int bonusItemID;
    public int bonusItemCount;
    [NumberOf<BuyMethod>, Valid("0..3")] public byte buyMethod;
    [Valid("0..")] public int buyCost;
    /// <summary>The price without the sale; below 1 if there is no sale.</summary>
    public int saleCost;
    /// <summary>FirstFree is left out: no product is free only once.</summary>
    [NumberOf<PeriodType>, Valid("0..3 5")] public byte prdType;
    /// <summary>The most purchases in a period; below 1 for no limit.</summary>
    [Valid("0..20")] public int buyMaxCount;
    /// <summary>The buyer's VIP level must be higher than this.</summary>
    public byte needVIPLevel;
    /// <summary>The membership, pass or package line that it belongs to.</summary>
    public int attachTBLIndex;
    /// <summary>A bit for each tag that is shown.</summary>
    [Valid("0..7")] public int tagFlag;
    [Asset("SpriteAtlas/Common_New", Optional = true)] public string tag1Image = "";
    public string tagString1 = "", tagString2 = "", tagString3 = "";
    [Asset("Texture/ShopPackage")] public string iconFile = "";

    public void Read(ref Cells cells)
    {
        prdUID = cells.Int();
        groupType = (byte)cells.Int();
        prdSeq = cells.Int();
        prdCategory = cells.Int();
        productStringID = cells.Int();
        itemID = cells.Int();
        itemCount = cells.Int();
        addItemID = cells.Int();
        addItemCount = cells.Int();
        bonusItemID = cells.Int();
        bonusItemCount = cells.Int();
        buyMethod = (byte)cells.Int();
        buyCost = cells.Int();
        saleCost = cells.Int();
        prdType = (byte)cells.Int();
        buyMaxCount = cells.Int();
        needVIPLevel = (byte)cells.Int();
        attachTBLIndex = cells.Int();
        tagFlag = cells.Int();
        tag1Image = cells.Text();
        tagString1 = cells.Text();
        tagString2 = cells.Text();
        tagString3 = cells.Text();
        iconFile = cells.Text();
    }

    public void Read(PacketRead body)
    {
        prdUID = body.ReadInt32();
        groupType = body.ReadByte();
        prdSeq = body.ReadInt32();
        prdCategory = body.ReadInt32();
        productStringID = body.ReadInt32();
        itemID = body.ReadInt32();
        itemCount = body.ReadInt32();
        addItemID = body.ReadInt32();
        addItemCount = body.ReadInt32();
        bonusItemID = body.ReadInt32();
        bonusItemCount = body.ReadInt32();
        buyMethod = body.ReadByte();
        buyCost = body.ReadInt32();
        saleCost = body.ReadInt32();
        prdType = body.ReadByte();
        buyMaxCount = body.ReadInt32();
        needVIPLevel = body.ReadByte();
        attachTBLIndex = body.ReadInt32();
        tagFlag = body.ReadInt32();
        tag1Image = body.ReadString();
        tagString1 = body.ReadString();
        tagString2 = body.ReadString();
        tagString3 = body.ReadString();
        iconFile = body.ReadString();
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(prdUID);
        to.Serialize(groupType);
        foreach (int value in (ReadOnlySpan<int>)[prdSeq, prdCategory, productStringID, itemID, itemCount, addItemID, addItemCount, bonusItemID, bonusItemCount])
            to.Serialize(value);
        to.Serialize(buyMethod);
        to.Serialize(buyCost);
        to.Serialize(saleCost);
        to.Serialize(prdType);
        to.Serialize(buyMaxCount);
        to.Serialize(needVIPLevel);
        to.Serialize(attachTBLIndex);
        to.Serialize(tagFlag);
        foreach (string text in (ReadOnlySpan<string>)[tag1Image, tagString1, tagString2, tagString3, iconFile]) to.Serialize(text);
    }
}
