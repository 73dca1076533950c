namespace Ballclub;

public sealed class MissionTBL : ListTable<MissionTBL, MissionData>
{
    MissionTBL() { }

    public static MissionData? GetData(int tid) => Inst.lstData.FindLast(row => row.missionTID == tid);

    public static List<MissionData> GetDataList(int tab, int record) =>
        Inst.lstData.FindAll(row => row.missionTab == tab && row.recordNo == record);

    public static MissionData? GetMissionPointData() => Inst.lstData.FindLast(row => row.type == (int)MissionType.MissionPoint);
}

public sealed class MissionPointTBL : ListTable<MissionPointTBL, MissionPointData>
{
    MissionPointTBL() { }

    public static List<MissionPointData> GetDataList(int tab, int record) =>
        Inst.lstData.FindAll(row => row.missionTab == tab && row.record == record);

    public static MissionPointData? GetData(int tab, int step) => Inst.lstData.FindLast(row => row.missionTab == tab && row.step == step);

    /// <summary>Item and count behind a threshold; 0 and 0 when there is none.</summary>
    public static (int ItemID, int Count) GetItemTuple(int tab, int record, int point) =>
        Inst.lstData.FindLast(row => row.missionTab == tab && row.record == record && row.needPoint == point) is { } found
            ? (found.rewardItemID, found.rewardItemCount)
            : (0, 0);

    public static List<MissionPointData> GetSatisfyDataList(int tab, int point) =>
        Inst.lstData.FindAll(row => row.missionTab == tab && row.needPoint <= point);

    public static MissionPointData? GetLargestSatisfyData(int tab, int point) =>
        Inst.lstData.FindLast(row => row.missionTab == tab && row.needPoint <= point);
}

public sealed class MissionRecordDateTBL : ListTable<MissionRecordDateTBL, MissionRecordDateData>
{
    MissionRecordDateTBL() { }

    /// <summary>The set of missions that is on: the last one of the tab whose day has come.</summary>
    public static int GetRecord(int tab)
    {
        var now = Time.Date.ToUniversalTime();
        return Inst.lstData.FindLast(row => row.tab == tab && row.date <= now)?.record ?? 0;
    }
}
