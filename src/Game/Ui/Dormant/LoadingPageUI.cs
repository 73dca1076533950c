using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// A loading page with a tip and a progress bar. Matches have their own, <see cref="GameLoadingPageUI"/>, and nothing
/// else takes that long to load.
/// </summary>
[Authored("a page with a tip and a bar")]
public sealed class LoadingPageUI : UIBase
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
        main ??= MainUI.ActiveUI<LoadingPageUI>(eUIRootType.Overlay, UI.LoadingPage, new UIResc("Common", "LoadingPageUI"), 920, true, true);
        main?.ApplyLoadingBar(0);
        main?.ApplyTip(true);
    }

    /// <summary>Shows the progress, from 0 to 1.</summary>
    public static void Doing(float progress) => main?.ApplyLoadingBar(progress);

    public static void Close()
    {
        if (main == null) return;
        main = null;
        MainUI.RemoveUI(UI.LoadingPage);
    }

    public void ApplyTip(bool bView) => UIUtil.SetText(txtTip, Manage.Utility.GetRandomStringTip());
    public void ApplyLoadingBar(float progress) => UIUtil.SetSlider(sldLoadingBar, progress);
}
