using System.Runtime.CompilerServices;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

/// <summary>What the program logs belongs to the test that runs, and is only shown when that one fails.</summary>
static class OwnLog
{
    [ModuleInitializer]
    internal static void Keep()
    {
        // A program that a test starts speaks to that test.
        if (Environment.GetCommandLineArgs().Contains("--data")) return;
        Log.Listen(static (_, line) => Show(line));
    }

    /// <summary>Gathers lines as <see cref="Log.Capture"/> does, and shows errors all the same: a server tells only its log why a request has failed.</summary>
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
        catch (InvalidOperationException) { } // A thread that outlives its test.
    }
}
