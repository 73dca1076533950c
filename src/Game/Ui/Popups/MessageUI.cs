/*
 * Shows a short text with an optional mark through one shared instance. Active passes to Apply,
 * which sets the text, shade and marks and then calls Show of ShortNotice; that class does the
 * timing, the closing by tap and the callback. Without an instance nothing is shown and onEnd is
 * never called.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A short message in the middle of the screen, with an icon for its kind.</summary>
[Authored("a short message with a mark")]
public sealed class MessageUI : ShortNotice
{
    public enum Type { None, Warning, Check, Finish }

    static Kept<MessageUI> instance;

    [Authored("takes the taps while something else has to wait for its end")] SceneObject? shade = null;
    [Authored] SceneObject? go_Warning = null;
    [Authored] SceneObject? go_Check = null;
    [Authored] SceneObject? go_Finish = null;

    public static MessageUI? main
    {
        get => instance.Value;
        set => instance = value;
    }

    public static void Active(int message, Type eType = Type.None, float activeTime = 0, Action? onEnd = null) =>
        Active(Manage.Utility.GetString(message), eType, activeTime, onEnd);

    public static void Active(string message, Type eType = Type.None, float activeTime = 0, Action? onEnd = null) =>
        main?.Apply(message, eType, activeTime, onEnd);

    void Apply(string message, Type eType, float activeTime, Action? onEnd)
    {
        UIUtil.SetText(label_Message, message);
        UIUtil.SetActive(shade, onEnd != null);
        if (eType != Type.None)
        {
            UIUtil.SetActive(go_Warning, eType == Type.Warning);
            // Finish shows the check mark together with its own object, so only Warning switches
            // the check off.
            UIUtil.SetActive(go_Check, eType != Type.Warning);
            UIUtil.SetActive(go_Finish, eType == Type.Finish);
        }
        // An activeTime of 0 or less becomes the usual 2 seconds there.
        Show(activeTime, onEnd);
    }

    /// <summary>
    /// Has no effect in the first 0.7 seconds of a message, because Close waits for isSkip.
    /// </summary>
    public static void Break() => main?.Close();
}
