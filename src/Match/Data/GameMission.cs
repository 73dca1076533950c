using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameMission
{
    public List<Mission> missions { get; private set; } = [];
    public bool isContinue { get; private set; }
    public bool isUseMission { get; private set; }
    public int missionCount { get; private set; }
    public Mission? Find(int uID) => default!;
    public void Add(Mission? mission) { }
    public bool Remove(int uID) => default!;
    public void Update(GameManager gameMgr, bool isMatchEnd) { }
    public void Control(GameManager gameMgr) { }
    public void Doing() { }
    public void Break() { }
    public void Continue() { }
    public bool IsAllClear() => default!;
    public int ClearCount() => default!;
    public List<Mission> GetClearMissions() => default!;
}
