/*
 * Keeps at most one loading page in main. Open has MainUI create the page if there is none, then
 * sets the bar to 0 and picks a random tip; ApplyLoadingBar moves the bar afterwards. Close gives
 * the page back to MainUI.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A page with a tip and a bar. Nothing opens it: while a match loads one sees <see cref="GameLoadingPageUI"/>.</summary>
[Authored("a page with a tip and a bar")]
public sealed partial class LoadingPageUI : UIBase
{
    static Kept<LoadingPageUI> instance;

    [Authored] Label? txtTip = null;
    [Authored] Slider? sldLoadingBar = null;

    public static LoadingPageUI? main
    {
        get => instance.Value;
        private set => instance = value;
    }

    public static void Open()
    {
        // An open page is used again, with its bar and tip renewed. The calls below allow for
        // getting no page.
        main ??= MainUI.ActiveUI<LoadingPageUI>(eUIRootType.Overlay, UI.LoadingPage, new UIResc("Common", "LoadingPageUI"), 920, true, true);
        main?.ApplyLoadingBar(0);
        main?.ApplyTip(true);
    }

    public static void Close()
    {
        if (main == null) return;
        // Forgotten here, so that the next Open asks MainUI for a page again instead of using the
        // removed one.
        main = null;
        MainUI.RemoveUI(UI.LoadingPage);
    }

    public void ApplyTip(bool bView) => UIUtil.SetText(txtTip, Manage.Utility.GetRandomStringTip());
    public void ApplyLoadingBar(float progress) => UIUtil.SetSlider(sldLoadingBar, progress);
}
