namespace Ballclub.Season;

/// <summary>How far a season has come.</summary>
public enum SeriesType
{
    INVALID = -1,
    LEVEL_SELECT, PANNENT_RACE, PANNENT_RACE_END, PANNENT_RACE_TROPHY, POSTSEASON_PLAYOFF, POSTSEASON_FINAL,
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
