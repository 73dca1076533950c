using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// The shop, with a menu and the open page. A page is requested each time it opens and after each purchase, since only
/// the server knows what is on sale.
/// </summary>
[Authored("the shop")]
public sealed class ShopBoxUI : BoxUI
{
    /// <summary>All pages, in the order of their buttons. A button's number is the page's place in this list.</summary>
    public static readonly ShopPage[] Pages =
    [
        new(ShopGroupType.Daily, TextId.ShopDaily, TextId.EachProductHasADailyLimit, static shop => shop.uiDailyGroup,
            GProtocol.OnSend_R_SHOPPRODUCT_DAILY_LIST, PROTOCOL_TYPE.A_SHOPPRODUCT_DAILY_LIST, GProtocol.OnRecv_A_SHOPPRODUCT_DAILY_LIST),
        new(ShopGroupType.Ruby, TextId.ShopRubies, 0, static shop => shop.uiRubyGroup,
            GProtocol.OnSend_R_SHOPPRODUCT_RUBY_LIST, PROTOCOL_TYPE.A_SHOPPRODUCT_RUBY_LIST, GProtocol.OnRecv_A_SHOPPRODUCT_RUBY_LIST),
        new(ShopGroupType.Month, TextId.Monthly, TextId.AMembershipPaysARewardEvery, static shop => shop.uiMonthGroup,
            GProtocol.OnSend_R_SHOPPRODUCT_MONTH_LIST, PROTOCOL_TYPE.A_SHOPPRODUCT_MONTH_LIST, GProtocol.OnRecv_A_SHOPPRODUCT_MONTH_LIST),
        new(ShopGroupType.Package, TextId.Packages, TextId.PackagesOpenOneAfterAnother, static shop => shop.uiPackageGroup,
            GProtocol.OnSend_R_SHOPPRODUCT_PACKAGE_LIST, PROTOCOL_TYPE.A_SHOPPRODUCT_PACKAGE_LIST, GProtocol.OnRecv_A_SHOPPRODUCT_PACKAGE_LIST),
        new(ShopGroupType.LevelUp, TextId.ShopLevelPass, TextId.ReachATeamLevelToReceive, static shop => shop.uiLevelUpGroup,
            GProtocol.OnSend_R_SHOPPRODUCT_MISSION_LIST, PROTOCOL_TYPE.A_SHOPPRODUCT_MISSION_LIST, GProtocol.OnRecv_A_SHOPPRODUCT_MISSION_LIST),
        new(ShopGroupType.VIP, TextId.VIP, TextId.VIPPointsRaiseYourVIPLevel, static shop => shop.uiVIPGroup,
            GProtocol.OnSend_R_SHOPPRODUCT_VIP_LIST, PROTOCOL_TYPE.A_SHOPPRODUCT_VIP_LIST, GProtocol.OnRecv_A_SHOPPRODUCT_VIP_LIST),
    ];

    [Authored("names of the pages in their order")] UILabel[] array_menuLabels = [];
    [Authored("their buttons")] UISprite[] array_menuImages = [];
    [Authored] ShopDailyGroupUI? uiDailyGroup = null;
    [Authored] ShopRubyGroupUI? uiRubyGroup = null;
    [Authored] ShopMonthGroupUI? uiMonthGroup = null;
    [Authored] ShopPackageGroupUI? uiPackageGroup = null;
    [Authored] ShopLevelUpGroupUI? uiLevelUpGroup = null;
    [Authored] ShopVIPGroupUI? uiVIPGroup = null;
    [Authored("the help button; its text appears beside it")] SceneObject? tooltipRoot = null;

    readonly ShopBoxUIProtocol protocol = new();

    /// <summary>The open page. <c>Max</c> while the shop is closed; lists that arrive then don't cause further requests.</summary>
    public ShopGroupType currGroup { get; private set; } = ShopGroupType.Max;

    /// <summary>True if the next list replaces all tiles. False if it only updates them.</summary>
    public bool isListClear { get; set; }

