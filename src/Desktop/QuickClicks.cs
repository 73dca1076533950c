using System.Runtime.InteropServices;

namespace Ballclub.Desktop;

/// <summary>
/// Finds the mouse presses that began and ended between two frames. Raylib tells only how the buttons are at the end of
/// a frame, and at 20 frames a second every other tap of a trackpad would be lost. So the system is asked, too: its
/// answer comes a frame late, when the pointer's place is up to date.
/// </summary>
sealed unsafe partial class QuickClicks : IDisposable
{
    const int ButtonPressed = 15, AllPointers = 1, GenericEvent = 35;

    readonly nint display;
    bool left, right;

    public QuickClicks()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            display = XOpenDisplay(null);
            if (display == 0) return;
            int major = 2, minor = 2;
            byte* bits = stackalloc byte[2] { 0, 1 << (ButtonPressed - 8) };
            var mask = new EventMask { Device = AllPointers, Length = 2, Bits = bits };
            if (XIQueryVersion(display, ref major, ref minor) == 0) XISelectEvents(display, XDefaultRootWindow(display), ref mask, 1);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Then quick clicks are lost, nothing else.
        }
    }

    /// <summary>Buttons that were pressed in the time before the last frame's input was read.</summary>
    public (bool Left, bool Right) Read()
    {
        var before = (left, right);
        (left, right) = (false, false);
        if (OperatingSystem.IsWindows())
        {
            // The lowest bit: pressed since the last call.
            left = (GetAsyncKeyState(1) & 1) != 0;
            right = (GetAsyncKeyState(2) & 1) != 0;
        }
        if (display == 0) return before;
        Event e;
        while (XPending(display) > 0)
        {
            XNextEvent(display, &e);
            if (e.Type != GenericEvent || XGetEventData(display, &e) == 0) continue;
            if (e.Kind == ButtonPressed)
            {
                left |= e.Data->Button == 1;
                right |= e.Data->Button == 3;
            }
            XFreeEventData(display, &e);
        }
        return before;
    }

    public void Dispose()
    {
        if (display != 0) XCloseDisplay(display);
    }

    struct EventMask
    {
        public int Device, Length;
        public byte* Bits;
    }

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(36)] public int Kind;
        [FieldOffset(48)] public Press* Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    struct Press
    {
        [FieldOffset(56)] public int Button;
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)] private static partial nint XOpenDisplay(string? name);
    [LibraryImport("libX11.so.6")] private static partial int XCloseDisplay(nint display);
    [LibraryImport("libX11.so.6")] private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XPending(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XNextEvent(nint display, Event* e);
    [LibraryImport("libX11.so.6")] private static partial int XGetEventData(nint display, Event* e);
    [LibraryImport("libX11.so.6")] private static partial void XFreeEventData(nint display, Event* e);
    [LibraryImport("libXi.so.6")] private static partial int XIQueryVersion(nint display, ref int major, ref int minor);
    [LibraryImport("libXi.so.6")] private static partial int XISelectEvents(nint display, nint window, ref EventMask masks, int count);
    [LibraryImport("user32.dll")] private static partial short GetAsyncKeyState(int key);
}
