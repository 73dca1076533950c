using Ballclub.Match;
using Ballclub.Platform.Canvas;
using Ballclub.Season;

namespace Ballclub;

/// <summary>Texts that name a match after its game mode and round.</summary>
static class ModeWords
{
    const int SeasonMode = TextId.Season, Round = TextId.NRoundN, RankedMatch = TextId.RankedMatch2, CampaignMatch = TextId.Campaign;

    static MatchNews season => MatchNews.Of(GameMode.Season);

    public static bool IsPostSeason => season.series is SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL;

    /// <summary>The text for the end of a match; null if there is none.</summary>
    /// <param name="isCounted">True if the season already includes this match's result.</param>
    public static string? MatchLine(GameMode mode, bool isCounted) => mode switch
    {
        GameMode.Pvp => Manage.Utility.GetString(TextId.ScoreRankedMatch),
        GameMode.Campaign => Manage.Utility.GetString(TextId.ScoreCampaign),
        GameMode.Season => season.series switch
        {
            SeriesType.POSTSEASON_FINAL => Manage.Utility.GetStringFormat(TextId.ScoreFinalRoundN, PostGame(isCounted)),
            SeriesType.POSTSEASON_PLAYOFF => Manage.Utility.GetStringFormat(TextId.ScorePlayOffRoundN, PostGame(isCounted)),
            SeriesType.PENNANT_RACE => Manage.Utility.GetStringFormat(TextId.ScorePennantRaceRoundN, season.roundNo + 1),
            _ => null,
        },
        _ => null,
    };

    /// <summary>
    /// The number of a post-season game. During the post-season, <c>roundNo</c> is the number of games whose results are
    /// counted. In the pennant race, it only goes up when all clubs have played.
    /// </summary>
    static int PostGame(bool isCounted) => isCounted ? season.roundNo : season.roundNo + 1;

    static int SeriesName => season.series switch
    {
        SeriesType.POSTSEASON_FINAL => TextId.SeasonFinal,
        SeriesType.POSTSEASON_PLAYOFF => TextId.SeasonPlayOff,
        SeriesType.PENNANT_RACE => TextId.SeasonPennantRace,
        _ => 0,
    };

    /// <summary>One line, or two for a season's match.</summary>
    public static void Show(Platform.World.SceneObject? plate, Label? mode, Label? seasonMode, Label? round)
    {
        var now = TheMatch.dataMgr?.gameMode;
        bool isSeason = now == GameMode.Season;
        UIUtil.SetActive(plate, now is GameMode.Season or GameMode.Pvp or GameMode.Campaign);
        UIUtil.SetActive(mode, !isSeason);
        UIUtil.SetActive(seasonMode, isSeason);
        UIUtil.SetActive(round, isSeason);
        if (now == GameMode.Pvp) UIUtil.SetText(mode, RankedMatch);
        if (now == GameMode.Campaign) UIUtil.SetText(mode, CampaignMatch);
        if (!isSeason) return;
        UIUtil.SetText(seasonMode, SeasonMode);
        UIUtil.SetText(round, Round, SeriesName == 0 ? "" : Manage.Utility.GetString(SeriesName), season.roundNo + 1);
    }
}
