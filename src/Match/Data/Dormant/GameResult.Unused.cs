/*
 * Derives scores, winner and loser from the stored result and can share that result with another
 * object. Each value is computed on reading, so it follows the score.
 */
namespace Ballclub.Match;

public sealed partial class GameResult
{
    public bool isValid => gameScore != null;
    /// <summary>
    /// A missing score also reads as 0, so only isValid tells it from a real 0.
    /// </summary>
    public int awayScore => gameScore?.awayScore ?? 0;
    public int homeScore => gameScore?.homeScore ?? 0;
    public int awayDeltaScore => awayScore - homeScore;
    public int homeDeltaScore => homeScore - awayScore;
    public int winUserID => UserOf(awayDeltaScore);
    /// <summary>
    /// UserOf gives the away user for a positive difference. At 3 to 5 the home difference is 2,
    /// which makes the away user the loser; a tie gives 0.
    /// </summary>
    public int loseUserID => UserOf(homeDeltaScore);
    int UserOf(int delta) => delta > 0 ? awayTeamRecord?.userID ?? 0 : delta < 0 ? homeTeamRecord?.userID ?? 0 : 0;

    /// <summary>Makes another result refer to the objects that <see cref="GatherBy"/> has filled in. They aren't copied.</summary>
    public void CopyTo(GameResult other)
    {
        (other.gameScore, other.gameSituation, other.userPlayPattern) = (gameScore, gameSituation, userPlayPattern);
        (other.awayTeamRecord, other.homeTeamRecord) = (awayTeamRecord, homeTeamRecord);
        (other.winPitcherTID, other.losePitcherTID, other.savePitcherTID) = (winPitcherTID, losePitcherTID, savePitcherTID);
        (other.awayStarterTID, other.homeStarterTID) = (awayStarterTID, homeStarterTID);
    }

    public int awayPitcherTID => awayDeltaScore > 0 ? winPitcherTID : losePitcherTID;
    public int homePitcherTID => homeDeltaScore > 0 ? winPitcherTID : losePitcherTID;
}
