namespace Ballclub;

/// <summary>What the shop has for the player. Offers made to him alone stay from the sign-in until he buys them or their time is over.</summary>
public sealed class ProductManager : Singleton<ProductManager>
{
    readonly List<Product> offers = [];

    ProductManager() { }

    public void Initialize() => ClearCRM();
    public void Destroy() => ClearCRM();

    public List<Product> GetListCRMProduct() => offers;
    public Product? GetCRMProduct(int uid) => offers.Find(product => product.prdUID == uid);
    public void ClearCRM() => offers.Clear();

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
