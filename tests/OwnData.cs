using System.Runtime.CompilerServices;
using Ballclub.Platform.Settings;

namespace Ballclub.Tests;

/// <summary>Tests play with a data folder of their own, never with the developer's.</summary>
static class OwnData
{
    [ModuleInitializer]
    internal static void Use()
    {
        // A program that a test starts in order to kill it gets a folder from the test, and couldn't delete a temporary one of its own.
        if (!Environment.GetCommandLineArgs().Contains("--data")) PassingFolder.Use();
    }
}
