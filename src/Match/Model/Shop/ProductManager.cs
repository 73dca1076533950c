namespace Ballclub;

/// <summary>
/// What the shop has for the player: the part of it that was listed last, and offers made to him alone, which stay from the
/// sign-in until he buys them or their time is over.
/// </summary>
public sealed partial class ProductManager : Singleton<ProductManager>
{
    readonly List<Product> offers = [];
    /// <summary>Package lines in the order in which they became known.</summary>
    readonly List<int> lines = [];
    ExpireTimer vipReward;

    ProductManager() { }

    /// <summary>The store's words for what a product of its own costs; the store sets it.</summary>
    public static Func<int, string>? StorePrice { get; set; }

    public List<Product> lstProduct { get; } = [];
    /// <summary>Steps bought of each package line.</summary>
    public Dictionary<int, int> dicPackageStep { get; } = [];
    public int vipPoint { get; private set; }
    /// <summary>Seconds until the next VIP reward. They go on between two lists.</summary>
    public int vipRemainTime => vipReward.secondsLeft;
    public int vipLevel => VIPLevelTBL.GetLevel(vipPoint);

    public void Initialize() => Destroy();

    public void Destroy()
    {
        Clear();
        ClearCRM();
    }

    /// <summary>Another page of the shop follows. Offers and VIP points stay.</summary>
    public void Clear()
    {
        lstProduct.Clear();
        dicPackageStep.Clear();
        lines.Clear();
    }

    // --- The part that was listed

    /// <summary>Of two with the same number the first one counts.</summary>
    public Product UpdateProduct(Product product)
    {
        if (FindProduct(product.prdUID) == null) lstProduct.Add(product);
        return product;
    }

    public Product? FindProduct(int uid) => lstProduct.Find(product => product.prdUID == uid);
    public Product? FindProductByTBLIndex(int index) => lstProduct.Find(product => product.attachTBLIndex == index);

    /// <summary>Wherever it is offered.</summary>
    public Product? FindAny(int uid) => FindProduct(uid) ?? GetCRMProduct(uid);

    // --- Packages

    public void SetPackageStep(int line, int steps)
    {
        if (!dicPackageStep.ContainsKey(line)) lines.Add(line);
        dicPackageStep[line] = steps;
    }

    /// <summary>The next step of each package line. One that is bought up shows its last step.</summary>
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

    /// <summary>Being paid for in the store: its time may run out meanwhile, or it has left the offers while its goods are still on their way.</summary>
    Product? paidOffer;

    public void BeginPayment(int uid) => paidOffer = GetCRMProduct(uid);

    /// <summary>An offer that stands, or the one that is paid for.</summary>
    public Product? GetBoughtCRM(int uid) => GetCRMProduct(uid) ?? (paidOffer?.prdUID == uid ? paidOffer : null);

    public List<Product> GetListCRMProduct() => offers;
    public Product? GetCRMProduct(int uid) => offers.Find(product => product.prdUID == uid);
    public void ClearCRM() => offers.Clear();

    /// <summary>The next offer that the player hasn't seen; from now on he has.</summary>
    public Product? GetNewCRM()
    {
        var next = offers.Where(static product => product.crmProductInfo is { isNew: true, timer.isExpire: false }).MinBy(static product => product.prdUID);
        next?.crmProductInfo!.SetNew(false);
        return next;
    }

    /// <summary>What the player reads as its reason.</summary>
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

    /// <summary>One that is held already stays as it is.</summary>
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
