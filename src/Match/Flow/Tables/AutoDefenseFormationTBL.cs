namespace Ballclub;

public sealed class AutoDefenseFormationTBL : ListTable<AutoDefenseFormationTBL, AutoFormationData>
{
    AutoDefenseFormationTBL() { }

    public bool TryGetData(int tid, out AutoFormationData? data) => (data = lstData.Find(row => row.TID == tid)) != null;

    public static AutoFormationData? GetFormationData(int tid)
    {
        if (Inst.TryGetData(tid, out var data)) return data;
        TableManager.Missing(Inst, "Formation", tid);
        return null;
    }

    public static AutoFormationData? GetDataFromGroupTID(int groupTID) =>
        Inst.lstData.Find(row => row.formationGroupTID == groupTID);
}
