using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchDetailTeam
{
    public int teamTID, teamGroupID, teamUniform, badgeTID;
    public List<Roster.TeamBuffSlotInfo> lstBuff = [];
    public int batterIndex, pitcherIndex, starter;
    public bool myTeam;
    public List<MatchPlayerData> lstMatchPitcher { get; private set; } = [];
    public List<MatchPlayerData> lstMatchBatter { get; private set; } = [];
    public PlayerBase? startPitcher { get; private set; }
    public void Reset() { }
    public void SetTeamInfo(Match.TeamInfo info) { }
    public void SetBuffs(List<Roster.TeamBuffSlotInfo> buffs) { }
    public void AddPitcher(MatchPlayerData line) { }
    public void AddBatter(MatchPlayerData line) { }
    public MatchPlayerData? FindPitcherData(int cardTID) => default!;
    public MatchPlayerData? FindBatterData(int cardTID) => default!;
    public PlayerBase? GetLineupPitcher(int index) => default!;
    public PlayerBase? GetLineupBatter(int index) => default!;
    public void SetChangeData(List<Match.xChangeData> changes) { }
    public int CompareIndex(MatchPlayerData left, MatchPlayerData right) => default!;
    public static int ComparePitcher(MatchPlayerData left, MatchPlayerData right) => default!;
    public static int CompareBatter(MatchPlayerData left, MatchPlayerData right) => default!;
    public static int CompareByLineupIndex(MatchPlayerData left, MatchPlayerData right) => default!;
}
