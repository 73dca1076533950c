namespace Ballclub;

public enum RecordType { Batter, Pitcher, Streak, Real, Total, Max }

/// <summary>The statistics of one player.</summary>
public interface IRecord
{
    int uniqueID { get; }
    int cardTID { get; }
    int teamTID { get; }
    byte playerLevel { get; }
    byte playerRank { get; }
    RecordType recordType { get; }
}

/// <summary>The number of values in a batter's or a pitcher's statistics.</summary>
public static class RecordCount
{
    public const int Max = 18;
}
