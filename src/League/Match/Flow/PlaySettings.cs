/*
 * Describes kinds of match and times of day as table rows. Read fills a row in column order, and a
 * static converter turns a number from the file into an enum value, or into Max if it doesn't know
 * the number.
 */
namespace Ballclub;

/// <summary>
/// The positions 0 to 3 aren't the numbers in the file, so a cast won't do: 1 means Inning1 there,
/// but (PlayRuleType)1 is Inning4.
/// </summary>
public enum PlayRuleType { Inning1, Inning4, Inning9, TieBreaking, Max }

/// <summary>Innings and pitches for a kind of match. No mode uses them.</summary>
public sealed class PlayTypeSettingData : IKeyedRow
{
    [CountsUp(1)] public int TID;
    [Valid("0 1 4 9", Each = true), Unique] public PlayRuleType playRuleType;
    [AtMost(nameof(endInning))] public int startInning;
    public int endInning;
    [AtMost(nameof(maxPitchCount))] public int minPitchCount;
    public int maxPitchCount;

    public int Key => TID;

    /// <summary>The file counts innings and writes 0 for a tie-break.</summary>
    public static PlayRuleType ConvertPlayType(int type) => type switch
    {
        0 => PlayRuleType.TieBreaking,
        1 => PlayRuleType.Inning1,
        4 => PlayRuleType.Inning4,
        9 => PlayRuleType.Inning9,
        _ => PlayRuleType.Max
    };

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        playRuleType = ConvertPlayType(cells.Int());
        startInning = cells.Int();
        endInning = cells.Int();
        minPitchCount = cells.Int();
        maxPitchCount = cells.Int();
    }
}

public enum TimeType { Day, Sunset, Night, Max }

/// <summary>A time of day and how often a match is played then.</summary>
public sealed class TimeSettingData : IKeyedRow
{
    [Valid("1..3", Each = true), Unique] public int TID;
    [Valid("1..")] public int prob;
    public bool timeActive;
    [TextId] public int nameTID;
    public TimeType timeType;

    public int Key => TID;

    /// <summary>
    /// Shifts by one, because the numbers start at 1 and the enum at 0: 3 gives Night, 4 gives Max.
    /// </summary>
    public static TimeType ConvertTimeType(int tid) => tid is >= 1 and <= 3 ? (TimeType)(tid - 1) : TimeType.Max;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        prob = cells.Int();
        timeActive = cells.Flag();
        nameTID = cells.Int();
        // Has no cell of its own. It is derived from TID, which must be read first.
        timeType = ConvertTimeType(TID);
    }
}
