/*
 * Runs the first ranked page: it asks the server for the season data, shows the player's standing
 * and the ranking, and sends on what the buttons ask for. Enter registers the answers, connects
 * the page's callbacks and requests the data; the answer reaches Apply, which reveals the page,
 * asks for past matches and starts the clock. Later answers go to Refresh, which redraws from
 * PvpMatchManager without starting the ranking over. The UI classes hold no season data of their
 * own beyond the last SetInfo, and report clicks through callbacks that the scene sets.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The first page, with the player's standing and the ranking.</summary>
public sealed class PvpMatchLobbyScene(PvpMatchScene scene) : PvpMatchMenuScene(scene, Type.Lobby, isRootScene: true, isBackScene: true)
{
    /// <summary>
    /// Is null if the page couldn't be shown. Answers may still arrive then, which is why later
    /// uses check it.
    /// </summary>
    PvpMatchLobbySceneUI? ui;

    protected override string RefreshKey => "PvpMatchLobbyRefresh";

    public override void Enter()
    {
        base.Enter();
        packetReg.Register(PROTOCOL_TYPE.A_PVP_LOAD, UI.PvpMatchScene, Apply);
        // A further ranking page goes to Refresh, not to Apply, because Apply would start the list
        // again from page 1.
        packetReg.Register(PROTOCOL_TYPE.A_PVP_RANKING, UI.PvpMatchScene, Refresh);
        ui = sceneUI?.ActiveUI(sceneType) as PvpMatchLobbySceneUI;
        if (ui == null) return;
        ui.onClickBack = OnClickBack;
        ui.onClickMatching = OnClickMatching;
        ui.onNextPage = OnNextPage;
        ui.onClickTeamRank = OnClickTeamRank;
        ui.onClickReward = OnClickReward;
        ui.onClickHistory = OnClickHistory;
        // The page stays hidden until the server's answer. If a match is running, that is shown instead.
        ui.SetActive(false);
        // Sent last, when the handlers and callbacks are in place for the answer.
        GProtocol.OnSend_R_PVP_LOAD();
    }

    public void Apply()
    {
        // Reveals the page that Enter has hidden, unless a match is running.
        if (!pvpMatchMgr.isPlay) ui?.SetActive(true);
        ui?.Apply();
        // A player who has left a match is shown its result. On a slow connection, the match server may only learn that
        // he left after this page was requested.
        if (pvpMatchMgr is { isPlay: false, isLeft: true })
        {
            // If the match is over, the flag makes the answer to the request for past matches
            // below open the history window, and clearing isLeft keeps that from happening again.
            // If it isn't over, the data is loaded again after a delay. That answer runs Apply
            // once more, so the check repeats until the match is over or isLeft is cleared.
            if (pvpMatchMgr.isOver) (isHistoryAsked, pvpMatchMgr.isLeft) = (true, false);
            else scene.After(1, nameof(Apply), static () =>
            {
                // Checked again because isLeft may have changed during the delay, for example when
                // IsPlay has started a new match.
                if (pvpMatchMgr.isLeft) GProtocol.OnSend_R_PVP_LOAD();
            });
        }
        // There may still be rewards from the last season.
        GProtocol.OnSend_R_PVP_ROUND();
        // The fresh data answers both requests, so the clock may send them again when the next
        // time runs out.
        isSend = isSeasonReLoad = false;
        StartTimes();
    }

    public override void Refresh() => ui?.Refresh();

    /// <summary>Called when the player has got new free matches. When the next ones are due, they can be requested again.</summary>
    public override void Adjust()
    {
        base.Adjust();
        // Cleared here because the refill has arrived. While it is set, the clock won't ask for
        // another one.
        isSend = false;
        Refresh();
    }

    // --- Times

    protected override bool IsRefillDue => info.ticketTime.isExpire;

    protected override void ShowTimes()
    {
        ui?.UpdateSeasonTime();
        // The countdown is visible only without free matches, so its text needs no update
        // otherwise. PvpMatchInfoGroupUI.SetTicket draws the line at the same count.
        if (info.ticketCount < 1) ui?.UpdateTicketTime();
    }

    // --- Buttons

    /// <summary>Requests the opponents. The answer opens their page.</summary>
    public static void OnClickMatching()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        GProtocol.OnSend_R_PVP_MATCH_TEAM_LIST();
    }

    public static void OnNextPage(int page) => GProtocol.OnSend_R_PVP_RANKING(page);
}

[Authored("the ranked season: the player's place and everybody else's")]
public sealed class PvpMatchLobbySceneUI : UIBase
{
    [Authored] PvpMatchInfoGroupUI infoGroupUI = null!;
    [Authored] PvpMatchRankerGroupUI rankerGroupUI = null!;
    [Authored("until the season ends")] Label? label_RemainTime = null;
    [Authored] Label? label_Challenge = null;

    public Action? onClickBack { get; set; }
    public Action? onClickMatching { get; set; }
    public Action? onClickTeamRank { get; set; }
    public Action? onClickReward { get; set; }
    public Action? onClickHistory { get; set; }
    public Action<int>? onNextPage { get; set; }

    static PvpMatchManager pvpMatchMgr => PvpMatchManager.Inst;

    public override void Init()
    {
        UIUtil.SetText(label_Challenge, TextId.FindOpponents);
        infoGroupUI.Init();
        // The callbacks are wrapped, not copied, because the scene sets them after the page has
        // been activated. The wrapper reads the value that is there at the click.
        infoGroupUI.onClickRank = () => onClickTeamRank?.Invoke();
        infoGroupUI.onClickReward = () => onClickReward?.Invoke();
        infoGroupUI.onClickHistory = () => onClickHistory?.Invoke();
        rankerGroupUI.Init();
        rankerGroupUI.onNextPage = page => onNextPage?.Invoke(page);
    }

    public void Apply()
    {
        infoGroupUI.Apply(pvpMatchMgr.info);
        rankerGroupUI.Apply(pvpMatchMgr.rankingList);
    }

    public void Refresh()
    {
        infoGroupUI.Apply(pvpMatchMgr.info);
        // Unlike Apply, this keeps the scroll position and the page count. It also runs for
        // changes that don't touch the ranking, such as a new badge or a used item.
        rankerGroupUI.Refresh(pvpMatchMgr.rankingList);
    }

    public void UpdateSeasonTime()
    {
        // When the season has run out, the label keeps its last text until the clock's request has
        // brought the next season's data.
        if (!pvpMatchMgr.info.seasonTime.isExpire) UIUtil.SetText(label_RemainTime, TextId.SeasonEndsInN, Manage.Utility.ToExpireTimerString(pvpMatchMgr.info.seasonTime));
    }

    public void UpdateTicketTime() => infoGroupUI.UpdateTicketTime();

    [Authored]
    public void OnClickBack()
    {
        AppSound.PlayUISound(UIEffectSound.Back);
        onClickBack?.Invoke();
    }

    [Authored] public void OnClickMating() => onClickMatching?.Invoke();
}

/// <summary>The player's standing, and his free and bought tickets. It is a panel on one page and a bar on the other.</summary>
[Authored("how the player stands in the ranked season")]
public sealed class PvpMatchInfoGroupUI : UIBase
{
    [Authored] Vell.UI.UISpriteAtlas? img_TeamBG = null;
    [Authored] Label? label_Rating = null, label_Name = null, label_WDL = null, label_WinRate = null, label_Rank = null, label_Score = null;
    [Authored("free matches")] Label? label_Ticket = null;
    [Authored("a match's reward waits")] SceneObject? go_RewardDot = null;
    [Authored("until there are free matches again")] Label? label_TicketTime = null;
    [Authored("bought tickets")] Label? label_PvpTicket = null;

    public Pvp.SetInfo? info { get; private set; }
    public Action? onClickRank { get; set; }
    public Action? onClickReward { get; set; }
    public Action? onClickHistory { get; set; }

    public void Apply(Pvp.SetInfo? info)
    {
        if (info == null) return;
        this.info = info;
        SetMyInfo();
        // A player without a rank entry gets 0, which SetRank shows as "-".
        SetRank(info.myRank?.rank ?? 0);
        SetTeam(info.myRank?.teamGroupID ?? 0);
        SetTicket(info.ticketCount >= 1);
        // The dot depends on the list of past matches, which is requested separately. When that
        // answer arrives, OnHistory refreshes the page and so this dot.
        UIUtil.SetActive(go_RewardDot, PvpMatchManager.Inst.historyList.hasReward);
    }

    public void SetMyInfo()
    {
        // Without a rank entry these labels keep their text.
        if (info?.myRank is not { } mine) return;
        UIUtil.SetText(label_Rating, NumberTexts.Of(Manage.Rating.Utility.GetRatingByTeamManage()));
        UIUtil.SetText(label_Name, UserInfo.Inst.accountName);
        UIUtil.SetText(label_WDL, TextId.NWNLND, info.win, info.lose, info.draw);
        // Shows at most one decimal and leaves out a zero: 62.5 stays 62.5, and 60.0 becomes 60.
        UIUtil.SetText(label_WinRate, TextId.RankedNPercent, $"{info.winRate:0.#}");
        UIUtil.SetText(label_Score, NumberTexts.Of(mine.score));
    }

    public void SetRank(int rank) => UIUtil.SetText(label_Rank, rank < 1 ? "-" : NumberTexts.Of(rank));

    public void SetTeam(int teamGroupID)
    {
        if (TeamGroupTBL.GetData(teamGroupID) is { } club) UIUtil.SetSpriteImage(img_TeamBG, UIUtil.GetAtlas(club.lobbyAtlasName), "MAIN_MENU_PVP_BTN");
    }

    public void SetTicket(bool hasTicket)
    {
        // The number of free matches and the countdown take turns: one is hidden whenever the
        // other is shown.
        UIUtil.SetActive(label_Ticket, hasTicket);
        UIUtil.SetActive(label_TicketTime, !hasTicket);
        UIUtil.SetText(label_Ticket, NumberTexts.Of(info?.ticketCount ?? 0));
        UIUtil.SetText(label_PvpTicket, NumberTexts.Of(info?.challengeCount ?? 0));
        if (!hasTicket) UpdateTicketTime();
    }

    public void UpdateTicketTime() => UIUtil.SetText(label_TicketTime, info == null ? "" : Manage.Utility.ToExpireTimerString_Colon2(info.ticketTime));

    [Authored] public void OnClickRank() => onClickRank?.Invoke();
    [Authored] public void OnClickReward() => onClickReward?.Invoke();
    [Authored] public void OnClickHistory() => onClickHistory?.Invoke();
}
