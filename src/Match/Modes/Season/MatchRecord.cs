namespace Ballclub.Season;

/// <summary>The result of a game of a round.</summary>
public sealed partial class MatchRecord
{
    public sealed class TeamRecord
    {
        public int teamTID { get; set; }
    }

    public int roundNo { get; private set; }
    public int matchNo { get; private set; }
    public TeamRecord awayRecord { get; } = new();
    public TeamRecord homeRecord { get; } = new();

    public void SetRoundMatch(int round, int matchNo) => (roundNo, this.matchNo) = (round, matchNo);
    public bool IsMyTeamMatch(int teamID) => awayRecord.teamTID == teamID || homeRecord.teamTID == teamID;
}
