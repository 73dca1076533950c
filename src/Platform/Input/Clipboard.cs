namespace Ballclub.Platform.Input;

/// <summary>Text that is carried between programs. Without a window it stays in this one.</summary>
public static class Clipboard
{
    static string kept = "";

    /// <summary>The window puts the system's own in their place.</summary>
    public static Func<string> Read { get; set; } = static () => kept;
    public static Action<string> Write { get; set; } = static text => kept = text;

    public static string Text
    {
        get => Read();
        set => Write(value);
    }
}
