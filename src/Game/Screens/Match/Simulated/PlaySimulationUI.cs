/*
 * Follows one simulated match with a coroutine that ticks once a second. Init wires the children,
 * SetTeamInfo shows the emblems, and Apply takes the match and starts the ticks. While the status
 * is Wait, the ticks count down and then call onEnterSimul; while it is SingleSimul, they count
 * the time played. The status is read from the data manager each time and is never set here, so
 * the scene must change it and then call Adjust. The buttons only switch what is visible, pause
 * the ticks and call back.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;

namespace Ballclub;

/// <summary>
/// A match that the server simulates while the player watches: the wait before it, its length so far, the current pitcher
/// and batter, and the button to join it. This screen sends no requests. It reports what the player wants to the scene
/// around it.
/// </summary>
[Authored("a game that the server plays")]
public sealed partial class PlaySimulationUI : UIBase
{
    /// <summary>How many seconds pass before the next game begins.</summary>
    public const int WAITCOUNT = Match.SetInfo.WholeWait;
    const int Running = TextId.TheGameIsBeingSimulated, DontJoin = TextId.DontJoin, StartsIn = TextId.StartsInN, Games = TextId.SeasonNOfNOrdered, Ranked = TextId.RankedMatch, PlayedFor = TextId.PlayedForN;

    [Authored] Label? label_Desc = null, label_EnterStop = null, label_Time = null, label_PlayCount = null, label_PlayTime = null;
    [Authored] SceneObject? go_GameCounting = null, go_Waiting = null, go_Playing = null;
    [Authored("the way into the game, until it is over")] SceneObject? way = null;
    [Authored("joins the game")] Button? btn_EnterAction = null;
    [Authored("and takes that back")] Button? btn_StopAction = null;
    /// <summary>
    /// Also serves as state: OnClickCancel reads its visibility to decide whether games can be
    /// cancelled.
    /// </summary>
    [Authored("more games are ordered")] SceneObject? img_StopIcon = null;
    [Authored] PlaySimulCardUI? simulCardUI = null;
    [Authored] SeasonMenuUI? menuUI = null;
    [Authored] TeamInfo? homeTeam = null, awayTeam = null;
    [Authored] Unit.UnitStringUI? texts = null;

    /// <summary>
    /// Both are in seconds. The wait is written back to setInfo at each tick, but the time played
    /// is counted only here once the simulation runs.
    /// </summary>
    int waitTime, playTime;
    /// <summary>
    /// False from Apply until the first Adjust, so the team boxes stay shut during the wait.
    /// </summary>
    bool isEnable;
    /// <summary>True after the player has decided to join the game, which then waits for him.</summary>
    bool isJoining;

    public MatchDetailTeamManager? matchTeamMgr { get; private set; }

    // --- Callbacks to the scene

    public Action? onEnterSimul { get; set; }
    public Action? onEnterAction { get; set; }
    public Action? onCancelAction { get; set; }
    public Action<SeriesType>? onOpenRoundBox { get; set; }
    public Action? onOpenCancelBox { get; set; }
    public Action<int>? onChangeRoster { get; set; }
    public Action? onOpenClearBox { get; set; }
    public Action<FieldType>? onOpenTeamInfo { get; set; }
    public Func<PlayerBase, SceneObject, ToolTipUI?>? onClickCard { get; set; }

    /// <summary>
    /// Null until Apply has accepted a match. The status is then the default value of its enum.
    /// </summary>
    DataManager? dataMgr => matchTeamMgr?.dataMgr;
    MatchNetStatus status => dataMgr?.matchStatus ?? default;

    /// <summary>
    /// The children get lambdas that read this screen's callbacks at the moment of the click. The
    /// scene can therefore set or replace its callbacks after Init, and a callback that is not set
    /// is ignored.
    /// </summary>
    public override void Init()
    {
        base.Init();
        if (menuUI != null)
        {
            menuUI.Init();
            menuUI.onChangeRoster = roster => onChangeRoster?.Invoke(roster);
            menuUI.onOpenRoundBox = series => onOpenRoundBox?.Invoke(series);
            menuUI.onOpenClearBox = () => onOpenClearBox?.Invoke();
        }
        homeTeam?.Init();
        awayTeam?.Init();
        if (simulCardUI != null)
        {
            simulCardUI.onClickCard = (card, place) => onClickCard?.Invoke(card, place);
            simulCardUI.Init();
        }
        texts?.Apply();
        UIUtil.SetText(label_Desc, Running);
        UIUtil.SetText(label_EnterStop, DontJoin);
    }

    /// <summary>
    /// Apply does not touch the emblems, so the caller has to pass the two clubs here as well.
    /// </summary>
    public void SetTeamInfo(int homeTID, int awayTID)
    {
        homeTeam?.Apply(homeTID, isHome: true);
        awayTeam?.Apply(awayTID, isHome: false);
    }

    /// <summary>Shows a new game.</summary>
    public void Apply(MatchDetailTeamManager? matchTeamMgr)
    {
        // Without data the call changes nothing, and the previous match stays on the screen.
        if (matchTeamMgr?.dataMgr is not { } data) return;
        // Has to come before RefreshStatus, because status and dataMgr are read through this
        // property.
        this.matchTeamMgr = matchTeamMgr;
        RefreshStatus();
        bool isSeason = data.gameMode == GameMode.Season;
        if (isSeason) menuUI?.Apply();
        menuUI?.SetActive(isSeason);
        // The icon needs a season and further games in the order. With playCount 3 and remainCount
        // 10 it is visible; with 10 and 10 it is hidden.
        SetStopIcon(isSeason && matchTeamMgr.playCount != matchTeamMgr.remainCount);

        isEnable = false;
        playTime = data.setInfo.playTime;
        // A simulation that is already running can be shown in full at once, so Adjust also
        // unlocks the team boxes. The branch for the wait refreshes only the cards and leaves them
        // locked.
        if (status == MatchNetStatus.SingleSimul) Adjust();
        else if (status == MatchNetStatus.Wait)
        {
            waitTime = data.setInfo.waitTime;
            playTime = data.setInfo.playTime = 0;
            // The first pitcher and batter are already known.
            RefreshCards();
        }
        // Resets isJoining too. If it were still true from the previous game, OnTimer would return
        // at once and both times would stand still.
        SetActiveStopBtn(false);
        this.Run(Count(), nameof(Count));
    }

    /// <summary>
    /// Only a visible menu is asked; otherwise the answer is false.
    /// </summary>
    public override bool Shuts() => menuUI is { isActive: true } && menuUI.Shuts();

    /// <summary>Updates the screen after news from the server, a reward, or a change of the roster.</summary>
    public void Adjust()
    {
        if (menuUI is { isActive: true }) menuUI.Adjust();
        RefreshStatus();
        RefreshCards();
        isEnable = true;
    }

    void RefreshStatus()
    {
        UIUtil.SetActive(go_Waiting, status == MatchNetStatus.Wait);
        UIUtil.SetActive(go_Playing, status == MatchNetStatus.SingleSimul);
        UIUtil.SetActive(way, status != MatchNetStatus.End);
        // In other game modes the label keeps its text.
        if (dataMgr?.gameMode == GameMode.Pvp) UIUtil.SetText(label_PlayCount, Ranked);
        // dataMgr is reached through matchTeamMgr, so a matching mode means that matchTeamMgr is
        // set.
        if (dataMgr?.gameMode == GameMode.Season) UIUtil.SetText(label_PlayCount, Games, matchTeamMgr!.playCount, matchTeamMgr.remainCount);
    }

    void RefreshCards()
    {
        // Nothing changes on the cards until both the game and the teams are there.
        if (dataMgr is not { gameLoader: { } game } || matchTeamMgr is not { } teams) return;
        // An inning type of 0 means that the away team bats. With type 0 and an away batterIndex
        // of 3, the cards show the away team's batter 3 and the home team's startPitcher, and the
        // pitcher stands on the right. If the team info is missing, the index is 0.
        var (batting, fielding, order) = game.playInningType == 0
            ? (teams.matchAwayTeam, teams.matchHomeTeam, game.awayTeamInfo?.batterIndex)
            : (teams.matchHomeTeam, teams.matchAwayTeam, game.homeTeamInfo?.batterIndex);
        simulCardUI?.SetHalves(isHomePitching: game.playInningType == 0);
        simulCardUI?.SetPlayer(batting.GetLineupBatter(order ?? 0), fielding.startPitcher);
    }

    /// <summary>Updates the times once a second while the screen is visible.</summary>
    IEnumerator<Wait> Count()
    {
        while (true)
        {
            // Runs before the pause, so the label is filled at once. The first tick already
            // counts: a wait of 5 first appears as 4.
            OnTimer();
            yield return Wait.Seconds(1);
        }
    }

    void OnTimer()
    {
        // While the user is joining, both times are frozen, but the coroutine goes on. After a
        // cancel they continue from the same values.
        if (isJoining || dataMgr is not { setInfo: { } set }) return;
        if (status == MatchNetStatus.SingleSimul)
        {
            playTime++;
            ShowPlayTime();
        }
        else if (status == MatchNetStatus.Wait)
        {
            // Stops at 0, so the label never shows a negative number. The copy in setInfo lets a
            // later Apply resume the countdown.
            if (waitTime > 0) set.waitTime = --waitTime;
            UIUtil.SetText(label_Time, StartsIn, waitTime);
            if (waitTime >= 1) return;
            // The countdown is over: setInfo gets the full wait again for the next game. The local
            // waitTime stays 0, so onEnterSimul is called at each further tick until the status is
            // no longer Wait.
            set.waitTime = WAITCOUNT;
            playTime = set.playTime = 0;
            ShowPlayTime();
            OnEnterSimul();
        }
    }

    void ShowPlayTime() => UIUtil.SetText(label_PlayTime, PlayedFor, Manage.Utility.ToTimeString(playTime));

    // --- Buttons

    public void SetStopIcon(bool value) => UIUtil.SetActive(img_StopIcon, value);

    /// <summary>
    /// Exactly one of the two buttons is visible, and isJoining changes with them. Change it only
    /// through this method, or the buttons and the paused times no longer agree.
    /// </summary>
    public void SetActiveStopBtn(bool isActive)
    {
        isJoining = isActive;
        UIUtil.SetActive(btn_StopAction, isActive);
        UIUtil.SetActive(btn_EnterAction, !isActive);
    }

    void OnEnterSimul() => onEnterSimul?.Invoke();

    [Authored]
    public void OnEnterAction()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // Pauses the times before the scene hears of the wish to join, so the countdown cannot run
        // out in between.
        SetActiveStopBtn(true);
        if (status == MatchNetStatus.Wait) UIUtil.SetActive(go_GameCounting, false);
        onEnterAction?.Invoke();
    }

    [Authored]
    public void OnEnterStopAction()
    {
        AppSound.PlayUISound(UIEffectSound.Cancel);
        SetActiveStopBtn(false);
        UIUtil.SetActive(go_GameCounting, true);
        onCancelAction?.Invoke();
    }

    [Authored]
    public void OnClickCancel()
    {
        // The button does nothing while the icon is hidden, as it is outside a season or in the
        // last game ordered.
        if (img_StopIcon is { Active: true }) onOpenCancelBox?.Invoke();
    }

    [Authored]
    public void OnOpenTeamInfoBox(FieldType type)
    {
        if (isEnable) onOpenTeamInfo?.Invoke(type);
    }

    /// <summary>A club's emblem.</summary>
    public sealed class TeamInfo
    {
        [Authored] Emblem3DUnit? unit_Emblem = null;

        public void Init() => unit_Emblem?.Init();
        public void Apply(int teamTID, bool isHome) => ClubArt.ShowEmblem(unit_Emblem, teamTID, isHome, EmblemState.Appear);
    }
}
