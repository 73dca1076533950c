namespace Ballclub;

/// <summary>All pieces of equipment. They can also be found by their set.</summary>
public sealed class StuffListTBL : KeyedTable<StuffListTBL, StuffData>
{
    readonly Dictionary<int, List<StuffData>> dicSetData = [];

    StuffListTBL() { }

    protected override void Add(StuffData row)
    {
        base.Add(row);
        if (row.setID <= 0) return;
        if (!dicSetData.TryGetValue(row.setID, out var pieces)) dicSetData.Add(row.setID, pieces = []);
        pieces.Add(row);
    }

    public override void Destroy()
    {
        base.Destroy();
        dicSetData.Clear();
    }

    public static List<StuffData> GetDataListByKind(int kind) => [.. Inst.dicData.Values.Where(row => row.kind == kind)];

    /// <summary>The pieces of a set, in the order of their slots. Don't change this list, because it belongs to the table.</summary>
    public static List<StuffData> GetSetDataList(int setID)
    {
        if (!Inst.dicSetData.TryGetValue(setID, out var pieces))
        {
            TableManager.Missing(Inst, "setID", setID);
            return [];
        }
        pieces.Sort(StuffData.CompareBySlotIndex);
        return pieces;
    }
}

public sealed partial class StuffSetItemTBL : ListTable<StuffSetItemTBL, StuffSetData>
{
    StuffSetItemTBL() { }

    public static StuffSetData? GetData(int setID) => Inst.lstData.Find(row => row.setID == setID);
}

public sealed partial class StuffMakingTBL : ListTable<StuffMakingTBL, StuffMakingData>
{
    StuffMakingTBL() { }

    public static List<StuffMakingData> GetList() => Inst.lstData;
}

public sealed class StuffRemoveTBL : ListTable<StuffRemoveTBL, StuffRemoveData>
{
    StuffRemoveTBL() { }

    public static StuffRemoveData? GetData(int grade, int kind) => Inst.lstData.Find(row => row.grade == grade && row.kind == kind);
}
