using System.Runtime.CompilerServices;
using Ballclub.Platform.Settings;

namespace Ballclub.Tests;

/// <summary>Tests play with a data folder of their own, never with the developer's.</summary>
static class OwnData
{
    [ModuleInitializer]
    internal static void Use()
    {
        // A program that a test starts to kill it is given its folder, and would leave this one behind.
        if (!Environment.GetCommandLineArgs().Contains("--data")) PassingFolder.Use();
    }
}
