using System.Diagnostics;

namespace Ballclub.Platform.Base;

public static class OwnProgram
{
    /// <summary>
    /// Starts a program of ours the way this one was started: by "dotnet", or by the file that the build puts beside its
    /// assembly. In a game that was handed out, that file finds .NET in its own folder; the machine may have none.
    /// </summary>
    public static ProcessStartInfo Start(string assembly, params IEnumerable<string> arguments) =>
        Environment.ProcessPath is { } host && Path.GetFileNameWithoutExtension(host) == "dotnet"
            ? new ProcessStartInfo(host, [assembly, .. arguments])
            : new ProcessStartInfo(Path.ChangeExtension(assembly, OperatingSystem.IsWindows() ? ".exe" : null)!, arguments);
}
