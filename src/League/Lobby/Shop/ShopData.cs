namespace Ballclub;

/// <summary>A product of the app stores. Prices in the shop refer to it by its number.</summary>
public sealed class IAPProductData : IKeyedRow
{
    [CountsUp(1)] public int productNo;
    public string productID_AOS = "";
    public string productID_IOS = "";
    public string productID_WebPay = "";
    /// <summary>The price for a store that sends no price list.</summary>
    [Valid("500..200000")] public int price;
    public const string currencyCode = "₩";

    public int Key => productNo;

    public void Read(ref Cells cells)
    {
        productNo = cells.Int();
        productID_AOS = cells.Text();
        productID_IOS = cells.Text();
        productID_WebPay = cells.Text();
        price = cells.Int();
    }

    public string getPriceWithCurrency() => $"{currencyCode}{price:n0}";
}

/// <summary>A membership: it lasts for some days, and gives a reward on each of them.</summary>
public sealed class MonthlyShopData : IRow
{
    [CountsUp(1)] public int TID;
    /// <summary>Days that one purchase adds.</summary>
    [Valid("1..")] public int addDate;
    /// <summary>The most days that a player may have in advance.</summary>
    public int maxDate;
    [RefersTo<ItemData>] public int rewardItemID;
    [Valid("1..")] public int rewardItemCount;
    [TextId(2)] public int rewardStringID;
    [TextId(1)] public int titleStringID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        addDate = cells.Int();
        maxDate = cells.Int();
        rewardItemID = cells.Int();
        rewardItemCount = cells.Int();
        rewardStringID = cells.Int();
        titleStringID = cells.Int();
    }
}

/// <summary>A step of the level-up pass: what everybody gets, and what its buyers get on top.</summary>
public sealed class MissionShopData : IRow
{
    [Valid("1"), Unique(nameof(step))] public int tblIndex;
    [CountsUp(1, Per = [nameof(tblIndex)])] public int step;
    public int missionType = -1;
    /// <summary>The account level that opens it.</summary>
    [RefersTo<TeamLevelData>, Rises] public int typeCondition;
    [RefersTo<ItemData>(Or = "..0")] public int freeItemID_1;
    public int freeItemCount_1;
    [RefersTo<ItemData>(Or = "..0")] public int freeItemID_2;
    public int freeItemCount_2;
    [RefersTo<ItemData>(Or = "..0")] public int cashItemID;
    public int cashItemCount;

    public void Read(ref Cells cells)
    {
        tblIndex = cells.Int();
        step = cells.Int();
        missionType = cells.Int();
        typeCondition = cells.Int();
        freeItemID_1 = cells.Int();
        freeItemCount_1 = cells.Int();
        freeItemID_2 = cells.Int();
        freeItemCount_2 = cells.Int();
        cashItemID = cells.Int();
        cashItemCount = cells.Int();
    }
}

/// <summary>A VIP level, the points needed for the next one, and its reward.</summary>
public sealed class VIPLevelData : IRow, ILevelStep
{
    [CountsUp(1)] public int level;
    /// <summary>The points needed within this level, without those for earlier levels.</summary>
    [Valid("0..50000"), Rises(ButLast = true), OnlyLast(0)] public int nextNeedExp;
    public string imageFile = "";
    [RefersTo<ItemData>] public int rewardItemID;
    [Valid("1..")] public int rewardItemCount;

    public long Need => nextNeedExp;

    public void Read(ref Cells cells)
    {
        level = cells.Int();
        nextNeedExp = cells.Int();
        imageFile = cells.Text();
        rewardItemID = cells.Int();
        rewardItemCount = cells.Int();
    }
}
