/*
 * Keeps the shop's goods in one list for each category number, in the order in which they were
 * added. AddGoods creates a list on first use, and the ClearGoods overloads drop all categories or
 * one.
 */
namespace Ballclub;

/// <summary>Goods by their main category.</summary>
public sealed class ShopManager : Singleton<ShopManager>
{
    readonly Dictionary<int, List<GoodsData>> dicGoods = [];

    ShopManager() { }

    public void Initialize() => ClearGoods();

    public void AddGoods(int category, GoodsData goods)
    {
        if (!dicGoods.TryGetValue(category, out var list)) dicGoods.Add(category, list = []);
        list.Add(goods);
    }

    public void ClearGoods() => dicGoods.Clear();
    public void ClearGoods(int category) => dicGoods.Remove(category);

    /// <summary>
    /// Returns the stored list itself, so changes to it change the shop. Null means that the
    /// category has no list.
    /// </summary>
    public List<GoodsData>? GetGoodsList(int category) => dicGoods.GetValueOrDefault(category);

    /// <summary>Searches the categories in the order of their numbers.</summary>
    public GoodsData? GetGoodsData(int shopUID) =>
        dicGoods.OrderBy(static entry => entry.Key).SelectMany(static entry => entry.Value).FirstOrDefault(goods => goods.shopUID == shopUID);
}
