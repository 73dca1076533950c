namespace Ballclub;

/// <summary>A box of the season. Its template bears the name of its slot; its pages stay open below it.</summary>
public abstract class SeasonBoxUI<TBox> : BoxUI where TBox : SeasonBoxUI<TBox>, new()
{
    protected override UIEffectSound? closeSound => UIEffectSound.Cancel;

    protected static TBox? Show(UI slot) => MainUI.ActiveUI<TBox>(eUIRootType.Overlay, slot, new UIResc("Season/BoxUI", $"{slot}"), 930);

    /// <summary>The box, if it is open.</summary>
    protected static TBox? Shown(UI slot) => MainUI.GetUI<TBox>(slot) is { isActive: true } box ? box : null;

    protected void CloseWith(UIEffectSound sound)
    {
        AppSound.PlayUISound(sound);
        SetActive(false);
    }
}
