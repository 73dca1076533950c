using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;
using Ballclub.Platform.Settings;

namespace Ballclub;

/// <summary>
/// A small label on a control that shows its key. It disappears once the player has used the key three times. While the
/// control is locked the key does nothing, and the label is hidden.
/// </summary>
[Authored("names the key of a control until it is known")]
public sealed class KeyHint : Component, IFrame
{
    const int Known = 3;

    [Authored("the key; that of the control it stands on where none is given")] Key key = Key.None;
    [Authored] Label? txtKey = null;

    PressControl? control;
    CanvasGroup? group;
    string setting = "";
    int used;

    protected override void OnEnabled()
    {
        if (key == Key.None)
        {
            control = Near();
            key = control?.Key ?? Key.None;
        }
        setting = $"KeyUsed.{Screen()}.{key}";
        used = SettingsFile.Main.GetInt(setting);
        if (txtKey != null) txtKey.Text = NameOf(key);
        group = Object.GetOrAdd<CanvasGroup>();
        if (key == Key.None || used >= Known) Object.Active = false;
    }

    PressControl? Near()
    {
        for (var o = Object.Parent; o != null; o = o.Parent)
            if (o.GetBelow<PressControl>() is { } control) return control;
        return null;
    }

    /// <summary>The screen's name, because the same key does something else on other screens.</summary>
    string Screen()
    {
        for (var o = Object; o != null; o = o.Parent)
            if (o.Get<UIBase>() is { } screen and not CommonControlItemUI) return screen.GetType().Name;
        return "";
    }

    public static string NameOf(Key key) => key switch
    {
        // The arrow keys are shown as pictures.
        Key.None or >= Key.Left and <= Key.Down => "",
        Key.Escape => "Esc",
        >= Key.D0 and <= Key.D9 => ((char)key).ToString(),
        >= Key.A and <= Key.Z => Keys.PrintOf(key).ToString(),
        _ => key.ToString(),
    };

    void IFrame.Frame()
    {
        bool isLocked = control is { Interactable: false };
        group!.Alpha = isLocked ? 0 : 1;
        if (isLocked || !Keys.Began(key)) return;
        SettingsFile.Main.SetInt(setting, ++used);
        if (used >= Known) Object.Active = false;
    }
}
