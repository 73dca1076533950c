/*
 * Keeps the missions of a match and passes each update, control and break on to them in the order
 * in which they were added.
 */
namespace Ballclub.Match;

/// <summary>The goals within a match.</summary>
public sealed partial class GameMission
{
    const int All = -1;

    public List<Mission> missions { get; } = [];
    public bool isContinue { get; private set; }
    public bool isUseMission => missions.Count > 0;

    public Mission? Find(int uID) => missions.Find(mission => mission.uID == uID);

    public void Add(Mission? mission)
    {
        if (mission != null) missions.Add(mission);
    }

    /// <summary>-1 removes all.</summary>
    public bool Remove(int uID)
    {
        // False if no mission has this ID. Only the first match is removed.
        if (uID != All) return Find(uID) is { } mission && missions.Remove(mission);
        missions.Clear();
        return true;
    }

    public void Update(GameManager gameMgr, bool isMatchEnd)
    {
        // A mission must not add or remove missions while it is checked, because changing the list
        // breaks the foreach with an exception.
        foreach (var mission in missions) mission.Checking(gameMgr, isMatchEnd);
    }

    public void Control(GameManager gameMgr)
    {
        foreach (var mission in missions) mission.Setting(gameMgr);
    }

    public void Break()
    {
        foreach (var mission in missions) mission.OnBreaking();
    }

    /// <summary>
    /// Nothing in this class sets it back to false.
    /// </summary>
    public void Continue() => isContinue = true;
}
