namespace Ballclub.Season;

/// <summary>How far a season has come.</summary>
public enum SeriesType
{
    INVALID = -1,
    LEVEL_SELECT, PENNANT_RACE, PENNANT_RACE_END, PENNANT_RACE_TROPHY, POSTSEASON_PLAYOFF, POSTSEASON_FINAL,
    POSTSEASON_END, SEASON_CLEARREWARD, SEASON_END
}

/// <summary>What a difficulty's terms look at.</summary>
public interface ITerms
{
    EnterTerms.OpenType openType { get; }
    int clearDifficult { get; }
    int teamLv { get; }
    int teamRating { get; }
}
