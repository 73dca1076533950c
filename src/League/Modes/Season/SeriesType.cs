namespace Ballclub.Season;

/// <summary>The stages of a season. Players' files contain these numbers, so they must not change.</summary>
public enum SeriesType
{
    INVALID = -1,
    LEVEL_SELECT = 0, PENNANT_RACE = 1, PENNANT_RACE_END = 2, PENNANT_RACE_TROPHY = 3,
    POSTSEASON_PLAYOFF = 4, POSTSEASON_FINAL = 5, POSTSEASON_END = 6, SEASON_CLEARREWARD = 7, SEASON_END = 8,
}

/// <summary>The player's values that the conditions of a difficulty check.</summary>
public interface ITerms
{
    EnterTerms.OpenType openType { get; }
    int clearDifficult { get; }
    int teamLv { get; }
    int teamRating { get; }
}
