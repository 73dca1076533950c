namespace Ballclub;

/// <summary>Something that the shop sells, as the server listed it, and how often this player has bought it.</summary>
public sealed class Product : ShopProductData
{
    /// <summary>In the period that the limit counts.</summary>
    public int buyNowCount;
    /// <summary>Until the limit is renewed.</summary>
    public ExpireTimer timer;
    /// <summary>The membership, and its next reward.</summary>
    public ExpireTimer monthlyMemberTimer, monthlyRewardTimer;
    public bool isMemberRewardDue => monthlyRewardTimer.isExpire && !monthlyMemberTimer.isExpire;
    /// <summary>Only for the level pass.</summary>
    public LevelUpProductInfo? levelUpProductInfo;
    /// <summary>Only for offers.</summary>
    public CRMProductInfo? crmProductInfo;
    /// <summary>All steps of its package line are bought.</summary>
    public bool isPackageMax;
    /// <summary>Nothing is known of a purchase: the bonus still comes with it.</summary>
    public bool isFirstBuy = true;

    public bool isGameMoneyType => (BuyMethod)buyMethod is BuyMethod.Gold or BuyMethod.Cash;

    /// <summary>The first one of a day costs nothing.</summary>
    public bool isDailyFree => buyNowCount == 0 && prdType == (int)PeriodType.FirstFree_Daily;

    /// <summary>Not sold out.</summary>
    public bool IsValid() => buyMaxCount < 1 || buyNowCount < buyMaxCount;

    /// <summary>The player has the gold or rubies for it; what is free or sold by a store asks for none.</summary>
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

/// <summary>How far the player is with a level pass: whether he has bought it, and which rewards of a step he has.</summary>
public sealed class LevelUpProductInfo(int tblIndex)
{
    const int recvFree_1_Checker = 4, recvFree_2_Checker = 2, recvPremium_Checker = 1;

    readonly Dictionary<int, int> dicReward = [];

    public int tblIndex { get; } = tblIndex;
    public bool isPurchase { get; private set; }

    public void SetPurchase(bool isPurchase) => this.isPurchase = isPurchase;

    public void SetRecvReward(int step, bool free1, bool free2, bool premium) =>
        dicReward[step] = (free1 ? recvFree_1_Checker : 0) | (free2 ? recvFree_2_Checker : 0) | (premium ? recvPremium_Checker : 0);

    /// <summary>One kind of reward is claimed at a time; what the step has given before stays received.</summary>
    public void AddRecvReward(int step, bool free, bool premium) =>
        SetRecvReward(step, free || CheckRecvFree_1(step), free || CheckRecvFree_2(step), premium || CheckRecvPremium(step));

    public int GetRecvFlag(int step) => dicReward.GetValueOrDefault(step);
    public bool CheckRecvFree_1(int step) => (GetRecvFlag(step) & recvFree_1_Checker) != 0;
    public bool CheckRecvFree_2(int step) => (GetRecvFlag(step) & recvFree_2_Checker) != 0;
    public bool CheckRecvPremium(int step) => (GetRecvFlag(step) & recvPremium_Checker) != 0;
}

/// <summary>Why and how long a product is offered to this player.</summary>
public sealed class CRMProductInfo
{
    public Product.CRMType crmType { get; }
    public int conditionValue { get; }
    public int buyCount { get; set; }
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
