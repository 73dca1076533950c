namespace Ballclub.Match;

/// <summary>The goals within a match.</summary>
public sealed class GameMission
{
    const int All = -1;

    public List<Mission> missions { get; } = [];
    public bool isContinue { get; private set; }
    public bool isUseMission => missions.Count > 0;
    public int missionCount => missions.Count;

    public Mission? Find(int uID) => missions.Find(mission => mission.uID == uID);

    public void Add(Mission? mission)
    {
        if (mission != null) missions.Add(mission);
    }

    /// <summary>-1 removes all.</summary>
    public bool Remove(int uID)
    {
        if (uID != All) return Find(uID) is { } mission && missions.Remove(mission);
        missions.Clear();
        return true;
    }

    public void Update(GameManager gameMgr, bool isMatchEnd)
    {
        foreach (var mission in missions) mission.Checking(gameMgr, isMatchEnd);
    }

    public void Control(GameManager gameMgr)
    {
        foreach (var mission in missions) mission.Setting(gameMgr);
    }

    public void Doing()
    {
        foreach (var mission in missions) mission.OnDoing();
    }

    public void Break()
    {
        foreach (var mission in missions) mission.OnBreaking();
    }

    public void Continue() => isContinue = true;
    public bool IsAllClear() => missions.TrueForAll(static mission => mission.isReady || mission.isClear);
    public int ClearCount() => GetClearMissions().Count;
    public List<Mission> GetClearMissions() => missions.FindAll(static mission => mission.isClear);
}
