using System.Runtime.CompilerServices;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

/// <summary>Tests play with a data folder of their own, never with the developer's.</summary>
static class OwnData
{
    [ModuleInitializer]
    internal static void Use()
    {
        DataFolder.Path = Directory.CreateTempSubdirectory("ballclub-tests-").FullName;
        AppDomain.CurrentDomain.ProcessExit += static (_, _) =>
        {
            try { Directory.Delete(DataFolder.Path, true); }
            catch (IOException) { /* What a server still holds open stays in the system's folder for such things. */ }
        };
    }
}
