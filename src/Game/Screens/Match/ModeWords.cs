using Ballclub.Match;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>What the modes know about a match and its clubs, for the screens that name it.</summary>
static class ModeWords
{
    public readonly record struct Standing(int win, int draw, int lose);
    public readonly record struct Final(int Away, int Home, bool IsAwayMine, bool IsHomeMine);

    /// <summary>How a club has done in its mode so far.</summary>
    public static Standing? StandingOf(GameMode mode, TeamInfo team, bool isHome) => null;

    /// <summary>Of a ranked match's side.</summary>
    public static (int Number, int Score)? RankOf(bool isHome) => null;

    public static bool IsPostSeason => false;

    /// <summary>A match that a server has played to its end.</summary>
    public static Final? FinalScore(DataManager data) => null;

    /// <summary>Which match it was.</summary>
    public static string? MatchLine(GameMode mode) => mode switch
    {
        GameMode.Pvp => Manage.Utility.GetString(2001009),
        GameMode.Campaign => Manage.Utility.GetString(2001010),
        _ => null,
    };

    /// <summary>One line, or two for a season's match.</summary>
    public static void Show(Platform.World.SceneObject? plate, Label? mode, Label? season, Label? round)
    {
        var now = Instance.dataMgr?.gameMode;
        UIUtil.SetActive(plate, now is GameMode.Season or GameMode.Pvp or GameMode.Campaign);
        UIUtil.SetActive(mode, now != GameMode.Season);
        UIUtil.SetActive(season, now == GameMode.Season);
        UIUtil.SetActive(round, now == GameMode.Season);
        if (now == GameMode.Pvp) UIUtil.SetText(mode, 1107549);
        if (now == GameMode.Campaign) UIUtil.SetText(mode, 1061033);
    }
}
