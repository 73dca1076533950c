/*
 * Keeps at most one loading page and reaches it through static methods, so callers need no
 * reference to it. Open has to come first; until then, and after Close, Doing has no effect.
 * GameLoadScene opens the page, passes on its progress in every frame and closes it.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Covers the play scene while a match loads. It shows a tip and the progress.</summary>
[Authored("while a match loads")]
public sealed class GameLoadingPageUI : UIBase
{
    static Kept<GameLoadingPageUI> instance;

    [Authored] Label? txtTip = null;
    [Authored] Slider? sldLoadingBar = null;

    public static GameLoadingPageUI? main => instance.Value;

    public static void Open()
    {
        // If the page is already open, it is kept, and only the bar goes back to 0 and the tip
        // changes.
        if (main == null) instance = MainUI.ActiveUI<GameLoadingPageUI>(eUIRootType.Overlay, UI.GameLoadingPage, new UIResc("Common", "GameLoadingPageUI"), 920, true, true);
        main?.ApplyLoadingBar(0);
        main?.ApplyTip(true);
    }

    public static void Close()
    {
        if (main == null) return;
        // From here on, main is null, so a second Close returns at once. GamePlayScene relies on
        // that when it closes the page again on being destroyed.
        instance = null;
        MainUI.RemoveUI(UI.GameLoadingPage);
    }

    public static void Doing(float progress) => main?.ApplyLoadingBar(progress);

    public void ApplyTip(bool flag) => UIUtil.SetText(txtTip, Manage.Utility.GetRandomStringTip());

    public void ApplyLoadingBar(float value)
    {
        if (sldLoadingBar != null) sldLoadingBar.Value = value;
    }
}
