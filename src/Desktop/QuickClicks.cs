using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Ballclub.Desktop;

/// <summary>
/// Finds mouse clicks that began and ended between two frames. Raylib only reports the state of the buttons at the end of a
/// frame, so at 20 frames per second every other tap on a trackpad would be lost. Therefore this also asks the system. The result
/// is used one frame later, when the position of the pointer is up to date. It also has the time of the last press and release.
/// </summary>
sealed unsafe partial class QuickClicks : IDisposable
{
    const int KeyPressed = 13, ButtonPressed = 15, ButtonReleased = 16, AllPointers = 1, GenericEvent = 35, Buttons = 3;
    /// <summary>In milliseconds. If an event seems to be older, it uses another clock.</summary>
    const int Oldest = 5000;

    readonly nint display;
    bool left, right;

    /// <summary>
    /// When a button or key was last pressed and released, in seconds of the <see cref="Stopwatch"/>; null if the system doesn't report it.
    /// </summary>
    public double? Pressed { get; private set; }
    public double? Released { get; private set; }

    public QuickClicks()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            display = XOpenDisplay(null);
            if (display == 0) return;
            int major = 2, minor = 2;
            byte* bits = stackalloc byte[3];
            for (int kind = KeyPressed; kind <= ButtonReleased; kind++) bits[kind / 8] |= (byte)(1 << kind % 8);
            var mask = new EventMask { Device = AllPointers, Length = 3, Bits = bits };
            if (XIQueryVersion(display, ref major, ref minor) == 0) XISelectEvents(display, XDefaultRootWindow(display), ref mask, 1);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Without these libraries, quick clicks are lost, but everything else works.
        }
    }

    /// <summary>
    /// Returns the buttons that were pressed before the input of the last frame was read. The system reports physical buttons, so
    /// those of a left-handed player are swapped here.
    /// </summary>
    public (bool Left, bool Right) Read()
    {
        var before = (left, right);
        (left, right) = (false, false);
        if (OperatingSystem.IsWindows())
        {
            const int areSwapped = 23;
            // The lowest bit is set if the button was pressed since the last call.
            left = (GetAsyncKeyState(1) & 1) != 0;
            right = (GetAsyncKeyState(2) & 1) != 0;
            if (GetSystemMetrics(areSwapped) != 0) (left, right) = (right, left);
        }
        if (display == 0) return before;
        Event e;
        byte* meant = stackalloc byte[Buttons];
        while (XPending(display) > 0)
        {
            XNextEvent(display, &e);
            if (e.Type != GenericEvent || XGetEventData(display, &e) == 0) continue;
            if (e.Kind is KeyPressed or ButtonPressed) Pressed = Moment((uint)e.Data->Time);
            else Released = Moment((uint)e.Data->Time);
            if (e.Kind == ButtonPressed && e.Data->Button is > 0 and <= Buttons and var pressed)
            {
                XGetPointerMapping(display, meant, Buttons);
                left |= meant[pressed - 1] == 1;
                right |= meant[pressed - 1] == 3;
            }
            XFreeEventData(display, &e);
        }
        return before;
    }

    /// <summary>
    /// Simulates a key that doesn't exist on any keyboard. It makes an input method finish its syllable, and has no other effect.
    /// </summary>
    public void EndSyllable()
    {
        if (display == 0) return;
        const int keyPress = 2, none = 8;
        var e = new Event { Type = keyPress, Key = none };
        XGetInputFocus(display, out e.Window, out _);
        XSendEvent(display, e.Window, 0, 0, &e);
        XFlush(display);
    }

    static double? Moment(uint time)
    {
        double now = (double)Stopwatch.GetTimestamp() / Stopwatch.Frequency;
        int age = (int)((uint)(long)(now * 1000) - time);
        return age is >= 0 and <= Oldest ? now - age / 1000.0 : null;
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
        [FieldOffset(32)] public nint Window;
        [FieldOffset(36)] public int Kind;
        [FieldOffset(48)] public Press* Data;
        [FieldOffset(84)] public int Key;
    }

    [StructLayout(LayoutKind.Explicit)]
    struct Press
    {
        [FieldOffset(40)] public nuint Time;
        [FieldOffset(56)] public int Button;
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)] private static partial nint XOpenDisplay(string? name);
    [LibraryImport("libX11.so.6")] private static partial int XCloseDisplay(nint display);
    [LibraryImport("libX11.so.6")] private static partial nint XDefaultRootWindow(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XGetInputFocus(nint display, out nint window, out int next);
    [LibraryImport("libX11.so.6")] private static partial int XSendEvent(nint display, nint window, int passesOn, nint kinds, Event* e);
    [LibraryImport("libX11.so.6")] private static partial int XFlush(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XGetPointerMapping(nint display, byte* buttons, int count);
    [LibraryImport("libX11.so.6")] private static partial int XPending(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XNextEvent(nint display, Event* e);
    [LibraryImport("libX11.so.6")] private static partial int XGetEventData(nint display, Event* e);
    [LibraryImport("libX11.so.6")] private static partial void XFreeEventData(nint display, Event* e);
    [LibraryImport("libXi.so.6")] private static partial int XIQueryVersion(nint display, ref int major, ref int minor);
    [LibraryImport("libXi.so.6")] private static partial int XISelectEvents(nint display, nint window, ref EventMask masks, int count);
    [LibraryImport("user32.dll")] private static partial short GetAsyncKeyState(int key);
    [LibraryImport("user32.dll")] private static partial int GetSystemMetrics(int which);
}
