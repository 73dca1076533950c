using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// The shop: a menu of its parts, and the one that is open. A part is fetched each time it opens and after each purchase,
/// for only the server knows what can be had now.
/// </summary>
[Authored("the shop")]
public sealed class ShopBoxUI : BoxUI
{
    static readonly int[] names = [TextId.ShopDaily, TextId.ShopRubies, TextId.Monthly, TextId.Packages, TextId.ShopLevelPass, TextId.VIP];
    static readonly int[] help = [TextId.EachProductHasADailyLimit, 0, TextId.AMembershipPaysARewardEvery, TextId.PackagesOpenOneAfterAnother, TextId.ReachATeamLevelToReceive, TextId.VIPPointsRaiseYourVIPLevel];

    [Authored("names of the parts in their order")] UILabel[] array_menuLabels = [];
    [Authored("their buttons")] UISprite[] array_menuImages = [];
    [Authored] ShopDailyGroupUI? uiDailyGroup = null;
    [Authored] ShopRubyGroupUI? uiRubyGroup = null;
    [Authored] ShopMonthGroupUI? uiMonthGroup = null;
    [Authored] ShopPackageGroupUI? uiPackageGroup = null;
    [Authored] ShopLevelUpGroupUI? uiLevelUpGroup = null;
    [Authored] ShopVIPGroupUI? uiVIPGroup = null;
    [Authored("the help button; its text appears beside it")] SceneObject? tooltipRoot = null;

    readonly ShopBoxUIProtocol protocol = new();

    /// <summary>Max while the shop is closed: what comes then fetches nothing.</summary>
    public ShopGroupType currGroup { get; private set; } = ShopGroupType.Max;

    /// <summary>The next list makes new tiles; else the old ones stay where they are and show what has changed.</summary>
    public bool isListClear { get; set; }

    /// <param name="vipCategory">The tab of the VIPs' part to begin with.</param>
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
        for (int i = 0; i < array_menuLabels.Length; i++) UIUtil.SetText(array_menuLabels[i], names[i]);
        for (var group = ShopGroupType.Daily; group <= ShopGroupType.VIP; group++) PanelOf(group)?.Init();
        if (uiDailyGroup != null) uiDailyGroup.onResetProduct = ResetProduct;
        if (uiMonthGroup != null) uiMonthGroup.onResetProduct = ResetProduct;
        if (uiVIPGroup != null) uiVIPGroup.onRecvVIPReward = OnClickVIPReward;
    }

    public override void Clear() => protocol.Clear();

    ShopPanelUI? PanelOf(ShopGroupType group) => group switch
    {
        ShopGroupType.Daily => uiDailyGroup,
        ShopGroupType.Ruby => uiRubyGroup,
        ShopGroupType.Month => uiMonthGroup,
        ShopGroupType.Package => uiPackageGroup,
        ShopGroupType.LevelUp => uiLevelUpGroup,
        ShopGroupType.VIP => uiVIPGroup,
        _ => null,
    };

    // --- The part that is open

    public void Apply(ShopGroupType menu, int vipCategory = 0)
    {
        if (menu == currGroup) return;
        uiVIPGroup?.SetCategory(vipCategory);
        isListClear = true;
        SetGroup(menu);
    }

    public void SetGroup(ShopGroupType group)
    {
        if (PanelOf(group) == null) return;
        if (isListClear) HideAllGroup();
        currGroup = group;
        UIUtil.SetActive(tooltipRoot, group != ShopGroupType.Ruby);
        ShowMenu((int)group, 1);
        switch (group)
        {
            case ShopGroupType.Daily: GProtocol.OnSend_R_SHOPPRODUCT_DAILY_LIST(); break;
            case ShopGroupType.Ruby: GProtocol.OnSend_R_SHOPPRODUCT_RUBY_LIST(); break;
            case ShopGroupType.Month: GProtocol.OnSend_R_SHOPPRODUCT_MONTH_LIST(); break;
            case ShopGroupType.Package: GProtocol.OnSend_R_SHOPPRODUCT_PACKAGE_LIST(); break;
            case ShopGroupType.LevelUp: GProtocol.OnSend_R_SHOPPRODUCT_MISSION_LIST(); break;
            case ShopGroupType.VIP: GProtocol.OnSend_R_SHOPPRODUCT_VIP_LIST(); break;
        }
    }

    void HideAllGroup()
    {
        for (var group = ShopGroupType.Daily; group <= ShopGroupType.VIP; group++)
        {
            UIUtil.SetActive(PanelOf(group), false);
            ShowMenu((int)group, 0);
        }
    }

    void ShowMenu(int menu, int state)
    {
        array_menuImages[menu].UpdateState(state, applyChild: false);
        array_menuLabels[menu].UpdateState(state, applyChild: false);
    }

    /// <summary>
    /// A list has come. One of another part, asked for before the player went on or by another screen, has taken the place of
    /// what is shown here, so that is fetched again.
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

    /// <summary>What was taken is shown before the list is asked for: should the line break, it would be offered once more.</summary>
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
        Apply((ShopGroupType)menu);
    }

    void OnClickVIPReward()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        GProtocol.OnSend_R_SHOPPRODUCT_ATTEND_REWARD((byte)ShopGroupType.VIP, ProductManager.Inst.vipPoint);
    }

    [Authored]
    public void OnClickToolTip()
    {
        if (tooltipRoot != null && currGroup <= ShopGroupType.VIP)
            ToolTipUI.Active(tooltipRoot, Manage.Utility.GetString(help[(int)currGroup]), ToolTipUI.AlignType.DownLeft, false);
    }

    public override void OnClose()
    {
        currGroup = ShopGroupType.Max;
        base.OnClose();
        MainTopUI.Refresh();
    }
}
