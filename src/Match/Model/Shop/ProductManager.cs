namespace Ballclub;

/// <summary>
/// What the shop has for the player: the page that was listed last, and offers to him alone. Offers are kept from the sign-in
/// until he buys them or their time is over.
/// </summary>
public sealed partial class ProductManager : Singleton<ProductManager>
{
    readonly List<Product> offers = [];
    /// <summary>The package lines, in the order in which they were received.</summary>
    readonly List<int> lines = [];
    ExpireTimer vipReward;

    ProductManager() { }

    /// <summary>Returns the store's text for the price of a product that is sold for real money. The store sets this function.</summary>
    public static Func<int, string>? StorePrice { get; set; }

    public List<Product> lstProduct { get; } = [];
    /// <summary>How many steps of each package line have been bought.</summary>
    public Dictionary<int, int> dicPackageStep { get; } = [];
    public int vipPoint { get; private set; }
    /// <summary>Seconds until the next VIP reward. The countdown also runs between two lists.</summary>
    public int vipRemainTime => vipReward.secondsLeft;
    public int vipLevel => VIPLevelTBL.GetLevel(vipPoint);

    public void Initialize() => Destroy();

    public void Destroy()
    {
        Clear();
        ClearCRM();
    }

    /// <summary>Called before another page of the shop is listed. Offers and VIP points are kept.</summary>
    public void Clear()
    {
        lstProduct.Clear();
        dicPackageStep.Clear();
        lines.Clear();
    }

    // --- The part that was listed

    /// <summary>If two products have the same number, the first one counts.</summary>
    public Product UpdateProduct(Product product)
    {
        if (FindProduct(product.prdUID) == null) lstProduct.Add(product);
        return product;
    }

    public Product? FindProduct(int uid) => lstProduct.Find(product => product.prdUID == uid);
    public Product? FindProductByTBLIndex(int index) => lstProduct.Find(product => product.attachTBLIndex == index);

    /// <summary>Also finds offers.</summary>
    public Product? FindAny(int uid) => FindProduct(uid) ?? GetCRMProduct(uid);

    // --- Packages

    public void SetPackageStep(int line, int steps)
    {
        if (!dicPackageStep.ContainsKey(line)) lines.Add(line);
        dicPackageStep[line] = steps;
    }

    /// <summary>Returns the next step of each package line. If all steps have been bought, the last one is shown.</summary>
    public List<Product> GetPackageList()
    {
        foreach (var product in lstProduct)
            if (!dicPackageStep.ContainsKey(product.attachTBLIndex)) SetPackageStep(product.attachTBLIndex, 0);
        var shown = new List<Product>();
        foreach (int line in lines)
        {
            var steps = lstProduct.FindAll(product => product.attachTBLIndex == line);
            if (steps.Count == 0) continue;
            int last = steps.Max(static product => product.prdSeq), next = dicPackageStep[line] + 1;
            foreach (var product in steps)
            {
                if (next > last) product.isPackageMax = true;
                if (product.prdSeq == Math.Min(next, last)) shown.Add(product);
            }
        }
        return shown;
    }

    // --- VIP

    public void SetVIPPoint(int points)
    {
        if (points >= 0) vipPoint = points;
    }

    public void SetVIPRemainTime(int seconds)
    {
        if (seconds >= 0) vipReward.Active(seconds);
    }

    // --- Offers

    /// <summary>
    /// The offer that is being paid for in the store. Its time may run out meanwhile, or it may be removed from the offers
    /// before its goods arrive.
    /// </summary>
    Product? paidOffer;

    public void BeginPayment(int uid) => paidOffer = GetCRMProduct(uid);

    /// <summary>Returns a current offer, or the one that is being paid for.</summary>
    public Product? GetBoughtCRM(int uid) => GetCRMProduct(uid) ?? (paidOffer?.prdUID == uid ? paidOffer : null);

    public List<Product> GetListCRMProduct() => offers;
    public Product? GetCRMProduct(int uid) => offers.Find(product => product.prdUID == uid);
    public void ClearCRM() => offers.Clear();

    /// <summary>Returns the next offer that the player hasn't seen, and marks it as seen.</summary>
    public Product? GetNewCRM()
    {
        var next = offers.Where(static product => product.crmProductInfo is { isNew: true, timer.isExpire: false }).MinBy(static product => product.prdUID);
        next?.crmProductInfo!.SetNew(false);
        return next;
    }

    /// <summary>The text that tells the player why he gets the offer.</summary>
    public static string GetCRMProductName(CRMProductInfo info) => info.crmType switch
    {
        Product.CRMType.TEAM_LEVELUP => Manage.Utility.GetStringFormat(TextId.TeamLevelNOffer, info.conditionValue),
        Product.CRMType.LOGIN => Manage.Utility.GetString(TextId.TodaysOffer),
        Product.CRMType.CAMPAIGN_COMPLETE => Manage.Utility.GetStringFormat(TextId.ChapterNOffer, info.conditionValue),
        Product.CRMType.SEASON_LEVEL => Manage.Utility.GetStringFormat(TextId.SeasonNOffer, info.conditionValue),
        Product.CRMType.NEW_USER => Manage.Utility.GetString(TextId.OfferForNewManagers),
        Product.CRMType.RETURN_USER => Manage.Utility.GetString(TextId.WelcomeBackOffer),
        _ => "",
    };

    /// <summary>If the offer exists already, nothing changes.</summary>
    public void AddCRMProduct(Product product)
    {
        if (GetCRMProduct(product.prdUID) == null) offers.Add(product);
    }

    public Product? UpdateCRMProduct(int uid, CRMProductInfo info)
    {
        var product = GetCRMProduct(uid);
        if (product != null) product.crmProductInfo = info;
        return product;
    }

    public void RemoveCRMProduct(int uid) => offers.RemoveAll(product => product.prdUID == uid);
}
