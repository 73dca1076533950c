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
        Log.Listen(static (_, line) =>
        {
            try { TestContext.Current.TestOutputHelper?.WriteLine(line); }
            catch (InvalidOperationException) { } // A thread that outlives its test.
        });
    }
}
