using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// A single line of text above everything else, shown for about two seconds, such as why something was refused or that
/// something was done.
/// </summary>
[Authored("one line over everything")]
public sealed class ToastUI : ShortNotice
{
    static Kept<ToastUI> instance;

    public static ToastUI? main
    {
        get => instance.Value;
        set => instance = value;
    }

    /// <summary>Shows a text by its number. A number below 1 shows the last text again.</summary>
    public static void Active(int message, float activeTime = 2, bool isSkip = true, Action? onEnd = null)
    {
        if (message > 0) UIUtil.SetText(main?.label_Message, message);
        main?.Show(activeTime, onEnd);
    }

    public static void Active(string message, float activeTime = 2, bool isSkip = true, Action? onEnd = null)
    {
        UIUtil.SetText(main?.label_Message, message);
        main?.Show(activeTime, onEnd);
    }

    public static void Break() => main?.Close();
}
