using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class Team
{
    public Team(GameManager gameMgr) { }
    public GameManager? gameMgr { get; private set; }
    public TeamInfo teamInfo { get; private set; } = default!;
    public int userCode { get; private set; }
    public ControlType controlType { get; set; }
    public MatchPlayerStatus matchPlayerState { get; set; }
    public int pauseCount { get; set; }
    public bool isPitcherChange { get; set; }
    public Dictionary<PlayerPosition, Player> defender { get; private set; } = [];
    public Player?[] batters { get; private set; } = [];
    public Player?[] pitchers { get; private set; } = [];
    public int curBattingOrder { get; private set; }
    public ZoneRect[]? pitchAnalysisZone { get; private set; }
    public int[] pitchAnalysis { get; private set; } = [];
    public int[] pitchTypeAnalysis { get; private set; } = [];
    public bool isMyTeam { get; private set; }
    public bool isControl { get; private set; }
    public bool isAI { get; private set; }
    public bool catcherLead { get; private set; }
    public bool autoDefThrow { get; private set; }
    public bool autoBaseRun { get; private set; }
    public FieldType fieldType { get; private set; } = default!;
    public Player? catcher { get; private set; }
    public Player? pitcher { get; private set; }
    public Player? curBatter { get; private set; }
    public int Overall { get; private set; }
    public bool Initialize(TeamInfo? info) => default!;
    public bool Initialize_Tutorial(TeamInfo info) => default!;
    public void Destroy() { }
    public void Update() { }
    public void LateUpdate() { }
    public Player? GetDefender(PlayerPosition position) => default!;
    public Player? FindBatter(int cardTID) => default!;
    public Player? FindPitcher(int cardTID) => default!;
    public Player? FindPlayer(int cardTID) => default!;
    public Player? FindBatterByIndex(int slot) => default!;
    public bool LocatePosition(Player? player) => default!;
    public void IncBattingOrder() { }
    public void SetBattingOrder(int index) { }
    public void OnNextBatter() { }
    public void RefreshPitchAnalysisZone() { }
    public void IncPitchAnalysisData(float x, float y, PitchType pitchType) { }
    public bool ChangePlayer(int inning, int outCardTID, int inCardTID) => default!;
}
