/*
 * Runs the team buff window: it gathers a club's buffs, hands them to the tree and the club
 * buttons, and turns presses into requests. Open leads to Apply, which sets the club and calls
 * Refresh; Refresh rebuilds infoList and draws everything from it. Presses in the tree open the
 * windows for developing, progress or finished buffs, whose callbacks come back here and send
 * requests. The answers arrive through BoxPacketEvent, which Init registers and Clear removes, and
 * they end in another Refresh or in a request to finish the buff.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamBuff;

namespace Ballclub;

/// <summary>
/// Shows the team buffs of one club by card kind and group, like lockers in a clubhouse, and buttons for the other clubs.
/// It is updated after each answer. The server decides which buffs can be developed.
/// </summary>
[Authored("the team buffs of a club")]
public sealed class TeamBuffBoxUI : BoxUI
{
    /// <summary>Handles the server's answers, even while the window is hidden.</summary>
    public sealed class BoxPacketEvent(TeamBuffBoxUI ui)
    {
        /// <summary>
        /// Keeps the registrations together, so that Clear can remove them in one call.
        /// </summary>
        readonly PacketRegister pRegister = new();

        public void Init()
        {
            pRegister.Register<TeamBuffBase>(PROTOCOL_TYPE.A_TEAM_BUFF_NEW, UI.TeamBuffBoxUI, ui.OnBegun);
            pRegister.Register<TeamBuffBase>(PROTOCOL_TYPE.A_TEAM_BUFF_FAST_PRODUCT, UI.TeamBuffBoxUI, ui.OnHurried);
            // This answer ends a development: OnClickFinishDevelop sends the request for it,
            // whether by a press or after a timer was found to have run out.
            pRegister.Register(PROTOCOL_TYPE.A_TEAM_BUFF_UPDATE, UI.TeamBuffBoxUI, () =>
            {
                MessageUI.Active(TextId.TeamBuffComplete, MessageUI.Type.Finish, 2);
                ui.Refresh();
            });
            pRegister.Register(PROTOCOL_TYPE.A_TUTORIAL_SKIP, UI.TeamBuffBoxUI, () => ui.ActiveZoomUI(true));
        }

        public void Clear() => pRegister.Clear();
    }

    /// <summary>Shortens the development of one buff, even if the player selects another one in the meantime.</summary>
    public sealed class AccelBoxUI
    {
        public TeamBuffInfo? info { get; private set; }
        public Action<TeamBuffInfo, AccelProgressItemInfo>? onClickBuffAccel { get; set; }

        public void Open(TeamBuffInfo info, Action<TeamBuffInfo, AccelProgressItemInfo> onClick)
        {
            this.info = info;
            // Open gives null if no item saves time; then no callback is set and nothing further
            // happens.
            if (AccelProgressBoxUI.Open(info.progressTimer) is not { } box) return;
            onClickBuffAccel = onClick;
            // The buff is captured here, so the request goes to the one the window was opened for.
            box.onClickAccel = item => onClickBuffAccel?.Invoke(info, item);
        }
    }

    [Authored] TeamBuffTreeUI uiTree = null!;
    [Authored] TeamBuffDeckSelectUI uiDeckSelect = null!;
    [Authored] Label? label_Title = null;
    [Authored("what the help points at")] SceneObject? goTooltipRoot = null;

    readonly BoxPacketEvent pEvent;
    TeamBuffInfoList? infoList;

    /// <summary>
    /// Made in the constructor because a field initializer can't use this.
    /// </summary>
    public TeamBuffBoxUI() => pEvent = new BoxPacketEvent(this);

    public int teamID { get; private set; }

    static TeamBuffManager buffMgr => TeamBuffManager.Inst;

    public static TeamBuffBoxUI? Open(int teamGroupTID)
    {
        var box = MainUI.ActiveUI<TeamBuffBoxUI>(eUIRootType.Overlay, UI.TeamBuffBoxUI, new UIResc("TeamBuff", "TeamBuffBoxUI"), 920);
        box?.Apply(teamGroupTID);
        return box;
    }

    public override void Init()
    {
        pEvent.Init();
        uiTree.onClickDevelopBuff = OnOpenDevelopBoxUI;
        uiTree.onClickCompleteBuff = OnOpenCompleteBoxUI;
        uiTree.onClickProgressBuff = OnOpenProgressBoxUI;
        uiTree.onClickFinishDevelopBuff = OnClickFinishDevelop;
        uiTree.onRefresh = Refresh;
        uiTree.Init();
        uiDeckSelect.onClickItem = OnClickDeckItem;
        uiDeckSelect.Init();
    }

    public override void Clear()
    {
        pEvent.Clear();
        uiTree.Clear();
    }

    protected override UIEffectSound? closeSound => UIEffectSound.Back;

    // --- Content

    public void Apply(int teamGroupTID)
    {
        // Set first, since the title and everything in Refresh depend on it.
        teamID = teamGroupTID;
        UIUtil.SetText(label_Title, TextId.NTeamBuffs, Manage.Utility.GetTeamName(teamID, bShort: false));
        Refresh();
    }

    public void Refresh()
    {
        // The order matters: the tree is drawn from the infoList that SetInfo has just built.
        SetInfo();
        uiTree.Apply(infoList);
        SetDeck();
    }

    void SetInfo()
    {
        if (TeamBuffTBL.GetDataListByTeamID(teamID) is not { } rows) return;
        infoList = new TeamBuffInfoList(rows);
        infoList.SetBase(buffMgr.GetTeamBuffBaseList(new TermsInfo(teamID, 0, GroupType.None, 0)));
        // Passes on the card kinds of this club whose opening condition is met.
        infoList.SetState([.. rows.lstSortData.Select(static panel => panel.cardKind).Where(IsOpen)]);
    }

    /// <summary>
    /// Returns true if the buffs for a card kind can be developed. That takes enough finished buffs of the kinds before
    /// it.
    /// </summary>
    bool IsOpen(int cardKind) => TeamBuffCardKindTBL.GetData(teamID, cardKind) is { } panel && panel.IsOpen(GetCardKindCount);

    /// <summary>
    /// Counts finished buffs only; one still in development doesn't help to open the next kind.
    /// </summary>
    int GetCardKindCount(int cardKind) => buffMgr.GetTeamBuffBaseList(new TermsInfo(teamID, cardKind, GroupType.None, 0), BuffState.Complete).Count;

    void SetDeck()
    {
        // The list was removed with the screen for choosing a club, when the scene changed.
        if (buffMgr.lstDeckInfo.Count == 0) buffMgr.SetDeckInfoList();
        else buffMgr.SetDeckState();
        // Apply rebuilds the buttons, so the mark for the current club has to be set after it.
        uiDeckSelect.Apply(buffMgr.lstDeckInfo);
        uiDeckSelect.SetSelect(teamID);
    }

    /// <summary>
    /// Another club is shown in this same window, by applying its ID.
    /// </summary>
    void OnClickDeckItem(int teamGroupTID) => Apply(teamGroupTID);

    [Authored]
    public void OnClickTooltip()
    {
        if (goTooltipRoot != null) ToolTipUI.Active(goTooltipRoot, TextId.DevelopABuffThenPut, ToolTipUI.AlignType.DownLeft);
    }

    // --- For the tutorial

    public void ActiveZoomUI(bool value) => uiTree.ActiveZoomUI(value);
    public TeamBuffCardKindUI? getBuffCardKindUI(int index) => uiTree.getBuffCardKindUI(index);
    public TeamBuffSelectGroupUI getTeamBuffSelectGroupUI => uiTree.getBuffSelectGroupUI;

    // --- Windows

    void OnOpenDevelopBoxUI(List<TeamBuffInfo> group, TeamBuffInfo info)
    {
        if (TeamBuffDevelopBoxUI.Open(group, info) is not { } box) return;
        box.onClickDevelop = OnClickDevelop;
        box.onClickComplete = OnClickComplete;
    }

    static void OnOpenCompleteBoxUI(TeamBuffInfo info) => TeamBuffCompleteBoxUI.Open(info);

    void OnOpenProgressBoxUI(TeamBuffInfo info)
    {
        if (TeamBuffProgressBoxUI.Open(info) is not { } box) return;
        box.onClickComplete = OnClickAccelComplete;
        box.onClickAccel = OnOpenAccelBoxUI;
        box.onRefresh = Refresh;
    }

    /// <summary>
    /// Each opening gets its own AccelBoxUI, which holds the buff and the callback for that window.
    /// </summary>
    void OnOpenAccelBoxUI(TeamBuffInfo info) => new AccelBoxUI().Open(info, OnClickAccel);

    // --- Requests

    /// <summary>Returns true if a buff of any club is being developed. Only one is possible at a time.</summary>
    static bool IsDeveloping()
    {
        // Besides giving the answer, the method tells the player the reason by a toast, so the
        // caller only has to stop.
        if (buffMgr.GetTeamBuffBaseList(BuffState.Progress).Count == 0) return false;
        ToastUI.Active(TextId.AnotherTeamBuffIsInDevelopment);
        return true;
    }

    static void Develop(TeamBuffInfo info, int costType, int cost)
    {
        // Checked before the money, so the player sees one reason at a time. Only the buff and the
        // kind of money are sent; the price is used for the check here.
        if (IsDeveloping()) return;
        if (Manage.Utility.CheckUserMoney(costType, cost)) GProtocol.OnSend_R_TEAM_BUFF_NEW(info.buffTID, (byte)costType);
        else ToastUI.Active(TextId.NotEnoughMoney);
    }

    public void OnClickDevelop(TeamBuffInfo info) => Develop(info, info.buffData.upgradeCostType, info.buffData.upgradeCostValue);
    /// <summary>
    /// Finishing at once uses the same request as a normal start, with another kind of money and
    /// price. OnBegun tells the two apart by the timer in the answer.
    /// </summary>
    public void OnClickComplete(TeamBuffInfo info) => Develop(info, info.buffData.completeCostType, info.completeCostValue);
    public void OnClickFinishDevelop(TeamBuffInfo info) => OnClickFinishDevelop(info.buffTID);
    public void OnClickFinishDevelop(int buffTID) => GProtocol.OnSend_R_TEAM_BUFF_UPDATE(buffTID);
    /// <summary>
    /// Sends no item: both the ID and the count are 0, unlike OnClickAccel, which sends the chosen
    /// kind and number.
    /// </summary>
    public void OnClickAccelComplete(TeamBuffInfo info) => GProtocol.OnSend_R_TEAM_BUFF_FAST_PRODUCT(info.buffTID, nItemID: 0, nItemCount: 0);

    public void OnClickAccel(TeamBuffInfo info, AccelProgressItemInfo item)
    {
        // A balance equal to the price is enough. The count sent includes the missing items, so
        // with 3 held and 5 chosen it is 5.
        if (UserInfo.Inst.GetMoney(MoneyType.Cash) < item.useCash) ToastUI.Active(TextId.TeamNotEnoughMoney);
        else GProtocol.OnSend_R_TEAM_BUFF_FAST_PRODUCT(info.buffTID, item.itemID, item.useCount);
    }

    // --- Answers

    /// <summary>Called when a development has started. If the player has paid to finish it at once, there is no time left.</summary>
    void OnBegun(TeamBuffBase? buff)
    {
        // The window for starting is closed in both cases, before it is known whether time is
        // left.
        TeamBuffDevelopBoxUI.Close();
        if (buff is { timer.isExpire: true })
        {
            // Returns without a message or Refresh, because the answer to this request brings
            // both.
            OnClickFinishDevelop(buff.buffTID);
            return;
        }
        MessageUI.Active(TextId.DevelopmentHasStarted, MessageUI.Type.Check, 2);
        Refresh();
    }

    void OnHurried(TeamBuffBase? buff)
    {
        // If the progress window is open, it is closed, and a buff without time left is finished
        // at once; the answer to that request then shows the message and refreshes. With time
        // left, the method goes on below.
        if (MainUI.GetUI<TeamBuffProgressBoxUI>(UI.TeamBuffProgressBoxUI) is { isActive: true })
        {
            TeamBuffProgressBoxUI.Close();
            if (buff is { timer.isExpire: true })
            {
                OnClickFinishDevelop(buff.buffTID);
                return;
            }
        }
        // Passes the new timer to the window for saving time, which either closes or lets the
        // player go on. An answer without a buff skips this but still updates the tree.
        if (buff != null) AccelProgressBoxUI.Refresh(buff.timer);
        MessageUI.Active(TextId.DevelopmentHasMovedAhead, MessageUI.Type.Finish, 2);
        Refresh();
    }
}
