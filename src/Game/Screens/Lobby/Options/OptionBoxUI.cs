using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub;

/// <summary>The window with the options: a main page, and a page for each kind of setting or service.</summary>
[Authored("the box of the options")]
public sealed class OptionBoxUI : UIBase
{
    /// <summary>What the buttons of the main page open. <c>NONE</c> is the main page itself.</summary>
    public enum OptionMenu { GameSetting, NoticeSetting, CSCenter, Community, Coupon, OtherLogin, NONE }

    /// <summary>The position of the account button if there is no coupon button before it.</summary>
    const float AccountPlace = 211;

    [Authored] BoxFrameUI uiFrame = null!;
    [Authored] OptionCommonUI uiCommonUI = null!;
    [Authored] OptionGameSettingUI uiGameSettingUI = null!;
    [Authored] OptionNoticeUI uiNoticeSettingUI = null!;
    [Authored] OptionCsCenterUI uiCSCenterUI = null!;
    [Authored] OptionCouponUI uiCouponUI = null!;
    [Authored] OptionLoginUI uiLoginUI = null!;
    [Authored] SceneObject? button_Coupon = null;
    [Authored] SceneObject? button_Account = null;

    Dictionary<OptionMenu, (OptionPageUI Page, int Title)> pages = [];

    public static OptionBoxUI? Open()
    {
        var box = MainUI.ActiveUI<OptionBoxUI>(eUIRootType.Overlay, UI.OptionBoxUI, new UIResc("Common/BoxUI", "OptionBoxUI"), 940);
        box?.Apply(OptionMenu.NONE);
        return box;
    }

    public override void Init()
    {
        base.Init();
        pages = new()
        {
            [OptionMenu.NONE] = (uiCommonUI, TextId.Options),
            [OptionMenu.GameSetting] = (uiGameSettingUI, TextId.GameSettings),
            [OptionMenu.NoticeSetting] = (uiNoticeSettingUI, TextId.Notifications),
            [OptionMenu.CSCenter] = (uiCSCenterUI, TextId.Support),
            [OptionMenu.Coupon] = (uiCouponUI, TextId.Coupon),
            [OptionMenu.OtherLogin] = (uiLoginUI, TextId.OtherAccount),
        };
        foreach (var (page, _) in pages.Values)
        {
            page.Init();
            page.onClickMenu = OnClickMenu;
        }
        if (Device.Kind == DeviceKind.IOS) HideCoupon();
    }

    /// <summary>Hides the coupon button if the table says so. Some app stores forbid coupons.</summary>
    void HideCoupon()
    {
        if (button_Coupon?.Rect == null || button_Account?.Rect is not { } account || GameCommonTBL.GetData(GameCommonType.Option_IsShowCoupon) == 1) return;
        button_Coupon.Active = false;
        account.Position = account.Position with { X = AccountPlace };
    }

    public void OnClickMenu(int page) => Apply((OptionMenu)page);

    public void Apply(OptionMenu page)
    {
        if (page == OptionMenu.Community)
        {
            ServiceKit.getEnv.showWebView(Manage.Utility.GetString(TextId.CommunityPage));
            return;
        }
        if (!pages.TryGetValue(page, out var shown)) return;
        foreach (var (other, _) in pages.Values) other.SetActive(other == shown.Page);
        shown.Page.Apply();
        uiFrame.SetTitle(shown.Title);
    }

    [Authored]
    public void Close() => SetActive(false);

    /// <summary>Goes back to the main page. If that is open, closes the window.</summary>
    public override bool Shuts()
    {
        if (uiCommonUI.isActive) Close();
        else Apply(OptionMenu.NONE);
        return true;
    }
}

public abstract class OptionPageUI : UIBase
{
    /// <summary>Opens another page by its number.</summary>
    public Action<int>? onClickMenu { get; set; }

    /// <summary>Called each time the page is shown.</summary>
    public virtual void Apply() { }

    [Authored("back to the main page")]
    public void OnClickBack()
    {
        AppSound.PlayUISound(UIEffectSound.Back);
        onClickMenu?.Invoke((int)OptionBoxUI.OptionMenu.NONE);
    }

    /// <summary>Shows the player why a service has refused something.</summary>
    protected static void ShowError(string? message) => MessageUI.Active(message ?? "", MessageUI.Type.Warning, 2);
}
