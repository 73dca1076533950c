using System.Runtime.InteropServices;
using Ballclub.Platform.Host;
using Ballclub.Registry;

namespace Ballclub.Desktop;

/// <summary>Says in the log which program runs on which machine.</summary>
static class AboutRun
{
    public static string Describe()
    {
        // The build writes this file if it knows the commit.
        string file = Path.Combine(AppContext.BaseDirectory, "commit.txt");
        string commit = File.Exists(file) ? File.ReadAllText(file).Trim() : "unknown";
        return $"{Device.ProductName} {Device.Version}, commit {commit}, {RuntimeInformation.OSDescription} {RuntimeInformation.OSArchitecture}, .NET {Environment.Version}, "
            + $"{Environment.ProcessorCount} processors, {GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20} MB{GameWindow.Graphics}, language {(GameSetting.language == LanguageType.KOR ? "kor" : "int")}";
    }
}
