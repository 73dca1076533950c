using Ballclub.Match;
using Ballclub.Season;

namespace Ballclub;

// The game that is being watched or played, and what it adds to the season.
public sealed partial class SeasonManager
{
    /// <summary>Adds a value to a player's statistics of the season.</summary>
    public void RefreshRecord(int _teamID, int _playerID, int _record, int _value)
    {
        if (PlayerTBL.GetData(_playerID) is { } player) seasonRecord.RefreshRecord(_teamID, _playerID, _record, _value, player.IsPitcher);
    }

    /// <summary>Sets both teams of a game, with their players' statistics of the season.</summary>
    public void SetMatchDetailTeam(DataManager? dataMgr)
    {
        if (dataMgr == null) return;
        matchDetail.SetPlayCount(seasonInfo.GetPlayCount(), seasonInfo.originalPlayCount);
        matchDetail.SetMatchManager(dataMgr, seasonRecord.FindByTeamID(dataMgr.awayTeamTID), seasonRecord.FindByTeamID(dataMgr.homeTeamTID));
    }

    /// <summary>Updates the screen's comparison of both teams with what a side's players have done in the game so far.</summary>
    public void RefreshMatchRecord(TeamInfo _teamInfo, xTeamLoadInfo _xInfo, bool isAway)
    {
        var detail = isAway ? matchDetail.matchAwayTeam : matchDetail.matchHomeTeam;
        Refresh(_teamInfo.GetLineupPitchers(), _xInfo.pitcherRecords, detail.FindPitcherData);
        Refresh(_teamInfo.GetLineupBatters(), _xInfo.batterRecords, detail.FindBatterData);

        static void Refresh(PlayerBase?[] lineup, List<xPlayerRecord> records, Func<int, MatchPlayerData?> find)
        {
            foreach (var record in records)
                if (Array.Exists(lineup, card => card?.playerTID == record.cardTID)) find(record.cardTID)?.SetMatchRecord(record.recordType, record.recordValue);
        }
    }

    /// <summary>The result sheet of the game in progress.</summary>
    public RoundRecord GetRecordData()
    {
        var loader = matchDataMgr.gameLoader;
        var match = new MatchRecord();
        match.SetRoundMatch(seasonInfo.roundNo, seasonInfo.matchNo);
        match.SetInningType((int)loader.playInningType);
        match.SetInning(loader.playInning);
        match.SetSeasonMatch(FindMatchByTeamID(seasonInfo.roundNo, myTeamID, isForce: true));
        if (match.seasonMatch != null) match.seasonMatch.status = SeasonMatch.Status.Playing;
        Fill(match, match.awayRecord, loader.awayTeamInfo, matchDataMgr.teamMgr.awayTeam, isHome: false, card => seasonRecord.FindByPitcher(loader.awayTeamInfo.teamTID, card));
        Fill(match, match.homeRecord, loader.homeTeamInfo, matchDataMgr.teamMgr.homeTeam, isHome: true, card => seasonRecord.FindByPitcher(loader.homeTeamInfo.teamTID, card));
        var round = new RoundRecord { round = seasonInfo.roundNo, myTeamID = myTeamID };
        round.SetRecord(match);
        return round;
    }

    /// <param name="seasonOf">Returns a pitcher's statistics before this match, if he has any.</param>
    internal static void Fill(MatchRecord match, MatchRecord.TeamRecord team, xTeamLoadInfo info, TeamInfo? setup, bool isHome, Func<int, PitcherRecord?> seasonOf)
    {
        team.SetTeamID(info.teamTID);
        team.SetUserID(info.userID);
        match.SetTeamScore(info.score, isHome);
        var batting = info.GetTeamBatterRecord();
        team.baseRecord.SetHits(batting.HIT);
        // This counts like the sheet of a finished match: a hit batter is a walk, and pitchers can make errors.
        team.baseRecord.SetErrors(batting.GetRecord(BatterRecord.Type.BError) + info.pitcherRecords.Where(static record => record.recordType == (int)PitcherRecord.Type.PError).Sum(static record => record.recordValue));
        team.baseRecord.SetBalls(batting.BSD);
        if (setup?.startPitcher is { } starter)
        {
            var line = seasonOf(starter.playerTID);
            team.SetPitcher(starter.playerTID, line?.GetRecord(PitcherRecord.Type.Win) ?? 0, line?.GetRecord(PitcherRecord.Type.Lose) ?? 0);
        }
        foreach (var inning in info.inningScore) match.AddScore(isHome ? 1 : 0, inning.inning, inning.score);
        foreach (var record in info.batterRecords)
            if ((BatterRecord.Type)record.recordType is BatterRecord.Type.Hit2 or BatterRecord.Type.Hit3 or BatterRecord.Type.Homerun or BatterRecord.Type.StealSuccess)
                team.SetSimulRecord((BatterRecord.Type)record.recordType, 0, record.cardTID);
        foreach (var change in info.changeDataList) team.SetChangeData(new MatchRecord.ChangeRecord(change.inCardTID, change.outCardTID, change.inning));
    }
}
