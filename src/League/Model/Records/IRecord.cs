namespace Ballclub;

public enum RecordType { Batter, Pitcher, Streak, Real, Total, Max }

/// <summary>A line of statistics of one player.</summary>
public interface IRecord
{
    int uniqueID { get; }
    int cardTID { get; }
    int teamTID { get; }
    byte playerLevel { get; }
    byte playerRank { get; }
    RecordType recordType { get; }
}

/// <summary>Room for the counters of a batter or pitcher.</summary>
public static class RecordCount
{
    public const int Max = 18;
}
