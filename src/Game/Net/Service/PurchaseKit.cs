/*
 * Loads the store's products and sells them to the signed-in player. Init has to come first, as
 * prices and purchases are looked up in the list that Fill stores. The game names a product by its
 * number, which IAPProductTBL turns into the product ID of this build's store. A purchase goes
 * through StoreDialogUI and the "buy" request and ends in Finish. Callbacks wait in fields
 * meanwhile, so a second call of the same kind replaces the callback of the first.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Publishing;

namespace Ballclub.service;

/// <summary>A product as the store describes it. All values are texts.</summary>
public sealed class ProductData
{
    public string productId = "";
    public string type = "";
    public string price = "";
    public string price_amount = "";
    public string price_amount_micros = "";
    public string price_currency_code = "";
    public string price_with_currency = "";
    public string title = "";
    public string description = "";

    public ProductData(StoreItem item)
    {
        productId = item.ProductId;
        type = item.Type;
        price = price_amount = $"{item.Price}";
        // Millionths of the currency unit. The long factor avoids int arithmetic: a price of 9900
        // gives 9900000000, which no int can hold.
        price_amount_micros = $"{item.Price * 1_000_000L}";
        price_currency_code = item.CurrencyCode;
        price_with_currency = item.PriceWithCurrency;
        title = item.Title;
        description = item.Description;
    }

    /// <summary>Takes the product from the game's own table, for a build without a store.</summary>
    public ProductData(IAPProductData row, string productId)
    {
        // The type, the micros, the title and the description stay empty here, so Purchase has
        // only the game's shop to take a name from.
        this.productId = productId;
        price = price_amount = $"{row.price}";
        price_currency_code = IAPProductData.currencyCode;
        price_with_currency = row.getPriceWithCurrency();
    }

    public string getPrice => price_with_currency;
}

/// <summary>The store's products in its own order.</summary>
public sealed class ProductList(IEnumerable<ProductData> items)
{
    public readonly List<ProductData> pList = [.. items];

    public ProductData? GetProduct(string key) => pList.Find(p => p.productId == key);
}

public sealed class PurchaseKit(Member user, Market marketCode) : IPurchase
{
    public const string ServerId = "1";
    const string LocalListApplication = "com.vellworks.talu3ent";

    readonly bool isLocalProductList = Device.ApplicationId == LocalListApplication;
    Action<bool, ServiceError?>? onInit, onCouponResult;
    Action<StoreResult, ServiceError?>? onPurchaseResult;

    /// <summary>
    /// Null before Init and while a list is loading; empty after a load that failed.
    /// </summary>
    public ProductList? ProductList { get; private set; }

    /// <summary>The ID of a product in this build's app store.</summary>
    string IdOf(IAPProductData row) => marketCode == Market.Android ? row.productID_AOS : row.productID_WebPay;

    public void Init(Action<bool, ServiceError?> callback)
    {
        Log.Info("#Purchase : Init");
        // Until the new list is there, lookups find nothing instead of old prices.
        ProductList = null;
        onInit = callback;
        // Here the callback runs before Init returns; with the service it runs later.
        if (isLocalProductList) Fill([.. IAPProductTBL.GetList().Select(row => new ProductData(row, IdOf(row)))], null);
        else PublisherSdk.Read<StoreItems>("items", (answer, error) => Fill(answer?.Items.Select(item => new ProductData(item)).ToList(), error));
    }

    void Fill(List<ProductData>? items, ServiceError? error)
    {
        Log.Info($"#Purchase : List {items?.Count ?? 0}");
        // A failure, passed as null, still leaves an empty list for lookups. The callback's false
        // tells it from a store without products.
        ProductList = new ProductList(items ?? []);
        foreach (var p in ProductList.pList) Log.Info($"productId:{p.productId}, price:{p.price}, title:{p.title}, description:{p.description}");
        onInit?.Invoke(items != null, error);
    }

    public ProductData? getProduct(string productId) => ProductList?.GetProduct(productId);

    /// <summary>
    /// Goes from the number to the table's row, then to the store's ID and the loaded product. Null
    /// if any of these steps finds nothing.
    /// </summary>
    ProductData? Find(int productNo) => IAPProductTBL.GetData(productNo) is { } row ? getProduct(IdOf(row)) : null;

    /// <summary>Empty for 0, which means that a product has no earlier price.</summary>
    public string getCost(int productNo) => productNo < 1 ? "" : Find(productNo)?.price_with_currency ?? "";

    /// <summary>
    /// The number selects the entry in the store. The key selects the product in the game's shop,
    /// and is sent along with the purchase.
    /// </summary>
    public void Purchase(int productNo, int productKey, Action<StoreResult, ServiceError?> callback)
    {
        Log.Info($"#Purchase : productId {productNo}, productKey {productKey}");
        if (Find(productNo) is not { } product)
        {
            ToastUI.Active($"Not Exists IAP Product ID!! {productNo}");
            return;
        }
        // Must be set before the dialog opens: if the dialog can't be made, it answers Cancel at
        // once, and Finish needs the callback then.
        onPurchaseResult = callback;
        WaitingUI.Active(true);
        // Uses the name from the game's shop, which is in the player's language.
        string name = ProductManager.Inst.FindAny(productKey) is { } sold ? Manage.Utility.GetString(sold.productStringID) : product.title;
        StoreDialogUI.Open(product, name, choice =>
        {
            // Only Cancel ends without a request. Decline is sent too, with the last argument
            // true.
            if (choice == StoreDialogUI.Choice.Cancel) Finish(StoreResult.Cancelled, null);
            else PublisherSdk.Do("buy", new BuyQuestion(user.Token, product.productId, $"{productKey}", ServerId, user.Id, user.Name, choice == StoreDialogUI.Choice.Decline), Finish);
        });
    }

    void Finish(StoreResult result, ServiceError? error)
    {
        WaitingUI.Active(false);
        var done = onPurchaseResult;
        // Cleared before the call, so that a callback which starts another purchase doesn't lose
        // the new one's callback.
        onPurchaseResult = null;
        done?.Invoke(result, error);
    }

    public void Coupon(string couponNumber, string userData, Action<bool, ServiceError?> callback)
    {
        // The coupon's number must not be logged: anybody could redeem it.
        Log.Info($"#Coupon : couponNumber ***, userData {userData}");
        onCouponResult = callback;
        PublisherSdk.Do("coupon", new CouponQuestion(user.Token, couponNumber, userData), (result, error) =>
        {
            var done = onCouponResult;
            onCouponResult = null;
            done?.Invoke(result == StoreResult.Success, error);
        });
    }
}
