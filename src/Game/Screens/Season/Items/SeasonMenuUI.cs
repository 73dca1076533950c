using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;

namespace Ballclub;

/// <summary>
/// The season's menu, which is on each page with a game. It shows the current roster, the games of each series, and how
/// many goals are reached. The page handles the buttons.
/// </summary>
[Authored("the season's menu")]
public sealed class SeasonMenuUI : UIBase
{
    const int InUse = TextId.ThisRosterIsAlreadyInUse;

    [Authored("the rosters to choose from")] SceneObject? go_RosterGroup = null;
    [Authored] RosterButtonsUI? rosters = null;
    [Authored("the roster that plays")] Label? img_RosterImg = null;
    [Authored] Label? label_Game = null, label_playOffGame = null, label_PostGame = null, label_ClearCount = null;
    [Authored] Button? btn_PlayOff = null, btn_Post = null;
    [Authored("rounds still pay, for each series")] SceneObject[] go_RewardDot = [];

    /// <summary>The series, each with its own games and rewards.</summary>
    public static readonly SeriesType[] Series = [SeriesType.PENNANT_RACE, SeriesType.POSTSEASON_PLAYOFF, SeriesType.POSTSEASON_FINAL];

    public Action<int>? onChangeRoster { get; set; }
    public Action<SeriesType>? onOpenRoundBox { get; set; }
    public Action? onOpenClearBox { get; set; }

    static SeasonManager seasonMgr => SeasonManager.Inst;

    public override void Init()
    {
        if (rosters != null) rosters.onChangeRoster = OnChangeRoster;
    }

    public void Apply()
    {
        UIUtil.SetText(img_RosterImg, RosterPreviewToolTipUI.LetterOf(GetRosterNo()));
        UIUtil.SetText(label_Game, TextId.RoundCountN, seasonMgr.GetSeasonMatchCount(SeriesType.PENNANT_RACE));
        UIUtil.SetText(label_playOffGame, TextId.RoundCountN, seasonMgr.GetSeasonMatchCount(SeriesType.POSTSEASON_PLAYOFF));
        UIUtil.SetText(label_PostGame, TextId.RoundCountN, seasonMgr.GetSeasonMatchCount(SeriesType.POSTSEASON_FINAL));
        MarkRewards();
        UIUtil.SetActive(go_RosterGroup, false);
        UIUtil.SetActive(btn_PlayOff, IsActiveBtn(SeriesType.POSTSEASON_PLAYOFF));
        UIUtil.SetActive(btn_Post, IsActiveBtn(SeriesType.POSTSEASON_FINAL));
        if (seasonMgr.GetCurrDifficult() is { lstClear: { } terms }) UIUtil.SetText(label_ClearCount, TextId.SeasonClearCount, terms.Count(seasonMgr.IsClear), terms.Count);
    }

    /// <summary>Updates the menu after a change. If the list of rosters is open, it stays open.</summary>
    public void Adjust()
    {
        MarkRewards();
        rosters?.Apply(seasonMgr.seasonInfo.playRosterNo);
    }

    void MarkRewards()
    {
        for (int i = 0; i < go_RewardDot.Length; i++) go_RewardDot[i].Active = FindReward(Series[i]) != null;
    }

    /// <summary>Returns the first game of a series whose reward hasn't been collected.</summary>
    public static SeasonMatch? FindReward(SeriesType series) =>
        (series == SeriesType.PENNANT_RACE ? seasonMgr.pennantRace.GetMyTeamSeasonMatch(seasonMgr.myTeamID) : seasonMgr.postSeason.GetMyTeamSeasonMatch(series, seasonMgr.myTeamID))
            .Find(static match => match.canReceive);

    /// <summary>Returns the roster of the current game, or the one for the next game if none is running.</summary>
    public static int GetRosterNo() => seasonMgr.seasonInfo.bPlaying ? seasonMgr.matchDataMgr.teamMgr.GetUserTeam()?.rosterNo ?? 0 : seasonMgr.seasonInfo.playRosterNo;

    /// <summary>Returns true if there are games of that series to show.</summary>
    public static bool IsActiveBtn(SeriesType series) => (series, seasonMgr.seriesType) switch
    {
        (SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL, SeriesType.SEASON_END) => seasonMgr.postSeason.FindSeedByTeamID(series, seasonMgr.myTeamID) != null,
        (SeriesType.POSTSEASON_FINAL, SeriesType.POSTSEASON_FINAL) => true,
        (SeriesType.POSTSEASON_PLAYOFF, SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL) => true,
        _ => false,
    };

    // --- Rosters

    [Authored]
    public void OnClickRosterOpen()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        UIUtil.SetActive(go_RosterGroup, go_RosterGroup is { Active: false });
        rosters?.Apply(seasonMgr.seasonInfo.playRosterNo);
    }

    /// <summary>The back key first closes the list of rosters, if it is open.</summary>
    public override bool Shuts()
    {
        if (go_RosterGroup is not { Active: true }) return false;
        go_RosterGroup.Active = false;
        return true;
    }

    void OnChangeRoster(int rosterNo)
    {
        if (rosterNo == seasonMgr.seasonInfo.playRosterNo) ToastUI.Active(InUse);
        else onChangeRoster?.Invoke(rosterNo);
    }

    // --- Windows

    [Authored] public void OnOpenRoundBox(SeriesType series) => onOpenRoundBox?.Invoke(series);
    [Authored] public void OnOpenClearBox() => onOpenClearBox?.Invoke();
}
