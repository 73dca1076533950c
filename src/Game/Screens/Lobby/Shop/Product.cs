namespace Ballclub;

/// <summary>Something that the shop sells, as the server describes it.</summary>
public sealed class Product
{
    /// <summary>What made the server offer it to this player alone.</summary>
    public enum CRMType { None, TEAM_LEVELUP, LOGIN, CAMPAIGN_COMPLETE, SEASON_LEVEL, MATCH_RANK, NEW_USER, RETURN_USER }

    public int prdUID;
    public byte groupType;
    /// <summary>Step of a package line.</summary>
    public int prdSeq;
    public int prdCategory;
    public int productStringID;
    /// <summary>What is sold, what comes with it, and what the first purchase adds; 0 for nothing.</summary>
    public int itemID, itemCount, addItemID, addItemCount, bonusItemID, bonusItemCount;
    public byte buyMethod;
    /// <summary>For real money the number of a store product.</summary>
    public int buyCost, saleCost;
    public byte prdType;
    /// <summary>Below 1 without limit.</summary>
    public int buyMaxCount;
    public byte needVIPLevel;
    public int attachTBLIndex;
    /// <summary>A bit for each tag that is shown.</summary>
    public int tagFlag;
    public string tag1Image = "", tagString1 = "", tagString2 = "", tagString3 = "", iconFile = "";
    /// <summary>Only for offers.</summary>
    public CRMProductInfo? crmProductInfo;
}

/// <summary>Why and how long a product is offered to this player.</summary>
public sealed class CRMProductInfo
{
    public Product.CRMType crmType { get; }
    public int conditionValue { get; }
    public int buyCount { get; }
    public ExpireTimer timer { get; }
    /// <summary>It hasn't been shown to him yet.</summary>
    public bool isNew { get; private set; } = true;

    public CRMProductInfo(int crmType, int conditionValue, int buyCount, int remainSec)
    {
        (this.crmType, this.conditionValue, this.buyCount) = ((Product.CRMType)crmType, conditionValue, buyCount);
        var left = new ExpireTimer();
        left.Active(remainSec);
        timer = left;
    }

    public void SetNew(bool isNew) => this.isNew = isNew;
}