    /// <param name="vipCategory">The tab to open on the page for VIPs.</param>
    public static ShopBoxUI? Open(ShopGroupType menu, int vipCategory = 0)
    {
        var shop = MainUI.ActiveUI<ShopBoxUI>(eUIRootType.Camera, UI.ShopBoxUI, new UIResc("Shop", "ShopBoxUI"), 8500);
        shop?.Apply(menu, vipCategory);
        MainTopUI.Raise();
        MainTopUI.Refresh();
        return shop;
    }

    public override void Init()
    {
        protocol.Register(this);
        for (int i = 0; i < Pages.Length; i++)
        {
            UIUtil.SetText(array_menuLabels[i], Pages[i].Name);
            Pages[i].Panel(this)?.Init();
        }
        if (uiDailyGroup != null) uiDailyGroup.onResetProduct = ResetProduct;
        if (uiMonthGroup != null) uiMonthGroup.onResetProduct = ResetProduct;
        if (uiVIPGroup != null) uiVIPGroup.onRecvVIPReward = OnClickVIPReward;
    }

    public override void Clear() => protocol.Clear();

    public static ShopPage? PageOf(ShopGroupType group) => Array.Find(Pages, page => page.Group == group);

    ShopPanelUI? PanelOf(ShopGroupType group) => PageOf(group)?.Panel(this);

    // --- The page that is open

    public void Apply(ShopGroupType menu, int vipCategory = 0)
    {
        if (menu == currGroup) return;
        uiVIPGroup?.SetCategory(vipCategory);
        isListClear = true;
        SetGroup(menu);
    }

    public void SetGroup(ShopGroupType group)
    {
        if (PageOf(group) is not { } page || page.Panel(this) == null) return;
        if (isListClear) HideAllGroup();
        currGroup = group;
        UIUtil.SetActive(tooltipRoot, page.Help > 0);
        ShowMenu(Array.IndexOf(Pages, page), 1);
        page.Ask();
    }

    void HideAllGroup()
    {
        for (int i = 0; i < Pages.Length; i++)
        {
            UIUtil.SetActive(Pages[i].Panel(this), false);
            ShowMenu(i, 0);
        }
    }

    void ShowMenu(int menu, int state)
    {
        array_menuImages[menu].UpdateState(state, applyChild: false);
        array_menuLabels[menu].UpdateState(state, applyChild: false);
    }

    /// <summary>
    /// Shows a list that has arrived. If it belongs to another page, it has replaced the products that are shown here, so
    /// this page is requested again.
    /// </summary>
    public void Refresh(ShopGroupType group)
    {
        if (group != currGroup)
        {
            SetGroup(currGroup);
            return;
        }
        if (PanelOf(group) is not { } panel) return;
        panel.SetActive(true);
        panel.Apply(group == ShopGroupType.Package ? ProductManager.Inst.GetPackageList() : ProductManager.Inst.lstProduct, isListClear);
        ShopPurchaseBoxUI.Refresh();
    }

    public void Renew(bool clear)
    {
        isListClear = clear;
        SetGroup(currGroup);
    }

    /// <summary>
    /// Shows the received reward before the new list is requested. If the connection was lost in between, the page would
    /// offer the reward again.
    /// </summary>
    public void OnRewarded()
    {
        var products = ProductManager.Inst.lstProduct;
        if (products.Count > 0 && products[0].groupType == (int)currGroup) PanelOf(currGroup)?.Apply(products, clear: false);
        Renew(clear: false);
    }

    void ResetProduct() => Renew(clear: true);

    // --- Buttons

    [Authored]
    public void OnClickMenu(int menu)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        Apply(Pages[menu].Group);
    }

    void OnClickVIPReward()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        GProtocol.OnSend_R_SHOPPRODUCT_ATTEND_REWARD((byte)ShopGroupType.VIP, ProductManager.Inst.vipPoint);
    }

    [Authored]
    public void OnClickToolTip()
    {
        if (tooltipRoot != null && PageOf(currGroup) is { } page)
            ToolTipUI.Active(tooltipRoot, Manage.Utility.GetString(page.Help), ToolTipUI.AlignType.DownLeft, false);
    }

    public override void OnClose()
    {
        currGroup = ShopGroupType.Max;
        base.OnClose();
        MainTopUI.Refresh();
    }
}
