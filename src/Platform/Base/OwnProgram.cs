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
            : new ProcessStartInfo(Executable(assembly), arguments);

    /// <summary>
    /// Returns the executable beside an assembly. A zip file or a stick may have lost the permission to run it, and a player only
    /// gives it back to the program that he starts himself.
    /// </summary>
    internal static string Executable(string assembly)
    {
        if (OperatingSystem.IsWindows()) return Path.ChangeExtension(assembly, ".exe");
        const UnixFileMode run = UnixFileMode.UserExecute | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute;
        string file = Path.ChangeExtension(assembly, null);
        try
        {
            var mode = File.GetUnixFileMode(file);
            if ((mode & run) == 0) File.SetUnixFileMode(file, mode | run);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // It is missing or belongs to somebody else. Whoever starts it gets an error that says so.
        }
        return file;
    }
}
