/*
 * Holds two pages of the shop that handle a new list differently. The VIP page filters the
 * products by the open tab, leaves the tiles to ShopGroupUI, and keeps a countdown for its reward.
 * The level pass takes only the first product and builds a row of steps from its table. For both,
 * Init has to run before Apply, since it makes the pool that Apply takes from.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Products for VIPs in four tabs, with the player's VIP level and its reward above.</summary>
[Authored("what VIPs can buy")]
public sealed class ShopVIPGroupUI() : ShopGroupUI("ShopVIPProductUI", 3)
{
    /// <summary>
    /// Seconds between two updates of the countdown on the reward button.
    /// </summary>
    const float Often = 0.5f;

    [Authored] Slider? slider_VIP = null;
    [Authored] Label? label_SliderVal = null;
    [Authored("on the medal")] Label? label_VIPLevel = null;
    [Authored] Label? label_VIPInfoTitle = null;
    [Authored] Button? button_Recv = null;
    [Authored] Label? label_ButtonText = null;
    [Authored("names of the tabs")] Label[] array_CategoryLabels = [];
    [Authored("over a tab while it is open")] SceneObject[] array_CategoryPressed = [];

    ExpireTimer timer;

    /// <summary>The tab that is open.</summary>
    public int currCategory { get; private set; }
    public Action? onRecvVIPReward { get; set; }

    public override void Init()
    {
        base.Init();
        UIUtil.SetText(label_VIPInfoTitle, TextId.VIPReward);
        // VipShelves needs an entry for each label.
        for (int i = 0; i < array_CategoryLabels.Length; i++) UIUtil.SetText(array_CategoryLabels[i], TextId.VipShelves[i]);
    }

    /// <summary>
    /// Asked only when tiles are built. A later update without clearing finds its tiles by prdUID
    /// and leaves the choice as it is.
    /// </summary>
    protected override bool IsShown(Product product) => product.prdCategory == currCategory;

    /// <summary>
    /// Marks the tab but doesn't touch the tiles. The caller has to see to a rebuild: ShopBoxUI
    /// sets the tab before it requests the list, and OnClickCategory calls Apply itself.
    /// </summary>
    public void SetCategory(int category)
    {
        currCategory = category;
        for (int i = 0; i < array_CategoryPressed.Length; i++) UIUtil.SetActive(array_CategoryPressed[i], i == category);
        for (int i = 0; i < array_CategoryLabels.Length; i++) UIUtil.SetColor(array_CategoryLabels[i], i == category ? ColourId.On : ColourId.Dim);
    }

    public override void Apply(List<Product> products, bool clear)
    {
        timer.Active(ProductManager.Inst.vipRemainTime);
        // Comes after the timer has been started, because the button's state and text depend on
        // it.
        SetButtonEnable();
        VIPBar.Show(slider_VIP, label_SliderVal, label_VIPLevel);
        base.Apply(products, clear);
    }

    void SetButtonEnable()
    {
        UIUtil.SetButtonEnabled(button_Recv, timer.isExpire);
        if (timer.isExpire) UIUtil.SetText(label_ButtonText, TextId.ShopButtonText);
        else
        {
            UIUtil.SetText(label_ButtonText, TextId.ShopInN2, Manage.Utility.ToExpireTimerString(timer));
            // Calls itself until the timer is over; then the other branch enables the button and
            // no further call is planned.
            this.After(Often, nameof(SetButtonEnable), SetButtonEnable);
        }
    }

    /// <summary>
    /// Ends the repeated calls when the page is disabled. The next Apply starts them again.
    /// </summary>
    protected override void OnDisabled() => this.CancelAfter(nameof(SetButtonEnable));

    [Authored]
    public void OnRecvVIPReward() => onRecvVIPReward?.Invoke();

    [Authored]
    public void OnClickCategory(int category)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        // A tap on the open tab changes nothing, so the tiles and the scroll position stay.
        if (category == currCategory) return;
        SetCategory(category);
        // The list holds the products of all tabs, so no request is needed. It has to clear, since
        // an update would only reach the tiles of the former tab.
        Apply(ProductManager.Inst.lstProduct, clear: true);
    }

    [Authored] public void OnClickVIPDetail() => VIPInfoDetailBoxUI.Open();
}

/// <summary>The level pass, with its steps side by side. The free rewards are above those for buyers of the pass.</summary>
[Authored("the level pass")]
public sealed class ShopLevelUpGroupUI : ShopPanelUI
{
    [Authored] UIScrollRect scroll = null!;
    [Authored("holds the steps")] SceneObject goRoot = null!;
    [Authored("goes when the pass is bought")] SceneObject? lockNotice = null;
    [Authored] ShopProductUI? productUI = null;
    [Authored] Label? label_Title = null;
    [Authored] Label? label_Header_Level = null;
    [Authored] Label? label_Header_Free = null;
    [Authored] Label? label_Header_Premium = null;
    [Authored] Label? label_NotPremium = null;
    [Authored] Label? label_Notice1 = null;
    [Authored] Label? label_Notice2 = null;

    GameObjectPool goPool = null!;
    readonly List<ShopLevelUpRewardUI> lstReward = [];

    public override void Init()
    {
        goPool = GameObjectPool.MakeComponent(Object, new UIResc("Shop", "ShopLevelUpRewardUI").GetObject(), 10, 5);
        UIUtil.SetText(label_Title, TextId.ShopTitle);
        UIUtil.SetText(label_Header_Level, TextId.ShopLevel);
        UIUtil.SetText(label_Header_Free, TextId.ShopHeaderFree);
        UIUtil.SetText(label_Header_Premium, TextId.Premium);
        UIUtil.SetText(label_NotPremium, TextId.BuyThePassToReceiveThese);
        UIUtil.SetText(label_Notice1, TextId.EachRewardCanBeReceivedOnce);
        UIUtil.SetText(label_Notice2, TextId.ThePassHasNoTimeLimit);
    }

    /// <summary>Shows the pass. There is only one at a time.</summary>
    public override void Apply(List<Product> products, bool clear)
    {
        // The steps are built anew on each call, whatever clear says. Clear only decides whether
        // the list scrolls back to the start, so the player keeps his place after receiving a
        // reward.
        foreach (var step in lstReward) goPool.Push(step.Object);
        lstReward.Clear();
        if (clear) scroll.ResetPosition();
        // Needs a first product with the state of a pass, and ignores any others. Otherwise it
        // stops here, with the old steps already gone.
        if (products is not [{ levelUpProductInfo: { } state } pass, ..]) return;
        productUI?.Apply(pass);
        UIUtil.SetActive(lockNotice, !state.isPurchase);
        // A pass without rows in the table shows no steps.
        foreach (var row in MissionShopTBL.GetListData(pass.attachTBLIndex) ?? [])
        {
            if (goPool.AddChild<ShopLevelUpRewardUI>(goRoot) is not { } step) continue;
            // Each step gets the pass's prdUID, because it sends the request for its reward
            // itself.
            step.Apply(row, state, pass.prdUID);
            lstReward.Add(step);
        }
    }
}
