using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class TeamRecorder
{
    public bool isUser { get; private set; }
    public int userID { get; private set; }
    public int teamTID { get; private set; }
    public int holdCondition { get; private set; }
    public BaseRecord? record { get; private set; }
    public List<PlayerRecorder> playerRecorders { get; private set; } = [];
    public int MaxPitcherOrder { get; private set; }
    public bool Initialize(Team team, BaseRecord line) => default!;
    public PlayerRecorder? NewPlayerRecorder(PlayerBase card, bool isUser) => default!;
    public void GameStart(Team team) { }
    public void GameEnd() { }
    public PlayerRecorder? GetPitcherByOrder(int order) => default!;
    public PlayerRecorder? GetBatterByOrder(int lineup, int order) => default!;
    public int MaxBatterOrder(int lineup) => default!;
    public PlayerRecorder? FindPlayerRecorder(int uniqueID) => default!;
    public void AddHits(int value) { }
    public void AddError(int value) { }
    public void AddBaseOnBalls(int value) { }
    public void SetHoldCondition(int value) { }
    public void RefreshRecords() { }
    public TeamRecord GetTeamRecord() => default!;
    public void Reset() { }
    public void Destroy() { }
}
