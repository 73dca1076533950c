/*
 * Selects the missions and point rewards that are current. GetRecord turns a tab and the time into
 * a record number, and callers pass that number to both GetDataList methods, so missions and
 * rewards change together.
 */
namespace Ballclub;

public sealed partial class MissionTBL : ListTable<MissionTBL, MissionData>
{
    MissionTBL() { }

    public static MissionData? GetData(int tid) => Inst.lstData.FindLast(row => row.missionTID == tid);

    public static List<MissionData> GetDataList(int tab, int record) =>
        Inst.lstData.FindAll(row => row.missionTab == tab && row.recordNo == record);
}

public sealed partial class MissionPointTBL : ListTable<MissionPointTBL, MissionPointData>
{
    MissionPointTBL() { }

    public static List<MissionPointData> GetDataList(int tab, int record) =>
        Inst.lstData.FindAll(row => row.missionTab == tab && row.record == record);
}

public sealed class MissionRecordDateTBL : ListTable<MissionRecordDateTBL, MissionRecordDateData>
{
    MissionRecordDateTBL() { }

    /// <summary>The current set of missions: the last one of the tab whose date has been reached.</summary>
    public static int GetRecord(int tab)
    {
        var now = Time.Utc;
        // Table order decides, not the latest date, so a tab's rows must be in ascending order.
        // With rows for the 1st and the 8th, the 5th gives the first one's record. Before the
        // first date the result is 0.
        return Inst.lstData.FindLast(row => row.tab == tab && row.date <= now)?.record ?? 0;
    }
}
