/*
 * Finds the mission for points and the rewards for reaching a number of points in a tab. Searches
 * for one row run from the end, so the last of several matching rows wins.
 */
namespace Ballclub;

public sealed partial class MissionTBL
{
    public static MissionData? GetMissionPointData() => Inst.lstData.FindLast(row => row.type == (int)MissionType.MissionPoint);
}

public sealed partial class MissionPointTBL
{
    public static MissionPointData? GetData(int tab, int step) => Inst.lstData.FindLast(row => row.missionTab == tab && row.step == step);

    /// <summary>The item and its count for a threshold. Both are 0 if there is none.</summary>
    public static (int ItemID, int Count) GetItemTuple(int tab, int record, int point) =>
        Inst.lstData.FindLast(row => row.missionTab == tab && row.record == record && row.needPoint == point) is { } found
            ? (found.rewardItemID, found.rewardItemCount)
            : (0, 0);

    /// <summary>
    /// The threshold itself counts: with 10, 20 and 30, 20 points return the rows for 10 and 20.
    /// </summary>
    public static List<MissionPointData> GetSatisfyDataList(int tab, int point) =>
        Inst.lstData.FindAll(row => row.missionTab == tab && row.needPoint <= point);

    /// <summary>
    /// Takes the last matching row without comparing thresholds, so a tab's rows must be in
    /// ascending order of needPoint. With 10, 20 and 30, 25 points give the row for 20.
    /// </summary>
    public static MissionPointData? GetLargestSatisfyData(int tab, int point) =>
        Inst.lstData.FindLast(row => row.missionTab == tab && row.needPoint <= point);
}
