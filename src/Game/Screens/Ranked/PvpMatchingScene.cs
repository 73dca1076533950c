/*
 * Lets the player pick an opponent, search for new ones and choose the roster that plays.
 * PvpMatchingScene listens for the server's answers and sends the requests; PvpMatchingSceneUI
 * draws from PvpMatchManager and reports taps through callbacks that the scene sets in Enter. A
 * tap on an opponent travels from the item through the group and the screen to the scene, which
 * starts the match. The page doesn't change counts, opponents or roster itself: it sends a request
 * and draws again from the manager's data.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Pvp;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The second page: five opponents to choose from, and the roster that will play against them.</summary>
public sealed class PvpMatchingScene(PvpMatchScene scene) : PvpMatchMenuScene(scene, Type.Matching, isRootScene: false, isBackScene: true)
{
    PvpMatchingSceneUI? ui;

    protected override string RefreshKey => "PvpMatchingRefresh";

    public override void Enter()
    {
        base.Enter();
        // The handlers are registered before the screen exists. They read ui when an answer
        // arrives, not now, and the calls on it tolerate null.
        packetReg.Register(PROTOCOL_TYPE.A_PVP_LOAD, UI.PvpMatchScene, () =>
        {
            Apply();
            // Whatever the reason for this request was, a new season may have begun, with other opponents.
            OnSendMatchTeamList();
        });
        // The answer to a search isn't used to draw the opponents; it leads to a request for the
        // new list.
        packetReg.Register(PROTOCOL_TYPE.A_PVP_MATCH_TEAM_REROLL, UI.PvpMatchScene, OnSendMatchTeamList);
        packetReg.Register(PROTOCOL_TYPE.A_ROSTER_COPY, UI.PvpMatchScene, () => ui?.SetRoster());
        ui = sceneUI?.ActiveUI(sceneType) as PvpMatchingSceneUI;
        // Without a screen there is nothing to fill, so the timers aren't started from here
        // either.
        if (ui == null) return;
        ui.onClickBack = OnClickBack;
        ui.onClickPlay = OnClickPlay;
        ui.onClickReroll = OnClickReroll;
        ui.onClickTeamRank = OnClickTeamRank;
        ui.onClickReward = OnClickReward;
        ui.onClickHistory = OnClickHistory;
        ui.onChangeRoster = OnChangeRoster;
        Apply();
    }

    public override void Adjust()
    {
        base.Adjust();
        Apply();
    }

    /// <summary>
    /// Draws the whole page, clears both flags and starts the timers again. The last two steps
    /// happen even if there is no screen.
    /// </summary>
    public void Apply()
    {
        ui?.Apply();
        isSend = isSeasonReLoad = false;
        StartTimes();
    }

    /// <summary>
    /// Lighter than Apply: it renews the player's data and the opponents, but leaves the searches,
    /// the roster, the flags and the timers alone.
    /// </summary>
    public override void Refresh() => ui?.Refresh();

    // --- Times. One request renews both free matches and free searches.

    protected override bool IsRefillDue => info.ticketTime.isExpire || info.rerollTime.isExpire;

    /// <summary>
    /// A countdown is only written while nothing is left of what it refills. With two tickets and
    /// no searches, only the time of the searches is updated.
    /// </summary>
    protected override void ShowTimes()
    {
        if (info.ticketCount < 1) ui?.UpdateTicketTime();
        if (info.rerollCount < 1) ui?.UpdateRerollTime();
    }

    // --- Buttons

    public static void OnSendMatchTeamList() => GProtocol.OnSend_R_PVP_MATCH_TEAM_LIST();

    public static void OnClickPlay(int slotNo)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        Play(slotNo, isRevenge: false);
    }

    public override void OnClickRevenge(int roundNo)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        base.OnClickRevenge(roundNo);
    }

    /// <summary>
    /// Searches at once while free searches are left, and otherwise asks for payment first. The
    /// request is the same in both cases and carries no price.
    /// </summary>
    public static void OnClickReroll()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (info.rerollCount > 0)
        {
            GProtocol.OnSend_R_PVP_MATCH_TEAM_REROLL();
            return;
        }
        int cost = PvpConfigTBL.GetData(PvpConfigType.PVP_MATCH_REROLL_COST);
        // The same number from the table is used as MoneyType for the balance and as MsgCostType
        // for the message, so both enums have to agree on their values.
        var money = (MoneyType)PvpConfigTBL.GetData(PvpConfigType.PVP_MATCH_REROLL_COST_TYPE);
        MessageCostBoxUI.Open((MsgCostType)money, answer =>
        {
            // Any answer but Cash ends here without a request. The balance is checked after the
            // answer, so it counts as it is at that moment.
            if (answer != MsgCostType.Cash) return;
            if (Manage.Utility.CheckUserMoney(money, cost)) GProtocol.OnSend_R_PVP_MATCH_TEAM_REROLL();
            else ToastUI.Active(TextId.NotEnoughMoney);
        }, TextId.LookForNewOpponents, 0, cost, TextId.Notice, TextId.FiveNewOpponentsAreDrawn);
    }

    public static void OnChangeRoster(int rosterNo)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // Rosters count from 0: with three of them, 0 to 2 are sent, and 3 only makes the sound.
        if (rosterNo < UserTeamManager.Inst.rosterCount) GProtocol.OnSend_R_PVP_UPDATE_ROSTERNO((byte)rosterNo);
    }
}

[Authored("five opponents to choose from")]
public sealed class PvpMatchingSceneUI : UIBase
{
    const double SearchPause = 0.5;

    [Authored] PvpMatchInfoGroupUI infoGroupUI = null!;
    [Authored] PvpMatchingMatchGroupUI matchGroupUI = null!;
    [Authored] RosterButtonsUI rosters = null!;
    [Authored] Label? label_Reroll = null;
    [Authored("free searches left")] Label? label_RerollCount = null;
    [Authored("until there are free ones again")] Label? label_RerollTime = null;

    /// <summary>
    /// Starts at the lowest value, so the first press is never taken for a double click.
    /// </summary>
    double searched = double.MinValue;

    public Action? onClickBack { get; set; }
    public Action? onClickTeamRank { get; set; }
    public Action? onClickReward { get; set; }
    public Action? onClickHistory { get; set; }
    public Action? onClickReroll { get; set; }
    public Action<int>? onChangeRoster { get; set; }
    public Action<int>? onClickPlay { get; set; }

    static PvpMatchManager pvpMatchMgr => PvpMatchManager.Inst;

    /// <summary>The roster that the server has stored. If it refuses a choice, the player can try again.</summary>
    static int currRoster => pvpMatchMgr.info.rosterNo;

    /// <summary>
    /// The lambdas look up the callbacks at the moment of a tap. This lets Init run before the
    /// scene has set them in Enter, and lets the scene replace them later.
    /// </summary>
    public override void Init()
    {
        infoGroupUI.Init();
        infoGroupUI.onClickRank = () => onClickTeamRank?.Invoke();
        infoGroupUI.onClickReward = () => onClickReward?.Invoke();
        infoGroupUI.onClickHistory = () => onClickHistory?.Invoke();
        matchGroupUI.Init();
        matchGroupUI.onClickPlay = slot => onClickPlay?.Invoke(slot);
        rosters.onChangeRoster = OnChangeRoster;
        UIUtil.SetText(label_Reroll, TextId.NewOpponents);
    }

    public void Apply()
    {
        infoGroupUI.Apply(pvpMatchMgr.info);
        matchGroupUI.Apply(pvpMatchMgr.matchList, pvpMatchMgr.info);
        SetReroll();
        SetRoster();
    }

    public void Refresh()
    {
        infoGroupUI.Apply(pvpMatchMgr.info);
        // Goes straight to SetItem, past the group's Apply, so a refresh doesn't repeat the
        // message that all opponents have been played.
        matchGroupUI.SetItem(pvpMatchMgr.matchList.lstMatch, pvpMatchMgr.info);
    }

    /// <summary>
    /// Either the number of free searches or the time until the next ones is visible, never both.
    /// The time itself is written by UpdateRerollTime.
    /// </summary>
    public void SetReroll()
    {
        int left = pvpMatchMgr.rerollCount;
        UIUtil.SetActive(label_RerollCount, left > 0);
        UIUtil.SetActive(label_RerollTime, left < 1);
        UIUtil.SetText(label_RerollCount, TextId.FreeNN, left, PvpConfigTBL.GetData(PvpConfigType.PVP_MATCH_REROLL_COUNT));
    }

    /// <summary>
    /// Shows the roster stored by the server, not the one last tapped. This is also how the page
    /// follows a copied roster.
    /// </summary>
    public void SetRoster() => rosters.Apply(currRoster);

    public void UpdateTicketTime() => infoGroupUI.UpdateTicketTime();
    public void UpdateRerollTime() => UIUtil.SetText(label_RerollTime, Manage.Utility.ToExpireTimerString_Colon2(pvpMatchMgr.info.rerollTime));

    public void OnChangeRoster(int roster)
    {
        // Choosing the roster already in use only brings a message and sends nothing.
        if (roster == currRoster) ToastUI.Active(TextId.ThisRosterIsAlreadyInUse);
        else onChangeRoster?.Invoke(roster);
    }

    [Authored]
    public void OnClickBack()
    {
        AppSound.PlayUISound(UIEffectSound.Back);
        onClickBack?.Invoke();
    }

    /// <summary>
    /// Searches for new opponents. The second press of a double click is ignored, as it would replace them at once and
    /// use up another search.
    /// </summary>
    [Authored]
    public void OnClickReroll()
    {
        // After a press at 10.0, one at 10.3 is ignored and one at 10.5 counts. An ignored press
        // doesn't extend the pause, as searched is set only below.
        if (Time.RealNow < searched + SearchPause) return;
        searched = Time.RealNow;
        onClickReroll?.Invoke();
    }
}

[Authored("the opponents")]
public sealed class PvpMatchingMatchGroupUI : UIBase
{
    const int ITEMCOUNT = 5;

    readonly List<PvpMatchMatchingItemUI> lstItem = [];
    GameObjectPool? goPool;

    public Action<int>? onClickPlay { get; set; }

    public override void Init()
    {
        // A second call would add five more items, so the pool also serves as the sign that Init
        // has run.
        if (goPool != null) return;
        goPool = GameObjectPool.MakeComponent(Object, new UIResc("PvpMatch/ItemUI", "PvpMatchMatchingItemUI").GetObject(), ITEMCOUNT, 2);
        for (int i = 0; i < ITEMCOUNT; i++)
        {
            if (goPool.AddChild<PvpMatchMatchingItemUI>(Object) is not { } item) continue;
            item.Init();
            item.onClickPlay = slot => onClickPlay?.Invoke(slot);
            lstItem.Add(item);
        }
    }

    public void Apply(MatchingList? matches, SetInfo? info)
    {
        if (matches == null || info == null) return;
        SetItem(matches.lstMatch, info);
        // Has to follow SetItem, as the check reads the states from the items and not from the
        // list.
        if (IsAllMatching()) ToastUI.Active(TextId.YouHavePlayedEveryOpponentLook);
    }

    /// <summary>Shows the opponents. An empty list changes nothing.</summary>
    public void SetItem(List<MatchingList.MatchData> slots, SetInfo info)
    {
        if (slots.Count == 0) return;
        // The items are reused, so those beyond the end of the list are hidden. Opponents beyond
        // the number of items aren't shown.
        for (int i = 0; i < lstItem.Count; i++)
        {
            lstItem[i].SetActive(i < slots.Count);
            if (i < slots.Count) lstItem[i].Apply(slots[i], info.ticketCount, info.challengeCount);
        }
    }

    /// <summary>Returns true if the player has played against all opponents.</summary>
    public bool IsAllMatching() => lstItem.TrueForAll(static item => item.data?.state != OpponentState.Play);
}

[Authored("an opponent")]
public sealed class PvpMatchMatchingItemUI : UIBase
{
    /// <summary>
    /// Two pairs of states for different sprites: Free and Bought for the ticket icon, Open and
    /// Shut for the label with the cost.
    /// </summary>
    const int Free = 0, Bought = 1, Open = 0, Shut = 1;

    [Authored] UISprite? img_BG = null;
    [Authored] Label? label_Name = null, label_TeamName = null, label_Score = null, label_Rank = null, label_Rating = null;
    [Authored("how it went")] UILabel? label_State = null;
    [Authored] RawImage? tex_Badge = null;
    [Authored("his club's colours")] ClubFieldUI? field = null;
    [Authored("begins the match")] SceneObject? go_Play = null;
    [Authored("everything that shows the result")] SceneObject? played = null;
    [Authored("over the button when there is no ticket")] SceneObject? img_BtnBG = null;
    [Authored] UISpriteAtlas? img_TicketIcon = null, img_Result = null;
    [Authored] UILabel? label_Count = null;

    public MatchingList.MatchData? data { get; private set; }
    public Action<int>? onClickPlay { get; set; }

    public override void Init() => UIUtil.SetText(label_Count, TextId.MinusOne);

    /// <summary>
    /// Shows an opponent, either with the play button or with the result. Without a slot or a
    /// ranker the item stays as it was, including data, which OnClickPlay reads.
    /// </summary>
    public void Apply(MatchingList.MatchData? slot, int ticketCount, int challengeCount)
    {
        if (slot?.ranker is not { } ranker) return;
        data = slot;
        bool isOpen = slot.state == OpponentState.Play;
        // The state's number picks the sprite here and for img_Result, so the order of
        // OpponentState must match the states of both.
        img_BG?.UpdateState((int)slot.state, applyChild: false);
        UIUtil.SetText(label_Name, ranker.userName);
        UIUtil.SetText(label_Score, NumberTexts.Of(ranker.score));
        // A rank below 1 means that there is none to show, and gives a dash.
        UIUtil.SetText(label_Rank, ranker.rank < 1 ? "-" : NumberTexts.Of(ranker.rank));
        UIUtil.SetText(label_Rating, NumberTexts.Of(ranker.rating));
        if (TeamGroupTBL.GetData(ranker.teamGroupID) is { } club) UIUtil.SetText(label_TeamName, club.teamNameFullNo);
        field?.Apply(ranker.teamGroupID);
        UIUtil.SetRawImage(tex_Badge, Manage.Utility.GetLargeBadgeByBadgeID(ranker.badgeID));

        UIUtil.SetActive(go_Play, isOpen);
        UIUtil.SetActive(played, !isOpen);
        img_Result?.UpdateState((int)slot.state, applyChild: false);
        // The styles run from win (0) over draw (1) to defeat (2). An opponent not yet played has
        // no text, and 0 stands for that.
        var (text, style) = slot.state switch { OpponentState.Win => (TextId.RankedWon, 0), OpponentState.Lose => (TextId.RankedLost, 2), OpponentState.Draw => (TextId.RankedDraw, 1), _ => (0, 0) };
        UIUtil.SetText(label_State, text == 0 ? "" : Manage.Utility.GetString(text));
        label_State?.UpdateState(style, applyChild: false);

        // Either kind of match is enough. With no tickets and two bought challenges the button
        // stays clear and the icon shows Bought; with neither, the cover appears and the icon
        // keeps its last state.
        bool canPay = ticketCount > 0 || challengeCount > 0;
        UIUtil.SetActive(img_BtnBG, !canPay);
        label_Count?.UpdateState(canPay ? Open : Shut, applyChild: false);
        // Free matches are used first.
        if (canPay) img_TicketIcon?.UpdateState(ticketCount > 0 ? Free : Bought, applyChild: false);
    }

    [Authored]
    public void OnClickPlay()
    {
        // Passes on the slot's own number, not the item's place in the list. Before the first
        // Apply there is no data, and a tap does nothing.
        if (data != null) onClickPlay?.Invoke(data.slotNo);
    }
}
