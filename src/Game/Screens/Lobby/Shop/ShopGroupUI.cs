using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The content of a page of the shop.</summary>
public abstract class ShopPanelUI : UIBase
{
    /// <param name="clear">True to build the page again from the start, false to update what is there.</param>
    public abstract void Apply(List<Product> products, bool clear);
}

/// <summary>A page with its tiles side by side.</summary>
/// <param name="tile">The template of a tile.</param>
/// <param name="full">How many tiles fill the screen. Fewer ones are centred.</param>
public abstract class ShopGroupUI(string tile, int full) : ShopPanelUI
{
    [Authored] UIScrollRect scroll = null!;
    [Authored("holds the tiles")] SceneObject goRoot = null!;

    GameObjectPool goPool = null!;
    readonly List<ShopTileUI> lstProduct = [];

    /// <summary>Called when the time of a tile is over. If it is null, the tile stays.</summary>
    public Action? onResetProduct { get; set; }

    public IReadOnlyList<ShopTileUI> tiles => lstProduct;

    /// <summary>Returns true if the page currently shows the product.</summary>
    protected virtual bool IsShown(Product product) => true;

    public override void Init() => goPool = GameObjectPool.MakeComponent(Object, new UIResc("Shop", tile).GetObject(), 10, 5);

    public override void Apply(List<Product> products, bool clear)
    {
        if (!clear)
        {
            Refresh(products);
            return;
        }
        ClearPool();
        goRoot.MakeRect().Pivot = new Vector2(products.Count < full ? 0.5f : 0, 1);
        foreach (var product in products)
        {
            if (!IsShown(product) || goPool.AddChild<ShopTileUI>(goRoot) is not { } made) continue;
            made.Init();
            made.Apply(product);
            made.onResetProduct = onResetProduct;
            lstProduct.Add(made);
        }
        ResetScrollPosition();
    }

    public void Refresh(List<Product> products)
    {
        foreach (var product in products)
            if (lstProduct.Find(made => made.IsEqual(product.prdUID)) is { } made) made.Apply(product);
    }

    public void ResetScrollPosition() => scroll.ResetPosition();

    public void ClearPool()
    {
        foreach (var made in lstProduct) goPool.Push(made.Object);
        lstProduct.Clear();
    }
}

[Authored("what is new every day")]
public sealed class ShopDailyGroupUI() : ShopGroupUI("ShopProductUI", 5);

[Authored("rubies for real money")]
public sealed class ShopRubyGroupUI() : ShopGroupUI("ShopProductUI", 5);

[Authored("memberships")]
public sealed class ShopMonthGroupUI() : ShopGroupUI("ShopMonthlyProductUI", 5);

[Authored("packages, one step of each line at a time")]
public sealed class ShopPackageGroupUI() : ShopGroupUI("ShopPackageProductUI", 3);
