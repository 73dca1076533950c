using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;
using Ballclub.Platform.Settings;

namespace Ballclub;

/// <summary>
/// Names the key that does the same as a control, small upon it, until the player has used it three times. While the control is locked
/// the key does nothing, and isn't named.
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

    /// <summary>Where it stands: on another screen the same key does something else.</summary>
    string Screen()
    {
        for (var o = Object; o != null; o = o.Parent)
            if (o.Get<UIBase>() is { } screen and not CommonControlItemUI) return screen.GetType().Name;
        return "";
    }

    public static string NameOf(Key key) => key switch
    {
        // These have a picture.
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
