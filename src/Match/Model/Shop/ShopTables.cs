/*
 * Gives access to the rows of four shop tables, each through its single instance. Products are
 * keyed, monthly offers and VIP levels are plain lists, and the mission steps are grouped by
 * tblIndex. The VIP lookups hand a point total to LevelSteps, which finds the row and the points
 * left over.
 */
namespace Ballclub;

public sealed class IAPProductTBL : KeyedTable<IAPProductTBL, IAPProductData>
{
    IAPProductTBL() { }

    /// <summary>
    /// Copies the rows to a new list, so a caller can sort or filter it without changing the table.
    /// </summary>
    public static List<IAPProductData> GetList() => [.. Inst.dicData.Values];
}

public sealed class MonthlyShopTBL : ListTable<MonthlyShopTBL, MonthlyShopData>
{
    MonthlyShopTBL() { }

    public static MonthlyShopData? GetData(int tid) => Inst.lstData.Find(row => row.TID == tid);
}

/// <summary>The steps of each level pass.</summary>
public sealed partial class MissionShopTBL : GroupedTable<MissionShopTBL, MissionShopData>
{
    MissionShopTBL() { }

    protected override string KeyWord => "tblIndex";
    protected override int KeyOf(MissionShopData row) => row.tblIndex;

    public static List<MissionShopData>? GetListData(int tblIndex) => Inst.dicData.GetValueOrDefault(tblIndex);
}

public sealed partial class VIPLevelTBL : ListTable<VIPLevelTBL, VIPLevelData>
{
    VIPLevelTBL() { }

    public static VIPLevelData? GetDataByExp(int points) => LevelSteps.At(Inst.lstData, points).Row;

    /// <summary>The points within the current level.</summary>
    public static int GetCurrPoint(int points) => (int)LevelSteps.At(Inst.lstData, points).Left;

    /// <summary>
    /// Without a matching row, the level is 1.
    /// </summary>
    public static int GetLevel(int points) => GetDataByExp(points)?.level ?? 1;
}
