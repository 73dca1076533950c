/*
 * Shows the upgrade tree and carries out what the player chooses in it. Apply gives each
 * TeamUpgradeItemUI its node by itemTID, and a click on one comes back to OnClickItem, which asks
 * to complete the upgrade or opens TeamUpgradeDevelopBoxUI. That window sends nothing itself: its
 * callbacks return here, where the requests are made. The server's answers arrive through the
 * handlers registered in Init, which close popups and redraw one node or the whole tree. Moving
 * and zooming are switched off when a popup opens and on again by its onClickClose.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;
using OperatorType = Ballclub.TeamUpgrade.OperatorType;
using State = Ballclub.TeamUpgrade.State;

namespace Ballclub;

/// <summary>The tree of team upgrades. Only one can be developed at a time, and only after the one before it is complete.</summary>
[Authored("the tree of team upgrades")]
public sealed class TeamUpgradeBoxUI : BoxUI
{
    [Authored] Label? label_Title = null;
    [Authored] Label? label_Preview = null;
    [Authored] TeamUpgradeItemUI[] lstItem = [];
    [Authored] UIZoomInOut? uiZoom = null;

    readonly PacketRegister packetEvent = new();

    /// <summary>The last selected upgrade.</summary>
    TeamUpgradeRuneBase? selectBase;

    static TeamUpgradeManager upgrades => TeamUpgradeManager.Inst;

    public static TeamUpgradeBoxUI? Open()
    {
        var box = MainUI.ActiveUI<TeamUpgradeBoxUI>(eUIRootType.Overlay, UI.TeamUpgradeBoxUI, new UIResc("TeamUpgradeUI", "TeamUpgradeBoxUI"), 920);
        box?.Apply();
        return box;
    }

    public override void Init()
    {
        UIUtil.SetText(label_Title, TextId.TeamUpgrades);
        UIUtil.SetText(label_Preview, TextId.Overview);
        foreach (var item in lstItem) item.onClickItem = OnClickItem;
        packetEvent.Register<TeamUpgradeRuneBase>(PROTOCOL_TYPE.A_TEAM_UPGRADE_NEW, UI.TeamUpgradeBoxUI, OnStarted);
        packetEvent.Register<TeamUpgradeRuneBase>(PROTOCOL_TYPE.A_TEAM_UPGRADE_FAST_PRODUCT, UI.TeamUpgradeBoxUI, OnHurried);
        // Completing an upgrade can also unlock the nodes after it and change their lines, so the
        // whole tree is redrawn, not just one node.
        packetEvent.Register<TeamUpgradeRuneBase>(PROTOCOL_TYPE.A_TEAM_UPGRADE_UPDATE, UI.TeamUpgradeBoxUI, _ =>
        {
            TeamUpgradeDevelopBoxUI.Close();
            Apply();
        });
        packetEvent.Register(PROTOCOL_TYPE.A_TUTORIAL_SKIP, UI.TeamUpgradeBoxUI, () => SetZoom(true));
    }

    public override void Clear() => packetEvent.Clear();

    public void Apply()
    {
        foreach (var item in lstItem)
        {
            // An item whose itemTID has no data receives null and hides itself.
            item.Apply(upgrades.FindData(item.itemTID));
            item.SetSelect(false);
        }
        SetZoom(true);
    }

    /// <summary>Enables moving and zooming the tree. They are disabled while a popup covers it.</summary>
    void SetZoom(bool value) => uiZoom?.SetIsZoom(value);

    public TeamUpgradeItemUI? getNodeItem(int tid) => Array.Find(lstItem, item => item.itemTID == tid);

    /// <summary>Called when a development has started. If the player has paid to finish it at once, completes the upgrade.</summary>
    void OnStarted(TeamUpgradeRuneBase? node)
    {
        if (node == null) return;
        // Closing also runs the popup's onClickClose, which enables zooming again.
        TeamUpgradeDevelopBoxUI.Close();
        // A time that is already over means that the instant price was paid. The upgrade still has
        // to be completed by a second request, whose answer redraws the tree.
        if (node.time.isExpire) GProtocol.OnSend_R_TEAM_UPGRADE_UPDATE(node.tID);
        else ToastUI.Active(Manage.Utility.GetStringFormat(TextId.DevelopmentOfNHasStarted, Manage.Utility.GetString(node.data.name)));
        getNodeItem(node.tID)?.Apply(node);
    }

    void OnHurried(TeamUpgradeRuneBase? node)
    {
        if (node == null) return;
        // Time can be shortened from two popups. OpenAccel closes the development window before it
        // opens the other one, so if this window is active, the request came from its instant
        // button.
        if (MainUI.GetUI<TeamUpgradeDevelopBoxUI>(UI.TeamUpgradeDevelopBoxUI) is { isActive: true })
        {
            TeamUpgradeDevelopBoxUI.Close();
            if (node.time.isExpire)
            {
                // No redraw or message is needed here, because the answer to this request redraws
                // the whole tree.
                GProtocol.OnSend_R_TEAM_UPGRADE_UPDATE(node.tID);
                return;
            }
        }
        // Reached when time remains or when the request came from the acceleration popup, which
        // then has to show the new time.
        AccelProgressBoxUI.Refresh(node.time);
        MessageUI.Active(TextId.DevelopmentHasMovedAhead, MessageUI.Type.Finish, 2);
        getNodeItem(node.tID)?.Apply(node);
    }

    // --- Selecting an upgrade

    void OnClickItem(TeamUpgradeRuneBase node)
    {
        // The mark moves even to a locked node. The checks below decide whether anything opens.
        foreach (var item in lstItem) item.SetSelect(item.itemTID == node.tID);
        // A prevUID of 0 means that nothing has to come before. Otherwise the earlier upgrade must
        // exist and be complete, or the click ends here.
        if (node.data.prevUID != 0 && upgrades.FindData(node.data.prevUID) is not { isComplete: true }) return;
        // Kept for OnClickAccel, whose callback receives an item but not the upgrade it is used
        // on.
        selectBase = node;
        // The time is over but the upgrade isn't in effect yet, so a click asks for its completion
        // and opens no window.
        if (node.state == State.DevelopComplete)
        {
            GProtocol.OnSend_R_TEAM_UPGRADE_UPDATE(node.tID);
            return;
        }
        if (TeamUpgradeDevelopBoxUI.Open(node) is not { } box) return;
        // Comes after the null check, so that zooming isn't left disabled when no window opened to
        // enable it again.
        SetZoom(false);
        box.onClickDevelop = OnClickDevelop;
        box.onClickImmediate = OnClickImmediate;
        box.onClickClose = SetZoom;
    }

    /// <summary>
    /// The same button starts a development or, while one is running, opens the acceleration popup.
    /// In the other states it does nothing. IsPossibleDevelop is asked only for a new start.
    /// </summary>
    void OnClickDevelop(TeamUpgradeRuneBase node)
    {
        if (node.state == State.Developing) OpenAccel(node);
        if (node.state != State.NoneDevelop) return;
        if (upgrades.IsPossibleDevelop()) GProtocol.OnSend_R_TEAM_UPGRADE_NEW(node.tID, (byte)node.data.upgradeCostType);
        else ToastUI.Active(TextId.AnotherUpgradeIsInDevelopment);
    }

    /// <summary>
    /// Pays to finish at once. For an upgrade not yet started, this sends the same request as a
    /// normal start but with the currency of the instant price, and OnStarted then finds the time
    /// already over. For a running one, it sends zeros where OnClickAccel sends an item and its
    /// count.
    /// </summary>
    static void OnClickImmediate(TeamUpgradeRuneBase node, int cost)
    {
        if (!Manage.Utility.CheckUserMoney((MoneyType)node.data.ImmediateCostType, cost)) ToastUI.Active(TextId.TeamNotEnoughMoney);
        else if (node.state == State.NoneDevelop) GProtocol.OnSend_R_TEAM_UPGRADE_NEW(node.tID, (byte)node.data.ImmediateCostType);
        else GProtocol.OnSend_R_TEAM_UPGRADE_FAST_PRODUCT(node.tID, 0, 0);
    }

    void OpenAccel(TeamUpgradeRuneBase node)
    {
        // Must be closed first, because OnHurried takes an active development window as the source
        // of the request.
        TeamUpgradeDevelopBoxUI.Close();
        if (AccelProgressBoxUI.Open(node.time) is { } box) box.onClickAccel = OnClickAccel;
    }

    void OnClickAccel(AccelProgressItemInfo item)
    {
        if (selectBase == null) return;
        if (!Manage.Utility.CheckUserMoney(AccelProgressBoxUI.moneyType, item.useCash)) ToastUI.Active(TextId.TeamNotEnoughMoney);
        else GProtocol.OnSend_R_TEAM_UPGRADE_FAST_PRODUCT(selectBase.tID, item.itemID, item.useCount);
    }

    /// <summary>Shows the total effect of all complete upgrades.</summary>
    [Authored]
    public void OnClickPreview()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        SetZoom(false);
        if (TeamUpgradePreviewBoxUI.Open() is { } box) box.onClickClose = SetZoom;
    }

    protected override UIEffectSound? closeSound => UIEffectSound.Back;
}

/// <summary>A node of the tree, with the line from the one before it.</summary>
[Authored("a node of the upgrade tree")]
public sealed class TeamUpgradeItemUI : UIBase, IFrame
{
    /// <summary>The values of this type are in hundredths of a percent.</summary>
    const int InHundredths = (int)TeamUpgradeType.CombineBonusPointRatio;
    const float HalfGrey = 0.5f;

    /// <summary>
    /// The key of this node. The tree uses it to fetch the data, to find the item for an answer and
    /// to mark the selected one.
    /// </summary>
    [Authored("which upgrade")] public int itemTID;
    [Authored] SceneObject? img_ableLine = null;
    [Authored] SceneObject? img_UnableLine = null;
    [Authored] Label? label_Title = null;
    [Authored] Label? label_Value = null;
    [Authored] UISpriteAtlas? img_Icon = null;
    [Authored("on what isn't developed")] SceneObject? img_Mask = null;
    [Authored] SceneObject? img_Select = null;
    [Authored] SceneObject? go_Developing = null;
    [Authored] SceneObject? go_Complete = null;
    [Authored] SceneObject? go_Done = null;

    TeamUpgradeRuneBase? node;

    public Action<TeamUpgradeRuneBase>? onClickItem { get; set; }

    /// <summary>
    /// The value is passed separately from the data, because the preview passes the sum of several
    /// upgrades and a node passes its own value.
    /// </summary>
    public static string ValueText(TeamUpgradeData data, int value) => TeamUpgradeManager.ConvertOperatorString(data.operatorString, Amount(data, value));

    /// <summary>Returns the effect as text with its direction, such as "5% lower".</summary>
    public static string LongValueText(TeamUpgradeData data) => Manage.Utility.GetStringFormat(
        data.operatorString == (int)OperatorType.Add ? TextId.UpgradeAmountAndWord : TextId.UpgradePercentAndWord,
        Amount(data, data.value), Manage.Utility.GetString(data.operatorString));

    /// <summary>
    /// Whole-number division drops the rest: for the type in hundredths, 500 becomes 5 and 250
    /// becomes 2. Values of other types are unchanged.
    /// </summary>
    static int Amount(TeamUpgradeData data, int value) => data.type == InHundredths ? value / 100 : value;

    public void Apply(TeamUpgradeRuneBase? node)
    {
        this.node = node;
        SetActive(node != null);
        if (node == null) return;
        // Just an earlier upgrade that exists and is incomplete makes this false. If none is
        // found, the node counts as open, and the check of prevUID below hides both lines for a
        // root.
        bool isOpen = TeamUpgradeManager.Inst.FindData(node.data.prevUID) is not { isComplete: false };
        UIUtil.SetActive(img_ableLine, node.data.prevUID > 0 && isOpen);
        UIUtil.SetActive(img_UnableLine, node.data.prevUID > 0 && !isOpen);
        UIUtil.SetText(label_Title, node.data.name);
        UIUtil.SetText(label_Value, ValueText(node.data, node.data.value));
        UIUtil.SetSpriteImage(img_Icon, node.data.iconName);
        ApplyState();
    }

    /// <summary>
    /// Separate from Apply so that Frame can redraw the state alone. Both callers have made sure
    /// that node isn't null. An undeveloped node is half grey under a mask, and each other state
    /// shows its own sign.
    /// </summary>
    void ApplyState()
    {
        bool isDeveloped = node!.state != State.NoneDevelop;
        if (Object.Get<Graphic>() is { } picture) picture.Grey = isDeveloped ? 0 : HalfGrey;
        UIUtil.SetActive(img_Mask, !isDeveloped);
        UIUtil.SetActive(go_Developing, node.state == State.Developing);
        UIUtil.SetActive(go_Complete, node.state == State.DevelopComplete);
        UIUtil.SetActive(go_Done, node.state == State.Complete);
    }

    public void SetSelect(bool isChosen) => UIUtil.SetActive(img_Select, isChosen);

    /// <summary>If the development's time ends while the tree is open, the node shows that it can be completed.</summary>
    void IFrame.Frame()
    {
        if (node is not { state: State.Developing, time.isExpire: true }) return;
        // Has to come before ApplyState, which reads the state. The development window looks at
        // the same node and closes when its state is no longer Developing.
        node.SetState(0, 0);
        ApplyState();
    }

    [Authored]
    public void OnClickItem()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (node != null) onClickItem?.Invoke(node);
    }
}
