/*
 * Presents one upgrade with its effect, time and prices, and passes the player's choice on. Open
 * fills the window through Apply, and the caller then sets the callbacks, which TeamUpgradeBoxUI
 * uses to send the requests. While the upgrade develops, Frame refreshes the time and the falling
 * instant price, and closes the window at the end. Each way of closing goes through OnClose, so
 * that the caller learns of it.
 */
using Ballclub.Development;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamUpgrade;

namespace Ballclub;

/// <summary>Shows an upgrade: its effect, how long it takes, and the prices for developing it and for finishing it at once.</summary>
[Authored("an upgrade of the team and its prices")]
public sealed class TeamUpgradeDevelopBoxUI : BoxUI, IFrame
{
    const int TooDear = ColourId.Warning, Enough = ColourId.Usual;

    [Authored] BoxFrameUI boxUI = null!;
    [Authored] Label? label_Desc = null;
    [Authored] Label? label_Value = null;
    [Authored] Label? label_TimeTitle = null;
    [Authored] Label? label_Time = null;
    [Authored] Label? label_RatingTitle = null;
    [Authored] Label? label_Rating = null;
    [Authored] SceneObject? button_Develop = null;
    [Authored] Label? label_Develop = null;
    [Authored] SceneObject? img_DevelopIcon = null;
    [Authored] Label? label_DevelopValue = null;
    [Authored("in the place of the price while it develops")] SceneObject? fastGroup = null;
    [Authored] SceneObject? button_Immediate = null;
    [Authored] Label? label_Immediate = null;
    [Authored] Label? label_ImmediateValue = null;
    [Authored("it counts already")] SceneObject? goComplete = null;

    TeamUpgradeRuneBase? node;
    /// <summary>
    /// The state as it was at Apply. Frame compares it with the node's current state to notice that
    /// the development has ended.
    /// </summary>
    bool isDeveloping;
    double shown;

    /// <summary>
    /// The callbacks are set after Open returns, so Apply can't rely on them.
    /// </summary>
    public Action<TeamUpgradeRuneBase>? onClickDevelop { get; set; }
    public Action<TeamUpgradeRuneBase, int>? onClickImmediate { get; set; }
    public Action<bool>? onClickClose { get; set; }

    public static TeamUpgradeDevelopBoxUI? Open(TeamUpgradeRuneBase node)
    {
        var box = MainUI.ActiveUI<TeamUpgradeDevelopBoxUI>(eUIRootType.Overlay, UI.TeamUpgradeDevelopBoxUI, new UIResc("TeamUpgradeUI", "TeamUpgradeDevelopBoxUI"), 920);
        box?.Apply(node);
        return box;
    }

    /// <summary>
    /// Does nothing if the window isn't found. Otherwise it uses OnClose, so that the callback runs
    /// here too.
    /// </summary>
    public static void Close() => MainUI.GetUI<TeamUpgradeDevelopBoxUI>(UI.TeamUpgradeDevelopBoxUI)?.OnClose();

    public override void OnClose()
    {
        base.OnClose();
        // The tree passes its SetZoom as this callback, so true lets the player move and zoom it
        // again.
        onClickClose?.Invoke(true);
    }

    public override void Init()
    {
        UIUtil.SetText(label_TimeTitle, TextId.Time);
        UIUtil.SetText(label_RatingTitle, TextId.UpgradeRating);
        UIUtil.SetText(label_Develop, TextId.UpgradeDevelop);
        UIUtil.SetText(label_Immediate, TextId.UpgradeFinishNow);
    }

    public void Apply(TeamUpgradeRuneBase node)
    {
        this.node = node;
        var data = node.data;
        boxUI.SetTitle(data.name);
        UIUtil.SetText(label_Desc, data.desc);
        UIUtil.SetText(label_Value, TeamUpgradeItemUI.LongValueText(data));
        UIUtil.SetText(label_Rating, TextId.UpgradePlusN2, data.rating);
        // This is the time for the first display. During a development, Frame replaces it with the
        // running timer.
        UIUtil.SetText(label_Time, Manage.Utility.ToTimeString(node.upgradeRemainTime));
        UIUtil.SetText(label_DevelopValue, NumberTexts.Of(data.upgradeCostValue));
        isDeveloping = node.state == State.Developing;
        // One button serves two states: it starts an undeveloped upgrade and speeds up a running
        // one. The lines below swap its price and icon for fastGroup in the second case. Once the
        // time is over, the button is hidden.
        UIUtil.SetActive(button_Develop, isDeveloping || node.state == State.NoneDevelop);
        UIUtil.SetActive(img_DevelopIcon, !isDeveloping);
        UIUtil.SetActive(label_DevelopValue, !isDeveloping);
        UIUtil.SetActive(fastGroup, isDeveloping);
        UIUtil.SetActive(button_Immediate, !node.isComplete);
        UIUtil.SetActive(goComplete, node.isComplete);
        ApplyCost();
    }

    /// <summary>The price for finishing at once. During the development, it depends on the remaining minutes, rounded up.</summary>
    int Cost => node!.state != State.Developing ? node.completeCostValue
        : Hurrying.FinishPrice(node.time.totalSeconds, GameCommonTBL.GetData(GameCommonType.BasicAccelProgressValue));

    /// <summary>
    /// Repeated at each tick, because the instant price depends on the time left, and a price that
    /// was too high may become affordable. Each price is checked against its own currency.
    /// </summary>
    void ApplyCost()
    {
        var data = node!.data;
        UIUtil.SetText(label_ImmediateValue, NumberTexts.Of(Cost));
        UIUtil.SetColor(label_ImmediateValue, Manage.Utility.CheckUserMoney((MoneyType)data.ImmediateCostType, Cost) ? Enough : TooDear);
        UIUtil.SetColor(label_DevelopValue, Manage.Utility.CheckUserMoney((MoneyType)data.upgradeCostType, data.upgradeCostValue) ? Enough : TooDear);
    }

    /// <summary>
    /// Closes the window when the time is over. The tree below may have noticed that first and changed the node's state.
    /// </summary>
    void IFrame.Frame()
    {
        // Without the check of isDeveloping, a window for an upgrade not yet started would close
        // at once, since its state isn't Developing.
        if (node == null || !isDeveloping) return;
        // Both conditions are needed: the tree's own Frame may already have changed the state, or
        // this one may be the first to see the time run out.
        if (node.state != State.Developing || node.time.isExpire)
        {
            OnClose();
            return;
        }
        if (!node.time.HasTicked(ref shown)) return;
        UIUtil.SetText(label_Time, Manage.Utility.ToExpireTimerString(node.time));
        ApplyCost();
    }

    // --- Buttons

    [Authored]
    public void OnClickDevelop()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (node != null) onClickDevelop?.Invoke(node);
    }

    [Authored]
    public void OnClickImmediate()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // The price is worked out again at the click, so the caller checks the player's money
        // against the current value, not the one last displayed.
        if (node != null) onClickImmediate?.Invoke(node, Cost);
    }
}
