/*
 * Builds the lines of both teams from the match data. SetMatchManager sends each side through
 * SetTeamInfo, which copies the team's data, makes a line for each card in the lineup and applies
 * the substitutions last. Statistics of this match come from the load info, those of the mode from
 * a TeamRecord, and either may be null. Reset has to come before a rebuild, because a team ignores
 * a second line for the same card.
 */
namespace Ballclub;

/// <summary>Both teams of a match that the server simulates, for the screen that shows it. The game mode keeps them up to date.</summary>
public sealed partial class MatchDetailTeamManager
{
    public int playCount { get; private set; }
    public int remainCount { get; private set; }
    public MatchDetailTeam matchAwayTeam { get; } = new();
    public MatchDetailTeam matchHomeTeam { get; } = new();
    public Match.DataManager? dataMgr { get; private set; }

    /// <summary>
    /// The counts and dataMgr stay as they are.
    /// </summary>
    public void Reset()
    {
        matchAwayTeam.Reset();
        matchHomeTeam.Reset();
    }

    public void SetPlayCount(int playCount, int remainCount) => (this.playCount, this.remainCount) = (playCount, remainCount);

    public void SetMatchManager(Match.DataManager dataMgr, TeamRecord? awayRecord, TeamRecord? homeRecord)
    {
        this.dataMgr = dataMgr;
        SetAwayTeamInfo(dataMgr.teamMgr.awayTeam, dataMgr.gameLoader.awayTeamInfo, awayRecord);
        SetHomeTeamInfo(dataMgr.teamMgr.homeTeam, dataMgr.gameLoader.homeTeamInfo, homeRecord);
    }

    public void SetAwayTeamInfo(Match.TeamInfo? info, Match.xTeamLoadInfo? loadInfo, TeamRecord? record) => SetTeamInfo(info, loadInfo, record, isAway: true);
    public void SetHomeTeamInfo(Match.TeamInfo? info, Match.xTeamLoadInfo? loadInfo, TeamRecord? record) => SetTeamInfo(info, loadInfo, record, isAway: false);

    MatchDetailTeam Side(bool isAway) => isAway ? matchAwayTeam : matchHomeTeam;

    void SetTeamInfo(Match.TeamInfo? info, Match.xTeamLoadInfo? loadInfo, TeamRecord? record, bool isAway)
    {
        // Without this info the side keeps its former data.
        if (info == null) return;
        var team = Side(isAway);
        team.SetTeamInfo(info);
        team.SetBuffs(info.lstTeamBuff);
        SetMatchBatterDetailTeam(info, loadInfo, record, isAway);
        SetMatchPitcherDetailTeam(info, loadInfo, record, isAway);
        // Must follow both line builders, because SetChangeData finds the two players of a change
        // by their lines.
        if (loadInfo != null) team.SetChangeData(loadInfo.changeDataList);
    }

    public void SetMatchBatterDetailTeam(Match.TeamInfo? info, Match.xTeamLoadInfo? loadInfo, TeamRecord? record, bool isAway)
    {
        if (info == null) return;
        var team = Side(isAway);
        team.batterIndex = loadInfo?.batterIndex ?? 0;
        // OfType drops null entries, so an empty place gets no line.
        foreach (var card in info.GetLineupBatters().OfType<PlayerBase>())
        {
            var line = NewLine(card, loadInfo?.batterRecords);
            // A batter without a record keeps the mode statistics his line was created with.
            if (record?.FindBatterRecord(0, card.playerTID) is { } held) line.SetModeRecord(held.record);
            team.Add(line);
        }
    }

    public void SetMatchPitcherDetailTeam(Match.TeamInfo? info, Match.xTeamLoadInfo? loadInfo, TeamRecord? record, bool isAway)
    {
        if (info == null) return;
        var team = Side(isAway);
        team.pitcherIndex = loadInfo?.pitcherIndex ?? 0;
        foreach (var card in info.GetLineupPitchers().OfType<PlayerBase>())
        {
            var line = NewLine(card, loadInfo?.pitcherRecords);
            line.SetMatchPitchCount(loadInfo?.pitchCount ?? 0);
            if (record?.FindPitcherRecord(0, card.playerTID) is { } held) line.SetModeRecord(held.record);
            team.Add(line);
        }
    }

    static MatchPlayerData NewLine(PlayerBase card, List<Match.xPlayerRecord>? records)
    {
        var line = new MatchPlayerData(card);
        line.SetLineupIndex(card.lineupIndex);
        line.SetPosition((int)card.lineupPosition);
        // Sets rather than adds, so the last entry of a type wins. The cast to uint turns a
        // negative type into a huge number, -1 into 4294967295, so one comparison rejects both
        // ends of the range.
        foreach (var entry in records ?? [])
            if (entry.cardTID == card.playerTID && (uint)entry.recordType < RecordCount.Max) line.SetMatchRecord(entry.recordType, entry.recordValue);
        return line;
    }

    /// <summary>
    /// Works on the lines that exist already; on an empty team every change is skipped.
    /// </summary>
    public void SetAwayChangeData(List<Match.xChangeData> changes) => matchAwayTeam.SetChangeData(changes);
    public void SetHomeChangeData(List<Match.xChangeData> changes) => matchHomeTeam.SetChangeData(changes);
}
