using System.Runtime.CompilerServices;

namespace Ballclub.Platform.Base;

public enum LogLevel
{
    Info, Warning, Error,
    /// <summary>
    /// Important events that aren't errors, such as a new state of the match or a lost connection. Even a log that has only
    /// errors contains them.
    /// </summary>
    Step,
}

/// <summary>
/// Where every part of the program reports. Lines go to the console, and in the game also to <see cref="ConsoleLog"/>, unless a test
/// or a tool listens instead.
/// </summary>
public static class Log
{
    static readonly Lock gate = new();
    static readonly List<Action<LogLevel, string>> listeners = [];

    /// <summary>Lines below this level are dropped.</summary>
    public static LogLevel Least { get; set; } = LogLevel.Info;

    /// <summary>
    /// The number of errors since the program started, and the latest one, for code that only watches for errors and doesn't
    /// listen to the log.
    /// </summary>
    public static long Errors { get; private set; }
    public static string LastError { get; private set; } = "";

    public static void Info(string line) => Write(LogLevel.Info, line);

    /// <summary>An interpolated text is only put together if its level is logged: a match writes dozens of lines for each pitch.</summary>
    public static void Info(InfoText line)
    {
        if (line.IsRead) Info(line.ToString());
    }

    public static void Warning(string line) => Write(LogLevel.Warning, line);
    public static void Error(string line) => Write(LogLevel.Error, line);
    public static void Step(string line) => Write(LogLevel.Step, line);

    public static void Write(LogLevel level, string line)
    {
        if (level < Least) return;
        lock (gate)
        {
            if (level == LogLevel.Error) (LastError, Errors) = (line, Errors + 1);
            if (listeners.Count > 0) listeners[^1](level, line);
            else
            {
                ConsoleLog.Add(level, line);
                Print(level >= LogLevel.Error ? Console.Error : Console.Out, line);
            }
        }
    }

    /// <summary>
    /// Ignores failures: the terminal may be closed while the game goes on, or the output may go into a file on a full disk.
    /// </summary>
    static void Print(TextWriter console, string line)
    {
        try { console.WriteLine(line); }
        catch (IOException) { }
    }

    /// <summary>
    /// Sends all lines to a listener instead of the console, until the returned object is disposed. Only the latest listener receives them.
    /// </summary>
    public static IDisposable Listen(Action<LogLevel, string> listener)
    {
        lock (gate) listeners.Add(listener);
        return new Listening(listener);
    }

    /// <summary>Gathers lines into a list, for tests that expect a message.</summary>
    public static IDisposable Capture(out List<string> lines)
    {
        var gathered = lines = [];
        return Listen((_, line) => gathered.Add(line));
    }

    sealed class Listening(Action<LogLevel, string> listener) : IDisposable
    {
        public void Dispose()
        {
            lock (gate) listeners.Remove(listener);
        }
    }
}

/// <summary>Builds an interpolated line, unless lines of its level are dropped.</summary>
[InterpolatedStringHandler]
public ref struct InfoText
{
    DefaultInterpolatedStringHandler text;

    public InfoText(int literalLength, int formattedCount, out bool isRead)
    {
        IsRead = isRead = Log.Least <= LogLevel.Info;
        if (isRead) text = new(literalLength, formattedCount);
    }

    public bool IsRead { get; }

    public void AppendLiteral(string part) => text.AppendLiteral(part);
    public void AppendFormatted<T>(T value, int alignment = 0, string? format = null) => text.AppendFormatted(value, alignment, format);

    public override string ToString() => text.ToStringAndClear();
}
