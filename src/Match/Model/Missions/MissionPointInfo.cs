/*
 * Combines a tab's current reward rows with the player's points, which are read from the mission
 * that counts them.
 */
namespace Ballclub.Mission;

/// <summary>The rewards for the points of a tab.</summary>
public sealed class MissionPointInfo
{
    public List<MissionPointData> lstData { get; private set; } = [];
    public List<int>? lstRecvPoint { get; private set; }
    public int maxPoint { get; private set; }
    public int currPoint { get; private set; }

    public void SettingData(int tab, List<int>? lstRecvPoint)
    {
        // Without a counter mission, as after Renew, the previous points stay.
        currPoint = MissionManager.Inst.GetMissionBase_Point(tab)?.currCount ?? currPoint;
        this.lstRecvPoint = lstRecvPoint;
        // If there are no rows, the old ones and their maximum stay, as Max would throw on an
        // empty list.
        var rows = MissionPointTBL.GetDataList(tab, MissionRecordDateTBL.GetRecord(tab));
        if (rows.Count == 0) return;
        lstData = rows;
        maxPoint = rows.Max(static row => row.needPoint);
    }
}
