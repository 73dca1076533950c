using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>What a page of the shop shows.</summary>
public abstract class ShopPanelUI : UIBase
{
    /// <param name="clear">From the beginning; else what is there shows the products as they are now.</param>
    public abstract void Apply(List<Product> products, bool clear);
}

/// <summary>A page with its tiles side by side.</summary>
/// <param name="tile">Template of a tile.</param>
/// <param name="full">So many tiles fill the screen; fewer stand in the middle.</param>
public abstract class ShopGroupUI(string tile, int full) : ShopPanelUI
{
    [Authored] UIScrollRect scroll = null!;
    [Authored("holds the tiles")] SceneObject goRoot = null!;

    GameObjectPool goPool = null!;
    readonly List<ShopTileUI> lstProduct = [];

    /// <summary>What a tile asks for when its time is over; without it the tile just stays.</summary>
    public Action? onResetProduct { get; set; }

    public IReadOnlyList<ShopTileUI> tiles => lstProduct;

    /// <summary>Whether a product of this page is in sight.</summary>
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
