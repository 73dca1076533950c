/*
 * Adds lookups by range, id, group and random draw to the rule tables. The lookups for arrow
 * counts, formations by id and hit patterns report a miss and return a fallback, while TryGetData
 * and GetDataFromGroupTID leave it to the caller to notice the null.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

public sealed partial class PitcherDefineArrowCountTBL
{
    public static int GetArrowCount(int movement)
    {
        // Rows are tested in list order and the first that accepts the movement wins, so
        // reordering overlapping rows changes the result.
        foreach (var row in Inst.lstData)
            if (row.IsSatisfy(movement)) return row.arrowCount;
        TableManager.Missing(Inst, "movement", movement);
        return 0;
    }
}

public sealed partial class AutoDefenseFormationTBL
{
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

public sealed partial class AISituationTBL
{
    public static bool IsEquals(
        int id, int runnerState, int outCount, int ballCount, int strikeCount, int scoreType, int scoreUnit, int mode) =>
        IsEquals(GetData(id), runnerState, outCount, ballCount, strikeCount, scoreType, scoreUnit, mode);
}

public sealed partial class PatternHitTBL
{
    public static PatternHitData GetRandomData(ForcedType kind)
    {
        // The enum value is the index into the lists, so a kind without a list throws here. Only
        // an empty list reaches the fallback.
        var list = Inst.lists[(int)kind];
        if (list.Count > 0) return list[Chance.Match.Range(0, list.Count)];
        TableManager.Missing(Inst, "data", kind);
        // The caller gets a usable row, never null. Just the force is set, and the other fields
        // keep their initial values.
        return new PatternHitData { hitForce = 200 };
    }
}
