using System.Runtime.InteropServices;
using Ballclub.Platform.Input;

namespace Ballclub.Desktop;

/// <summary>
/// Finds out what is printed on the player's keyboard. The window library names each key by its place on an American keyboard, and
/// so does the game: W, A, S and D are in the positions of the bases. On a French keyboard, these keys are labelled Z, Q, S and D.
/// </summary>
static unsafe partial class KeyPrint
{
    /// <summary>The keys with letters or signs, in the order of their scan codes from <see cref="First"/> on.</summary>
    const string Places = "QWERTYUIOP[]  ASDFGHJKL;'` \\ZXCVBNM,./";
    const int First = 0x10;

    /// <summary>
    /// Returns the capital letter or the sign on each key, by the name of its place. If that isn't a Latin one, as on a Russian
    /// keyboard, returns the name of the place, which is also printed on the key.
    /// </summary>
    public static Dictionary<char, char> Read()
    {
        try { return OperatingSystem.IsWindows() ? Read(OfWindows) : OperatingSystem.IsLinux() ? ReadLinux() : Read(static _ => 0); }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException) { return Read(static _ => 0); }
    }

    internal static Dictionary<char, char> Read(Func<int, uint> signOf)
    {
        var print = new Dictionary<char, char>();
        for (int i = 0; i < Places.Length; i++)
            if (Places[i] != ' ') print[Places[i]] = signOf(First + i) is > ' ' and < 127 and var sign ? char.ToUpperInvariant((char)sign) : Places[i];
        return print;
    }

    /// <summary>Returns the place of each letter, for shortcuts.</summary>
    internal static IEnumerable<(char Place, Key Letter)> Letters(Dictionary<char, char> print) =>
        print.Where(static key => char.IsAsciiLetterUpper(key.Value)).Select(static key => (key.Key, (Key)key.Value));

    static uint OfWindows(int place)
    {
        const uint keyOfPlace = 1, signOfKey = 2;
        return MapVirtualKey(MapVirtualKey((uint)place, keyOfPlace), signOfKey);
    }

    /// <summary>Opens a new connection each time, because an open one would always report the keyboard that was there at first.</summary>
    static Dictionary<char, char> ReadLinux()
    {
        const uint anyKeyboard = 0x100;
        const int before = 8;
        nint display = XOpenDisplay(null);
        if (display == 0) return Read(static _ => 0);
        byte* state = stackalloc byte[32];
        int layout = XkbGetState(display, anyKeyboard, state) == 0 ? state[0] : 0;
        var print = Read(place => (uint)XkbKeycodeToKeysym(display, (byte)(place + before), layout, 0));
        XCloseDisplay(display);
        return print;
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)] private static partial nint XOpenDisplay(string? name);
    [LibraryImport("libX11.so.6")] private static partial int XCloseDisplay(nint display);
    [LibraryImport("libX11.so.6")] private static partial int XkbGetState(nint display, uint device, byte* state);
    [LibraryImport("libX11.so.6")] private static partial nuint XkbKeycodeToKeysym(nint display, byte key, int layout, int level);
    [LibraryImport("user32.dll", EntryPoint = "MapVirtualKeyW")] private static partial uint MapVirtualKey(uint code, uint kind);
}
