/*
 * Checks that the shop looks for goods by shopUID in the category with the lower number first,
 * whatever the order of adding. Product 7 is therefore found in category 1 until that is cleared,
 * then in 3.
 */
namespace Ballclub.Tests;

public sealed class GoodsTests : GameTest
{
    [Fact]
    public void Goods_are_found_in_the_first_category_that_has_them()
    {
        var shop = ShopManager.Inst;
        shop.Initialize();
        foreach (var (category, uid, item) in new[] { (3, 7, 30), (1, 7, 10), (3, 8, 31) }) shop.AddGoods(category, new GoodsData { shopUID = uid, itemTID = item });
        Assert.Equal((10, 31), (shop.GetGoodsData(7)!.itemTID, shop.GetGoodsData(8)!.itemTID));
        shop.ClearGoods(1);
        Assert.Equal((30, null), (shop.GetGoodsData(7)!.itemTID, shop.GetGoodsList(1)));
    }
}
