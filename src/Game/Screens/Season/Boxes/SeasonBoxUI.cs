namespace Ballclub;

/// <summary>
/// The base of the season's windows. A window's template has the name of its slot. When the page below changes, the
/// window stays open.
/// </summary>
public abstract class SeasonBoxUI<TBox> : BoxUI where TBox : SeasonBoxUI<TBox>, new()
{
    protected override UIEffectSound? closeSound => UIEffectSound.Cancel;

    protected static TBox? Show(UI slot) => MainUI.ActiveUI<TBox>(eUIRootType.Overlay, slot, new UIResc("Season/BoxUI", $"{slot}"), 930);

    /// <summary>Returns the window if it is open.</summary>
    protected static TBox? Shown(UI slot) => MainUI.GetUI<TBox>(slot) is { isActive: true } box ? box : null;

    protected void CloseWith(UIEffectSound sound)
    {
        AppSound.PlayUISound(sound);
        SetActive(false);
    }
}
