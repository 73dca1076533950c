using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Ballclub.Desktop;

/// <summary>
/// The system turns the display dark when nothing was touched for some minutes. Whoever looks on at a match touches nothing,
/// so it is asked to wait. It waits no longer than the game runs.
/// </summary>
static unsafe partial class DisplaySleep
{
    const uint Lasting = 0x80000000, NeedsDisplay = 2;

    static bool isPutOff;
    static Process? guard;
    static nint bus;

    /// <summary>Always from the same thread: Windows keeps the wish with it.</summary>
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
        else if (value) AskDesktop();
        else LeaveBus();
    }

    // --- Desktops of Linux are asked over the bus of the session, and wait as long as the connection stands

    static void AskDesktop()
    {
        const string name = "org.freedesktop.ScreenSaver";
        // Without an address the library would start a bus of its own.
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS"))) return;
        try
        {
            bus = dbus_bus_get_private(0, 0);
            if (bus == 0) return;
            dbus_connection_set_exit_on_disconnect(bus, 0);
            nint message = dbus_message_new_method_call(name, "/org/freedesktop/ScreenSaver", name, "Inhibit");
            long* arguments = stackalloc long[16];
            dbus_message_iter_init_append(message, arguments);
            foreach (var text in (ReadOnlySpan<string>)["Ballclub", "The game is on"])
            {
                nint bytes = Marshal.StringToCoTaskMemUTF8(text);
                dbus_message_iter_append_basic(arguments, 's', &bytes);
                Marshal.FreeCoTaskMem(bytes);
            }
            dbus_connection_send(bus, message, 0);
            dbus_connection_flush(bus);
            dbus_message_unref(message);
        }
        catch (DllNotFoundException)
        {
            // A system without that bus has its own ways.
        }
    }

    static void LeaveBus()
    {
        if (bus == 0) return;
        dbus_connection_close(bus);
        dbus_connection_unref(bus);
        bus = 0;
    }

    const string Bus = "libdbus-1.so.3";

    [LibraryImport("kernel32.dll")] private static partial uint SetThreadExecutionState(uint needed);
    [LibraryImport(Bus)] private static partial nint dbus_bus_get_private(int kind, nint error);
    [LibraryImport(Bus)] private static partial void dbus_connection_set_exit_on_disconnect(nint bus, int value);
    [LibraryImport(Bus, StringMarshalling = StringMarshalling.Utf8)] private static partial nint dbus_message_new_method_call(string to, string path, string part, string method);
    [LibraryImport(Bus)] private static partial void dbus_message_iter_init_append(nint message, long* arguments);
    [LibraryImport(Bus)] private static partial int dbus_message_iter_append_basic(long* arguments, int kind, nint* value);
    [LibraryImport(Bus)] private static partial int dbus_connection_send(nint bus, nint message, nint number);
    [LibraryImport(Bus)] private static partial void dbus_connection_flush(nint bus);
    [LibraryImport(Bus)] private static partial void dbus_message_unref(nint message);
    [LibraryImport(Bus)] private static partial void dbus_connection_close(nint bus);
    [LibraryImport(Bus)] private static partial void dbus_connection_unref(nint bus);
}
