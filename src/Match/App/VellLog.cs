using Ballclub.Platform.Base;

namespace Ballclub.Vell;

/// <summary>The logger of the match and its presentation. Each line has its time and the tag of its writer.</summary>
public static class Log
{
    public static void Output(string? tag, string format, params ReadOnlySpan<object?> args) => Write(LogLevel.Info, tag, format, args);
    public static void Warning(string? tag, string format, params ReadOnlySpan<object?> args) => Write(LogLevel.Warning, tag, format, args);
    public static void Error(string? tag, string format, params ReadOnlySpan<object?> args) => Write(LogLevel.Error, tag, format, args);

    // Without arguments, the text isn't used as a format string, so it may contain braces.
    static void Write(LogLevel level, string? tag, string format, ReadOnlySpan<object?> args) =>
        Platform.Base.Log.Write(level, $"{Platform.Flow.Time.RealNow:f5}\t[V]{tag} : {(args.Length == 0 ? format : string.Format(format, args))}");
}
