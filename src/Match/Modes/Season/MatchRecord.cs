namespace Ballclub.Season;

/// <summary>The result of a game of a round.</summary>
public sealed class MatchRecord
{
    public sealed class TeamRecord
    {
        public int teamTID { get; set; }
    }

    /// <summary>A play worth telling of.</summary>
    public sealed class SimulRecord
    {
        public enum SimulRecordType { None, FinalHit, HomeRun, Hit3, Hit2, Steal }

        public SimulRecordType type;
        public byte inningNo;
        public int teamTID;
        public PlayerData? pData;
    }

    /// <summary>One man came in for another.</summary>
    public sealed class ChangeRecord
    {
        public byte inning;
        public PlayerData? inData, outData;
    }

    public int roundNo { get; private set; }
    public int matchNo { get; private set; }
    public TeamRecord awayRecord { get; } = new();
    public TeamRecord homeRecord { get; } = new();

    public void SetRoundMatch(int round, int matchNo) => (roundNo, this.matchNo) = (round, matchNo);
    public bool IsMyTeamMatch(int teamID) => awayRecord.teamTID == teamID || homeRecord.teamTID == teamID;
}
