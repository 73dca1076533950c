/*
 * Looks up shop and VIP rows by step or level, and removes a product by its ID.
 */
namespace Ballclub;

public sealed partial class MissionShopTBL
{
    /// <summary>
    /// If rows share a step, the last one wins. An unknown tblIndex gives null.
    /// </summary>
    public static MissionShopData? GetData(int tblIndex, int step) => GetListData(tblIndex)?.FindLast(row => row.step == step);
}

public sealed partial class VIPLevelTBL
{
    public static VIPLevelData? GetData(int level) => Inst.lstData.Find(row => row.level == level);
}

public sealed partial class ProductManager
{
    public void RemoveProduct(int uid) => lstProduct.Remove(FindProduct(uid)!);
}
