/*
 * Takes a snapshot of a match. GatherBy reads the scoreboard, play-by-play and pitchers of record
 * as they stand at the call, so it belongs after GameEnd, which closes the credits; Clear empties
 * the snapshot.
 */
namespace Ballclub.Match;

/// <summary>The result of a match: copies of its scoreboard, play-by-play and statistics.</summary>
public sealed partial class GameResult
{
    public GameScoreboard? gameScore { get; set; }
    public GameSituation? gameSituation { get; set; }
    public UserPlayPattern? userPlayPattern { get; set; }
    public TeamRecord? awayTeamRecord { get; set; }
    public TeamRecord? homeTeamRecord { get; set; }
    /// <summary>Only the server sets this value, and also the last inning and its half.</summary>
    public int mvpPlayerTID { get; set; }
    /// <summary>
    /// These come from the recorder's winPitcherUID and its siblings, which return a cardTID in
    /// spite of their names, and 0 if nobody qualifies, as in a tie.
    /// </summary>
    public int winPitcherTID { get; set; }
    public int losePitcherTID { get; set; }
    public int savePitcherTID { get; set; }
    public int awayStarterTID { get; set; }
    public int homeStarterTID { get; set; }
    public int finishInning { get; set; }
    public InningType finishInningType { get; set; }

    public void GatherBy(GameManager gameMgr)
    {
        var recorder = gameMgr.gameRecorder;
        gameScore = gameMgr.gameInfo.gameScore.Clone();
        gameSituation = gameMgr.gameSituation.Clone();
        // Without a pattern, the value from an earlier call stays.
        if (gameMgr.userPlayPattern != null) userPlayPattern = gameMgr.userPlayPattern.Clone();
        (awayTeamRecord, homeTeamRecord) = (recorder.awayTeam.GetTeamRecord(), recorder.homeTeam.GetTeamRecord());
        (winPitcherTID, losePitcherTID, savePitcherTID) = (recorder.winPitcherUID, recorder.losePitcherUID, recorder.savePitcherUID);
        if (gameMgr.awayTeam.teamInfo.startPitcher is { } away) awayStarterTID = away.playerTID;
        if (gameMgr.homeTeam.teamInfo.startPitcher is { } home) homeStarterTID = home.playerTID;
    }

    public void Clear()
    {
        (gameScore, gameSituation, userPlayPattern, awayTeamRecord, homeTeamRecord) = (null, null, null, null, null);
        // 0 stands for no pitcher; mvpPlayerTID, finishInning and finishInningType keep their
        // values.
        winPitcherTID = losePitcherTID = savePitcherTID = awayStarterTID = homeStarterTID = 0;
    }
}
