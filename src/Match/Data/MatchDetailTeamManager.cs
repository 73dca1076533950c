using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchDetailTeamManager
{
    public int playCount { get; private set; }
    public int remainCount { get; private set; }
    public MatchDetailTeam matchAwayTeam { get; private set; } = new();
    public MatchDetailTeam matchHomeTeam { get; private set; } = new();
    public Match.DataManager? dataMgr { get; private set; }
    public void Reset() { }
    public void SetPlayCount(int playCount, int remainCount) { }
    public void SetMatchManager(Match.DataManager dataMgr, TeamRecord? awayRecord, TeamRecord? homeRecord) { }
    public void SetAwayTeamInfo(Match.TeamInfo? info, Match.xTeamLoadInfo? loadInfo, TeamRecord? record) { }
    public void SetHomeTeamInfo(Match.TeamInfo? info, Match.xTeamLoadInfo? loadInfo, TeamRecord? record) { }
    public void SetMatchBatterDetailTeam(Match.TeamInfo? info, Match.xTeamLoadInfo? loadInfo, TeamRecord? record, bool isAway) { }
    public void SetMatchPitcherDetailTeam(Match.TeamInfo? info, Match.xTeamLoadInfo? loadInfo, TeamRecord? record, bool isAway) { }
    public void SetAwayChangeData(List<Match.xChangeData> changes) { }
    public void SetHomeChangeData(List<Match.xChangeData> changes) { }
    public void AddAwayTeam(MatchPlayerData? line) { }
    public void AddHomeTeam(MatchPlayerData? line) { }
    public MatchPlayerData? FindAwayData(MatchPlayerData line) => default!;
    public MatchPlayerData? FindHomeData(MatchPlayerData line) => default!;
    public MatchPlayerData? FindAwayData(int playerTID, bool isPitcher) => default!;
    public MatchPlayerData? FindHomeData(int playerTID, bool isPitcher) => default!;
}
