using System.Diagnostics;
using System.Runtime.InteropServices;
using Tmds.DBus.Protocol;

namespace Ballclub.Desktop;

/// <summary>
/// Keeps the display on. The system would turn it off after some minutes without input, but a player who watches a match gives
/// none. This ends with the game at the latest.
/// </summary>
static partial class DisplaySleep
{
    const uint Lasting = 0x80000000, NeedsDisplay = 2;

    static bool isPutOff;
    static Process? guard;
    static DBusConnection? bus;

    /// <summary>Must always be called from the same thread, since Windows stores the setting for the thread.</summary>
    public static void PutOff(bool value)
    {
        if (value == isPutOff) return;
        isPutOff = value;
        if (OperatingSystem.IsWindows()) SetThreadExecutionState(value ? Lasting | NeedsDisplay : Lasting);
        else if (OperatingSystem.IsMacOS())
        {
            if (value) guard = Process.Start("caffeinate", ["-d", "-w", $"{Environment.ProcessId}"]);
            else guard?.Kill();
        }
        else
        {
            bus?.Dispose();
            bus = value && DBusAddress.Session is { } address ? new DBusConnection(address) : null;
            if (bus != null) _ = AskDesktop(bus);
        }
    }

    /// <summary>A Linux desktop keeps the display on as long as this connection is open.</summary>
    static async Task AskDesktop(DBusConnection bus)
    {
        const string name = "org.freedesktop.ScreenSaver";
        try
        {
            await bus.ConnectAsync();
            bus.TrySendMessage(Wish());
        }
        catch (Exception e) when (e is DBusExceptionBase or ObjectDisposedException)
        {
            // There is no desktop, or the match ended before it answered.
        }

        MessageBuffer Wish()
        {
            using var writer = bus.GetMessageWriter();
            writer.WriteMethodCallHeader(name, "/org/freedesktop/ScreenSaver", name, "Inhibit", "ss");
            writer.WriteString("Ballclub");
            writer.WriteString("The game is on");
            return writer.CreateMessage();
        }
    }

    [LibraryImport("kernel32.dll")] private static partial uint SetThreadExecutionState(uint needed);
}
