namespace Ballclub.Platform.Input;

/// <summary>The clipboard. Without a window, its text stays inside this program.</summary>
public static class Clipboard
{
    static string kept = "";

    /// <summary>A window replaces these two functions with the system's clipboard.</summary>
    public static Func<string> Read { get; set; } = static () => kept;
    public static Action<string> Write { get; set; } = static text => kept = text;

    public static string Text
    {
        get => Read();
        set => Write(value);
    }
}
