using static Ballclub.ShopProductData;

namespace Ballclub.Tools.Economy;

/// <summary>What a player buys: for gold and rubies whatever he has a use for, for real money only what his habits say.</summary>
sealed class Shopper(Club club, Office office)
{
    /// <summary>Gold and rubies that he never spends.</summary>
    const int GoldKept = 5000, RubiesKept = 50;

    /// <summary>How often each product was bought in the period of its limit, and the last day on which it was bought.</summary>
    readonly Dictionary<(int Product, int Period), int> counts = [];
    readonly Dictionary<int, int> lastDays = [];
    int passStep;

    /// <summary>Begins a day: buys products for real money and receives the daily items of memberships.</summary>
    public void Begin(int[] buys)
    {
        foreach (var product in Book.Products.Where(product => buys.Contains(product.prdUID) && IsOffered(product) && !IsMember(product))) Deliver(product, "bought");
        foreach (var product in Book.Products.Where(IsMember))
            if (Terms(product) is var terms) club.Give("membership", terms.rewardItemID, terms.rewardItemCount);
    }

    /// <summary>Buys products for gold and rubies. Those that improve his players come before new players.</summary>
    public void Go()
    {
        foreach (var product in Book.Products.Where(static product => product.buyMethod < (int)BuyMethod.IAP)
            .OrderBy(static product => Book.Items[product.itemID].itemEffectType == (int)ItemEffectType.CardDraft))
            while (IsOffered(product) && (IsFree(product) || IsWanted(product) && Affords(product) && club.Pay("shop", (MoneyType)product.buyMethod, product.buyCost))) Deliver(product, "shop");
        TakePass();
    }

    static MonthlyShopData Terms(ShopProductData product) => Book.Memberships[product.attachTBLIndex - 1];
    bool IsMember(ShopProductData product) => product.groupType == (int)ShopGroupType.Month && lastDays.TryGetValue(product.prdUID, out int day) && club.Today < day + Terms(product).addDate;
    bool IsWanted(ShopProductData product) => office.Wants(product.itemID, product.itemCount) || office.Wants(product.addItemID, product.addItemCount);
    bool IsFree(ShopProductData product) => product.prdType == (int)PeriodType.FirstFree_Daily && Count(product) == 0;

    bool Affords(ShopProductData product) => product.buyMethod == (int)BuyMethod.Cash
        ? club.Has(Club.Rubies) >= product.buyCost + RubiesKept
        : club.Has(Club.Gold) >= product.buyCost + office.NextCost + GoldKept;

    /// <summary>
    /// True if a product can be bought: its limit isn't reached, the VIP level is high enough, and the step before it was bought.
    /// </summary>
    bool IsOffered(ShopProductData product) => (product.buyMaxCount < 1 || Count(product) < product.buyMaxCount) && (product.needVIPLevel == 0 || club.VipLevel > product.needVIPLevel)
        && (product.groupType != (int)ShopGroupType.Package || product.prdSeq == 1
            || Book.Products.Exists(other => other.groupType == product.groupType && other.attachTBLIndex == product.attachTBLIndex
                && other.prdSeq == product.prdSeq - 1 && lastDays.ContainsKey(other.prdUID)));

    int PeriodOf(ShopProductData product) => (PeriodType)product.prdType switch { PeriodType.Daily or PeriodType.FirstFree_Daily => club.Today, PeriodType.Week => (club.Today - 1) / 7, _ => 0 };
    int Count(ShopProductData product) => counts.GetValueOrDefault((product.prdUID, PeriodOf(product)));

    void Deliver(ShopProductData product, string why)
    {
        counts[(product.prdUID, PeriodOf(product))] = Count(product) + 1;
        club.Give(why, product.itemID, product.itemCount);
        club.Give(why, product.addItemID, product.addItemCount);
        if (lastDays.TryAdd(product.prdUID, club.Today)) club.Give(why, product.bonusItemID, product.bonusItemCount);
        lastDays[product.prdUID] = club.Today;
        club.Count(MissionType.ShopBuy);
    }

    /// <summary>Takes the free rewards of the level pass. Every player gets them, as long as the shop offers the pass at all.</summary>
    void TakePass()
    {
        if (Book.Products.Find(static product => product.groupType == (int)ShopGroupType.LevelUp) is not { } pass) return;
        for (; passStep < Book.LevelPass.Count && Book.LevelPass[passStep].typeCondition <= club.Level; passStep++)
        {
            var step = Book.LevelPass[passStep];
            club.Give("level pass", step.freeItemID_1, step.freeItemCount_1);
            club.Give("level pass", step.freeItemID_2, step.freeItemCount_2);
            if (lastDays.ContainsKey(pass.prdUID)) club.Give("bought", step.cashItemID, step.cashItemCount);
        }
    }
}
