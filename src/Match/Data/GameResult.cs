/*
 * Holds the outcome of one match: its score, both teams' records, the pitchers of record and the
 * half-inning in which it ended. Some values can be assigned from outside, while the validity
 * flag, the two scores and the user IDs can only be set by the class itself.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameResult
{
    /// <summary>
    /// Null until assigned, like the four objects below it, so readers have to check.
    /// </summary>
    public GameScoreboard? gameScore { get; set; }
    public GameSituation? gameSituation { get; set; }
    public UserPlayPattern? userPlayPattern { get; set; }
    public TeamRecord? awayTeamRecord { get; set; }
    public TeamRecord? homeTeamRecord { get; set; }
    public int mvpPlayerTID { get; set; }
    public int winPitcherTID { get; set; }
    public int losePitcherTID { get; set; }
    public int savePitcherTID { get; set; }
    public int awayStarterTID { get; set; }
    public int homeStarterTID { get; set; }
    public int finishInning { get; set; }
    public InningType finishInningType { get; set; } = default!;
    /// <summary>
    /// Stays false until the class itself sets it.
    /// </summary>
    public bool isValid { get; private set; }
    public int awayScore { get; private set; }
    public int homeScore { get; private set; }
    public int awayDeltaScore { get; private set; }
    public int homeDeltaScore { get; private set; }
    public int awayPitcherTID { get; private set; }
    public int homePitcherTID { get; private set; }
    public int winUserID { get; private set; }
    public int loseUserID { get; private set; }
    public void GatherBy(GameManager gameMgr) { }
    public void Clear() { }
    public void CopyTo(GameResult other) { }
}
