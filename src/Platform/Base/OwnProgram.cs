using System.Diagnostics;

namespace Ballclub.Platform.Base;

public static class OwnProgram
{
    /// <summary>
    /// Describes how to start another program of this project, in the same way as this one was started: with "dotnet", or with
    /// the executable beside its assembly. In a published game, that executable uses the .NET runtime in its own folder, as the
    /// machine may have none.
    /// </summary>
    public static ProcessStartInfo Start(string assembly, params IEnumerable<string> arguments) =>
        Environment.ProcessPath is { } host && Path.GetFileNameWithoutExtension(host) == "dotnet"
            ? new ProcessStartInfo(host, [assembly, .. arguments])
            : new ProcessStartInfo(Path.ChangeExtension(assembly, OperatingSystem.IsWindows() ? ".exe" : null)!, arguments);
}
