/*
 * Lists the pennant race round by round and provides the row base that the post-season list
 * shares. Apply fetches the matches of the player's club, and the scroll view calls UpdateItems to
 * bind a SeasonRoundItemUI to a match by index. SeasonGameRowUI holds the match and its series,
 * chooses the control at the end of the row and raises the clicks, which the window forwards to
 * its owner. Open moves the list to a starting row, while Refresh leaves its position alone.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>
/// Lists the rounds of the pennant race with the games of the player's club. It starts at the next round. If the race is
/// over, it starts at the first round whose reward hasn't been collected.
/// </summary>
[Authored("the rounds of the pennant race")]
public sealed class SeasonRoundBoxUI : SeasonBoxUI<SeasonRoundBoxUI>
{
    [Authored("the rounds")] UnitScrollRectUI infiniteScroll = null!;
    [Authored] BoxFrameUI frameUI = null!;
    [Authored] Label? label_OK = null, label_Reset = null;

    /// <summary>
    /// Replaced by each Apply. The indexes given to UpdateItems refer to this list, so it has to be
    /// set before the scroll view is shown.
    /// </summary>
    List<SeasonMatch> lstMatch = [];

    public Action? onClickOpenReset { get; set; }
    public Action<int>? onClickReward { get; set; }
    public Action<SeasonMatch.Status, int, SeriesType>? onClickRecord { get; set; }

    static SeasonManager seasonMgr => SeasonManager.Inst;

    public static SeasonRoundBoxUI? Open()
    {
        var box = Show(UI.SeasonRoundBoxUI);
        box?.Apply(stay: false);
        return box;
    }

    /// <summary>Updates the window after a reward was collected.</summary>
    public static void Refresh() => Shown(UI.SeasonRoundBoxUI)?.Apply(stay: true);
    public static void Close() => Shown(UI.SeasonRoundBoxUI)?.OnClose();

    public override void Init()
    {
        frameUI.SetTitle(TextId.SeasonPennantRace);
        UIUtil.SetText(label_OK, TextId.OK);
        UIUtil.SetText(label_Reset, TextId.GiveUp);
    }

    public void Apply(bool stay)
    {
        lstMatch = seasonMgr.pennantRace.GetMyTeamSeasonMatch(seasonMgr.myTeamID);
        infiniteScroll.Show<SeasonRoundItemUI>(lstMatch.Count, UpdateItems, stay);
        // After the pennant race, <c>roundNo</c> belongs to a later series.
        int first = seasonMgr.seriesType == SeriesType.PENNANT_RACE ? seasonMgr.seasonInfo.roundNo - 2 : lstMatch.FindIndex(static match => match.canReceive);
        // During the race, roundNo 8 gives index 6. Round 1 gives -1, and so does FindIndex if no
        // reward is waiting, so Math.Max turns both into the top of the list. With stay set, the
        // jump is skipped and the player keeps his place after collecting a reward.
        if (!stay && infiniteScroll.scrollRect is InfiniteScrollRect list) list.ResetPosition(Math.Max(first, 0));
    }

    void UpdateItems(SeasonRoundItemUI row, int index)
    {
        var match = lstMatch[index];
        // Assigning replaces the handler from an earlier binding, so a click is reported once. The
        // callback is looked up at the click, which lets the owner set it after Open.
        row.onClickReward = round => onClickReward?.Invoke(round);
        row.onClickRecord = (status, round, series) => onClickRecord?.Invoke(status, round, series);
        row.Apply(match, match.homeTeamID == seasonMgr.myTeamID, SeriesType.PENNANT_RACE);
    }

    [Authored] public void OnClickOk() => CloseWith(UIEffectSound.Ok);
    [Authored] public void OnClickOpenReset() => onClickOpenReset?.Invoke();
}

/// <summary>The base of a game's row in all series: the button at its end, and the badges beside the score.</summary>
public abstract class SeasonGameRowUI : UIBase
{
    /// <summary>
    /// These numbers are passed to UILabel.UpdateState as the state of the result label, so they
    /// must agree with the states set up there. Drawn also serves as the neutral look of a game
    /// that isn't over.
    /// </summary>
    protected const int Won = 0, Lost = 1, Drawn = 2;

    [Authored] protected Label? label_Round = null, label_AwayScore = null, label_HomeScore = null;
    [Authored] Button? btn_Reward = null, btn_View = null, btn_Playing = null;
    [Authored] Label? label_Reward = null, label_View = null, label_Playing = null, label_StandBy = null;
    [Authored] RawImage? tex_Away = null, tex_Home = null;

    /// <summary>
    /// Remembered from Set, because a click on the record must also tell which series the round
    /// belongs to.
    /// </summary>
    SeriesType series;

    public SeasonMatch? match { get; private set; }
    /// <summary>
    /// Gives 0 until Set has stored a match.
    /// </summary>
    public int roundNo => match?.roundNo ?? 0;
    public Action<int>? onClickReward { get; set; }
    public Action<SeasonMatch.Status, int, SeriesType>? onClickRecord { get; set; }

    public override void Init()
    {
        UIUtil.SetText(label_Reward, TextId.SeasonReceive);
        UIUtil.SetText(label_View, TextId.Results);
        UIUtil.SetText(label_Playing, TextId.Playing);
        UIUtil.SetText(label_StandBy, TextId.Waiting);
    }

    protected void Set(SeasonMatch match, SeriesType series)
    {
        (this.match, this.series) = (match, series);
        SetButtons(match.status, match.canReceive);
        SetBadge(tex_Away, match.awayTeamID);
        SetBadge(tex_Home, match.homeTeamID);
    }

    /// <summary>Shows one of the four buttons or texts at the end of the row.</summary>
    protected void SetButtons(SeasonMatch.Status status, bool canReceive)
    {
        // A finished game shows the reward button while its reward can be collected and the
        // results button afterwards. The reward button looks at canReceive alone, so just one
        // control shows only if canReceive is limited to finished games.
        UIUtil.SetActive(label_StandBy, status == SeasonMatch.Status.StandBy);
        UIUtil.SetActive(btn_Playing, status == SeasonMatch.Status.Playing);
        UIUtil.SetActive(btn_Reward, canReceive);
        UIUtil.SetActive(btn_View, status == SeasonMatch.Status.MatchEnd && !canReceive);
    }

    static void SetBadge(RawImage? image, int teamID) => UIUtil.SetRawImage(image, Manage.Utility.GetBadgeImage(TeamListTBL.GetData(teamID)?.teamEmblemName));

    /// <summary>Returns a team's result as a state and a text.</summary>
    protected static (int State, int Text) ResultOf(MatchOutcome homeResult, bool isHome) => homeResult switch
    {
        MatchOutcome.Draw => (Drawn, TextId.SeasonDraw),
        MatchOutcome.Win when isHome => (Won, TextId.Win),
        MatchOutcome.Loss when !isHome => (Won, TextId.Win),
        _ => (Lost, TextId.Loss),
    };

    [Authored] public void OnClickReward() => onClickReward?.Invoke(roundNo);

    [Authored]
    public void OnClickRecord()
    {
        // A row that has no match yet raises nothing here.
        if (match != null) onClickRecord?.Invoke(match.status, match.roundNo, series);
    }
}

/// <summary>A round in the list, with the game of the player's club.</summary>
[Authored("a round of the pennant race")]
public sealed class SeasonRoundItemUI : SeasonGameRowUI
{
    [Authored] SceneObject? go_DayOffGroup = null, go_CenterGroup = null, go_PlayTimeGroup = null;
    [Authored] Vell.UI.UILabel? label_Result = null;
    [Authored] Label? label_PlayTime = null, label_DayOff = null;

    public override void Init()
    {
        base.Init();
        UIUtil.SetText(label_DayOff, TextId.DayOff);
    }

    public void Apply(SeasonMatch match, bool isHome, SeriesType series)
    {
        // The fixed texts are written again on each binding, so a row needs no separate setup
        // before it is used.
        Init();
        Set(match, series);
        // The two groups exclude each other, and both are set each time because the row may have
        // shown the other kind of round before.
        UIUtil.SetActive(go_CenterGroup, !match.isDayOff);
        UIUtil.SetActive(go_DayOffGroup, match.isDayOff);
        UIUtil.SetText(label_Round, TextId.SeasonRoundN, match.roundNo);
        bool isOver = match.status == SeasonMatch.Status.MatchEnd;
        UIUtil.SetActive(go_PlayTimeGroup, isOver && !match.isDayOff);
        // A day off has no score, time or result to write. The groups above must be switched
        // before this return, or a row that last showed a game would keep its look.
        if (match.isDayOff) return;
        UIUtil.SetText(label_PlayTime, TextId.SeasonTimeN, Manage.Utility.ToExpireTimerString_Colon(match.playSecond));
        UIUtil.SetText(label_AwayScore, isOver ? $"{match.awayScore}" : "-");
        UIUtil.SetText(label_HomeScore, isOver ? $"{match.homeScore}" : "-");
        // The result is turned to the player's side: a home loss reads as a win if his club is
        // away. Until the game ends, the text is a dash in the drawn state, since ResultOf would
        // report an undecided game as lost.
        var (state, text) = ResultOf(match.matchResult, isHome);
        UIUtil.SetText(label_Result, isOver ? Manage.Utility.GetString(text) : "-");
        label_Result?.UpdateState(isOver ? state : Drawn, applyChild: false);
    }
}
