/*
 * Checks the option box: which page is shown, what the back key closes, and whether settings reach
 * the game and outlast a new start. The constructor opens one box, and most tests switch its pages
 * with Apply and then compare Page or the values of sliders. Device.Browser, Device.Kind and the
 * settings are static, so the tests that replace the browser or the device put them back.
 */
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Registry;

namespace Ballclub.Tests;

/// <summary>The box with the options: its pages, the way back, and the effects of the settings.</summary>
public sealed class OptionTests : ScreenTest
{
    readonly OptionBoxUI box;

    public OptionTests()
    {
        // The services have to run before the box is opened, and Dispose ends them before the
        // screen itself is taken down.
        ServiceKit.Inst.Init();
        box = OptionBoxUI.Open()!;
    }

    public override void Dispose()
    {
        ServiceKit.Inst.Destroy();
        base.Dispose();
    }

    /// <summary>
    /// Names of all active pages, joined by spaces. If two pages were open at once, the result
    /// would contain both names and no comparison with a single one would succeed.
    /// </summary>
    string Page => string.Join(' ', box.Object.GetAllBelow<OptionPageUI>().Where(static page => page.isActive).Select(static page => page.Object.Name));
    Slider Slider(string name) => box.Object.Find(name)!.Get<Slider>()!;

    [Fact]
    public void The_back_key_leads_from_each_page_to_the_main_one_and_then_out()
    {
        var behind = TeamManagementBoxUI.Open()!;
        // A browser that reports success keeps the community entry from showing its notice, which
        // would take a press of the back key for itself.
        Device.Browser = static _ => true;
        foreach (var page in Enum.GetValues<OptionBoxUI.OptionMenu>())
        {
            OptionBoxUI.Open();
            Assert.Equal("uiCommonUI", Page);
            box.Apply(page);
            // Entries that open no page here, such as the community, leave the main page in place.
            // For them, a single press already closes the box.
            if (Page != "uiCommonUI")
            {
                AppMaster.OnBack();
                Assert.Equal((true, "uiCommonUI"), (box.isActive, Page));
            }
            AppMaster.OnBack();
            Assert.Equal((false, true), (box.isActive, behind.isActive));
        }
        AppMaster.OnBack();
        Assert.False(behind.isActive);
        Device.Browser = null;
    }

    [Fact]
    public void Without_a_browser_the_address_is_shown_and_the_back_key_only_closes_that()
    {
        OptionBoxUI.Open();
        box.Apply(OptionBoxUI.OptionMenu.Community);
        var told = MainUI.GetRootParent(eUIRootType.Overlay, 5100)!.GetAllBelow<service.NoticeDialogUI>().ToList();
        Assert.Single(told);
        Assert.Contains("/community", Clipboard.Text);
        AppMaster.OnBack();
        Assert.Equal((false, true), (told[0].Object.IsAlive, box.isActive));
    }

    [Fact]
    public void The_community_opens_in_a_browser_and_changes_no_page_here()
    {
        var opened = new List<Uri>();
        Device.Browser = page =>
        {
            opened.Add(page);
            return true;
        };
        box.Apply(OptionBoxUI.OptionMenu.Coupon);
        box.Apply(OptionBoxUI.OptionMenu.Community);
        Device.Browser = null;
        Assert.Equal("uiCouponUI", Page);
        Assert.Single(opened);
    }

    [Fact]
    public void Settings_take_effect_at_once_and_at_the_next_start()
    {
        box.Apply(OptionBoxUI.OptionMenu.GameSetting);
        Assert.Equal((2, 2), (Slider("slider_Quality").Value, Slider("slider_Frame").Value));
        Slider("slider_Quality").Value = 0;
        Slider("slider_Frame").Value = 1;
        Slider("slider_BGM").Value = 0.25f;
        Slider("slider_COMM").Value = 0.5f;
        // The middle position of the frame slider means 50 frames per second. The volume is the
        // slider's value times the percentage of the sound group, hence the factor 0.01.
        Assert.Equal((50, 0.25f * SoundGroupTBL.GetData(SoundGroupType.BGM) * 0.01f), (Screen.FrameRate, AppSound.uiBGMMgr.volume));

        // The frame rate is changed behind the back of the settings, so the 50 below can only come
        // from what was stored.
        Screen.FrameRate = 60;
        GameSetting.Initialize();
        Assert.Equal((GraphicQualityType.Low, 50, 0.25f, 0.5f, 1f),
            (GameSetting.quality, Screen.FrameRate, GameSetting.volume_BGM, GameSetting.volume_Commentary, GameSetting.volume_Cheersong));
        box.Apply(OptionBoxUI.OptionMenu.GameSetting);
        Assert.Equal((0, 1, 0.25f), (Slider("slider_Quality").Value, Slider("slider_Frame").Value, Slider("slider_BGM").Value));
    }

    [Fact]
    public void The_language_only_changes_after_a_question()
    {
        var page = box.Object.Find("uiGameSettingUI")!.Get<OptionGameSettingUI>()!;
        page.OnChangeLanguage(LanguageType.KOR);
        // The question is closed without consent, so the language has to stay as it was.
        MessageBoxUI.Close(false);
        Assert.Equal(LanguageType.CHI, GameSetting.language);
        page.OnChangeLanguage(LanguageType.KOR);
        Press(MessageBoxUI.main, "OnOk");
        Assert.Equal(LanguageType.KOR, GameSetting.language);
    }

    [Theory]
    [InlineData(DeviceKind.Android, true, 422)]
    [InlineData(DeviceKind.IOS, false, 211)]
    public void Each_phone_has_its_own_account_and_one_shop_may_forbid_coupons(DeviceKind kind, bool hasCoupons, float place)
    {
        var before = Device.Kind;
        // The value 0 hides the coupons on IOS only. The rows expect the button to remain on
        // Android, and the account button to have another place without it.
        GameCommonTBL.Inst.AddData((int)GameCommonType.Option_IsShowCoupon, 0);
        Device.Kind = kind;
        try
        {
            // The box from the constructor was built for the previous kind of device. It has to be
            // removed so that Open builds a new one.
            MainUI.RemoveUI(UI.OptionBoxUI);
            var made = OptionBoxUI.Open()!.Object;
            Assert.Equal([true, true, true, kind == DeviceKind.Android, kind == DeviceKind.IOS], made.Find("list")!.Children.Select(static button => button.Active));
            Assert.Equal((hasCoupons, place), (made.Find("button_Coupon")!.Active, made.Find("button_Account")!.Rect!.Position.X));
        }
        finally
        {
            Device.Kind = before;
            GameCommonTBL.Inst.Initialize();
        }
    }
}
