/*
 * Lists the player's games in one post-season series, the play-off or the final. Apply takes the
 * series from SeasonManager, fetches the matches and gives the scroll view UpdateItems, which
 * binds a row to the match at its index. Clicks travel from the row through the window to the
 * owner's callbacks. Open and Refresh share Apply and differ in the stay flag.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Lists the games of a post-season series.</summary>
[Authored("the games of a post-season series")]
public sealed class SeasonPostRoundBoxUI : SeasonBoxUI<SeasonPostRoundBoxUI>
{
    [Authored] UnitScrollRectUI uiScrollRect = null!;
    [Authored] BoxFrameUI frameUI = null!;
    [Authored] Label? label_OK = null;

    List<SeasonMatch> lstMatch = [];
    SeriesType series;

    public Action<int>? onClickReward { get; set; }
    public Action<SeasonMatch.Status, int, SeriesType>? onClickRecord { get; set; }

    public static SeasonPostRoundBoxUI? Open()
    {
        var box = Show(UI.SeasonPostRoundBoxUI);
        box?.Apply(stay: false);
        return box;
    }

    /// <summary>
    /// Reloads the matches of an open window with stay set, unlike Open. If the window is closed,
    /// nothing happens.
    /// </summary>
    public static void Refresh() => Shown(UI.SeasonPostRoundBoxUI)?.Apply(stay: true);
    public static void Close() => Shown(UI.SeasonPostRoundBoxUI)?.OnClose();

    public override void Init() => UIUtil.SetText(label_OK, TextId.OK);

    public void Apply(bool stay)
    {
        var season = SeasonManager.Inst;
        series = season.roundBoxSeriesType;
        // Any series other than the play-off gets the title of the final.
        frameUI.SetTitle(series == SeriesType.POSTSEASON_PLAYOFF ? TextId.PlayOffGames : TextId.FinalGames);
        lstMatch = season.postSeason.GetMyTeamSeasonMatch(series, season.myTeamID);
        uiScrollRect.Show<SeasonPostRoundItemUI>(lstMatch.Count, UpdateItems, stay);
    }

    void UpdateItems(SeasonPostRoundItemUI row, int index)
    {
        // The lambdas read the window's callbacks at the time of the click, so the owner can set
        // them after Open has already filled the rows. They are assigned, not added, so binding a
        // row again doesn't make it answer twice.
        row.onClickReward = round => onClickReward?.Invoke(round);
        row.onClickRecord = (status, round, of) => onClickRecord?.Invoke(status, round, of);
        row.Apply(lstMatch[index], series);
    }

    [Authored] public void OnClickOk() => CloseWith(UIEffectSound.Ok);
}

/// <summary>A game of the post-season, with the result for each team.</summary>
[Authored("a game of a post-season series")]
public sealed class SeasonPostRoundItemUI : SeasonGameRowUI
{
    [Authored] UILabel? label_HomeResult = null, label_AwayResult = null;
    [Authored] Label? label_VS = null;

    public void Apply(SeasonMatch match, SeriesType series)
    {
        Init();
        Set(match, series);
        UIUtil.SetText(label_VS, TextId.SeasonVS);
        // The row is labelled with matchNo, whereas the callbacks of the base row pass on roundNo.
        UIUtil.SetText(label_Round, TextId.SeriesRoundN, match.matchNo);
        bool isOver = match.status == SeasonMatch.Status.MatchEnd;
        // An unfinished game shows 0 for both scores, while its result shows a dash.
        UIUtil.SetText(label_AwayScore, $"{(isOver ? match.awayScore : 0)}");
        UIUtil.SetText(label_HomeScore, $"{(isOver ? match.homeScore : 0)}");
        ShowResult(label_AwayResult, match, isHome: false, isOver);
        ShowResult(label_HomeResult, match, isHome: true, isOver);
    }

    static void ShowResult(UILabel? label, SeasonMatch match, bool isHome, bool isOver)
    {
        // ResultOf treats whatever it doesn't recognise as a loss, so its answer counts only once
        // the game is over. Until then the label has a dash in the drawn state. After a home win,
        // the home label gets Won and the away label gets Lost.
        var (state, text) = ResultOf(match.matchResult, isHome);
        UIUtil.SetText(label, isOver ? Manage.Utility.GetString(text) : "-");
        label?.UpdateState(isOver ? state : Drawn, applyChild: false);
    }
}
