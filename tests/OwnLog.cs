using System.Runtime.CompilerServices;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

/// <summary>Sends the log to the output of the running test, which is only shown if the test fails.</summary>
static class OwnLog
{
    [ModuleInitializer]
    internal static void Keep()
    {
        // A program that is started by a test logs to its own output, which the test reads.
        if (Environment.GetCommandLineArgs().Contains("--data")) return;
        Log.Listen(static (_, line) => Show(line));
    }

    /// <summary>
    /// Collects lines as <see cref="Log.Capture"/> does, but still shows errors: only the log of a server says why a request has failed.
    /// </summary>
    internal static IDisposable Gather(out List<string> lines)
    {
        var gathered = lines = [];
        return Log.Listen((level, line) =>
        {
            gathered.Add(line);
            if (level == LogLevel.Error) Show(line);
        });
    }

    static void Show(string line)
    {
        try { TestContext.Current.TestOutputHelper?.WriteLine(line); }
        catch (InvalidOperationException) { } // The line comes from a thread that outlives its test.
    }
}
