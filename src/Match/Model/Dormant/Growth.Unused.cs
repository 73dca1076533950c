/*
 * Lookups in the tables for enchanting, levelling up, equipment sets and crafting, mostly by
 * scanning the rows.
 */
namespace Ballclub;

public sealed partial class PlayerEnchantTBL
{
    public static PlayerEnchantDataList? GetDataList(int cardKind) => Find(cardKind);
}

public sealed partial class PlayerLevelupExpTBL
{
    public static PlayerLevelupExpData? GetDataByNextLevel(int cardKind, int level) => GetDataByLevel(cardKind, level);
}

public sealed partial class StuffSetItemTBL
{
    /// <summary>
    /// A new list on each call, empty for an unknown set.
    /// </summary>
    public static List<StuffSetData> GetListData(int setID) => Inst.lstData.FindAll(row => row.setID == setID);
}

public sealed partial class StuffMakingTBL
{
    public static StuffMakingData? GetData(int tID) => Inst.lstData.Find(row => row.tID == tID);
    public static List<StuffMaterialData>? GetMaterialList(int tID) => GetData(tID)?.lstMaterials;
    /// <summary>
    /// Null if either the tID is unknown or its row doesn't contain this item.
    /// </summary>
    public static StuffMaterialData? GetMaterialData(int tID, int itemID) => GetData(tID)?.GetMaterialData(itemID);
}
