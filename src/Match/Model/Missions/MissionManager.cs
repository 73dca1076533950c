using Ballclub.Mission;

namespace Ballclub;

/// <summary>The account's daily and weekly missions. The server counts the progress, and its answers are stored here.</summary>
public sealed partial class MissionManager : Singleton<MissionManager>
{
    ExpireTimer daily, weekly;

    MissionManager() { }

    public List<MissionBase> lstMission { get; } = [];
    /// <summary>For each tab, the points for which a reward has been taken.</summary>
    public Dictionary<int, List<int>> dicRecvPointReward { get; } = [];
    public int count => lstMission.Count;

    /// <summary>Adds all current missions, before the server sends the progress.</summary>
    public void Initialize()
    {
        Destroy();
        for (int tab = (int)MissionTab.Daily; tab < (int)MissionTab.Max; tab++)
            foreach (var row in MissionTBL.GetDataList(tab, MissionRecordDateTBL.GetRecord(tab))) AddMissionBase(row.missionTID, 0, false, 0);
    }

    public void Destroy()
    {
        lstMission.Clear();
        dicRecvPointReward.Clear();
    }

    public void SetDailyRemainSeconds(int seconds) => daily.Active(seconds);
    public void SetWeeklyRemainSeconds(int seconds) => weekly.Active(seconds);

    /// <summary>The same as a timer, for countdowns.</summary>
    public ExpireTimer GetResetTimer(int tab) => tab == (int)MissionTab.Weekly ? weekly : daily;

    // --- Missions

    public void AddMissionBase(int tid, int count, bool isRecv, int expireSec)
    {
        var mission = new MissionBase(tid, count, isRecv, expireSec);
        int at = lstMission.FindIndex(held => held.TID == mission.TID);
        if (at < 0) lstMission.Add(mission);
        else lstMission[at] = mission;
    }

    public MissionBase? GetMissionBase(int tid) => lstMission.FindLast(mission => mission.TID == tid);

    /// <summary>Marks the mission's reward as taken.</summary>
    public MissionBase? UpdateMissionBase(int tid)
    {
        var mission = GetMissionBase(tid);
        mission?.SetRecv();
        return mission;
    }

    public List<MissionBase> GetMissionList(int tab) => lstMission.FindAll(mission => mission.tab == tab && mission.type != (int)MissionType.MissionPoint);

    /// <summary>Increases the money of all missions in a tab by this many percent.</summary>
    public void AddMoneyValue(MissionTab tab, int value)
    {
        foreach (var row in MissionTBL.GetDataList())
            if (row.missionTab == (int)tab) row.AddMoneyValue(value);
    }

    // --- Points

    /// <summary>The mission that counts the points of a tab. It is never shown in the list.</summary>
    public MissionBase? GetMissionBase_Point(int tab) => lstMission.FindLast(mission => mission.tab == tab && mission.type == (int)MissionType.MissionPoint);
    public int GetMissionBase_PointTID(int tab) => GetMissionBase_Point(tab)?.TID ?? 0;

    /// <summary>Adds points to the counter of the mission's tab.</summary>
    public void AddMissionPoint(int tid, int point)
    {
        if (GetMissionBase(tid) is { } mission && GetMissionBase_Point(mission.tab) is { } counter) counter.SetCount(counter.currCount + point);
    }

    public List<int>? GetPointRewardRecvList(int tab) => dicRecvPointReward.GetValueOrDefault(tab);

    public void AddPointRewardRecv(int tid, int recvPoint)
    {
        if (GetMissionBase(tid) is not { } mission) return;
        if (!dicRecvPointReward.TryGetValue(mission.tab, out var points)) dicRecvPointReward.Add(mission.tab, points = []);
        if (!points.Contains(recvPoint)) points.Add(recvPoint);
    }

    /// <summary>Removes a tab's missions and rewards, because the server is about to send the current ones.</summary>
    public void Renew(int tab)
    {
        lstMission.RemoveAll(mission => mission.tab == tab);
        dicRecvPointReward.Remove(tab);
    }
}
