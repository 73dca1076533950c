namespace Ballclub;

/// <summary>A product from the server's list, and how often this player has bought it.</summary>
public sealed class Product : ShopProductData
{
    /// <summary>How often it was bought in the current period of its limit.</summary>
    public int buyNowCount;
    /// <summary>The time until the limit starts again.</summary>
    public ExpireTimer timer;
    /// <summary>The end of the membership, and the time of its next reward.</summary>
    public ExpireTimer monthlyMemberTimer, monthlyRewardTimer;
    public bool isMemberRewardDue => monthlyRewardTimer.isExpire && !monthlyMemberTimer.isExpire;
    /// <summary>Only for the level pass.</summary>
    public LevelUpProductInfo? levelUpProductInfo;
    /// <summary>Only for offers.</summary>
    public CRMProductInfo? crmProductInfo;
    /// <summary>True if all steps of its package line have been bought.</summary>
    public bool isPackageMax;
    /// <summary>True as long as no purchase is known, so that the bonus for the first one is still available.</summary>
    public bool isFirstBuy = true;

    public bool isGameMoneyType => (BuyMethod)buyMethod is BuyMethod.Gold or BuyMethod.Cash;

    /// <summary>True for the first purchase of a day if that one is free.</summary>
    public bool isDailyFree => buyNowCount == 0 && prdType == (int)PeriodType.FirstFree_Daily;

    /// <summary>False if it is sold out.</summary>
    public bool IsValid() => buyMaxCount < 1 || buyNowCount < buyMaxCount;

    /// <summary>True if the player has enough gold or rubies. Free products, and those that a store sells, need none.</summary>
    public bool IsAffordable() => !isGameMoneyType || isDailyFree || UserInfo.Inst.GetMoney((MoneyType)buyMethod) >= buyCost;

    public string getBuyCostDisplay() => CostText(buyCost);
    public string getSaleCostDisplay() => CostText(saleCost);

    string CostText(int cost) => (BuyMethod)buyMethod switch
    {
        BuyMethod.Gold or BuyMethod.Cash or BuyMethod.FREE => $"{cost:n0}",
        BuyMethod.IAP => ProductManager.StorePrice?.Invoke(cost) ?? "",
        _ => "",
    };
}

/// <summary>The player's progress in a level pass: whether he has bought it, and which rewards of each step he has taken.</summary>
public sealed class LevelUpProductInfo(int tblIndex)
{
    const int recvFree_1_Checker = 4, recvFree_2_Checker = 2, recvPremium_Checker = 1;

    readonly Dictionary<int, int> dicReward = [];

    public int tblIndex { get; } = tblIndex;
    public bool isPurchase { get; private set; }

    public void SetPurchase(bool isPurchase) => this.isPurchase = isPurchase;

    public void SetRecvReward(int step, bool free1, bool free2, bool premium) =>
        dicReward[step] = (free1 ? recvFree_1_Checker : 0) | (free2 ? recvFree_2_Checker : 0) | (premium ? recvPremium_Checker : 0);

    /// <summary>Only one kind of reward is taken at a time. Those that were taken before stay marked.</summary>
    public void AddRecvReward(int step, bool free, bool premium) =>
        SetRecvReward(step, free || CheckRecvFree_1(step), free || CheckRecvFree_2(step), premium || CheckRecvPremium(step));

    public int GetRecvFlag(int step) => dicReward.GetValueOrDefault(step);
    public bool CheckRecvFree_1(int step) => (GetRecvFlag(step) & recvFree_1_Checker) != 0;
    public bool CheckRecvFree_2(int step) => (GetRecvFlag(step) & recvFree_2_Checker) != 0;
    public bool CheckRecvPremium(int step) => (GetRecvFlag(step) & recvPremium_Checker) != 0;
}

/// <summary>Why a product is offered to this player, and for how long.</summary>
public sealed class CRMProductInfo
{
    public Product.CRMType crmType { get; }
    public int conditionValue { get; }
    public int buyCount { get; set; }
    public ExpireTimer timer { get; }
    /// <summary>True if he hasn't seen it yet.</summary>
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
