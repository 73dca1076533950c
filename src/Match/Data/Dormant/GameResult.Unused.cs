namespace Ballclub.Match;

public sealed partial class GameResult
{
    public bool isValid => gameScore != null;
    public int awayScore => gameScore?.awayScore ?? 0;
    public int homeScore => gameScore?.homeScore ?? 0;
    public int awayDeltaScore => awayScore - homeScore;
    public int homeDeltaScore => homeScore - awayScore;
    public int winUserID => UserOf(awayDeltaScore);
    public int loseUserID => UserOf(homeDeltaScore);
    int UserOf(int delta) => delta > 0 ? awayTeamRecord?.userID ?? 0 : delta < 0 ? homeTeamRecord?.userID ?? 0 : 0;

    /// <summary>Shares what <see cref="GatherBy"/> fills.</summary>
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
