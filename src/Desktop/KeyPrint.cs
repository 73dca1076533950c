using System.Runtime.InteropServices;
using Ballclub.Platform.Input;

namespace Ballclub.Desktop;

/// <summary>
/// What the player's own keyboard has printed on its keys. The library names each key as an American one has it in that place, and so
/// does the game: A, W, D and S lie as the bases do. A French player reads Q, Z, D and S there.
/// </summary>
static unsafe partial class KeyPrint
{
    /// <summary>The keys that write, one after the other as they are wired, from <see cref="First"/> on.</summary>
    const string Places = "QWERTYUIOP[]  ASDFGHJKL;'` \\ZXCVBNM,./";
    const int First = 0x10;

    /// <summary>The capital letter or the sign on each key, by the name of its place. Where it is no Latin one, as on a Russian keyboard, the place's own is printed beside it.</summary>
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

    /// <summary>For shortcuts: the place where each letter is printed.</summary>
    internal static IEnumerable<(char Place, Key Letter)> Letters(Dictionary<char, char> print) =>
        print.Where(static key => char.IsAsciiLetterUpper(key.Value)).Select(static key => (key.Key, (Key)key.Value));

    static uint OfWindows(int place)
    {
        const uint keyOfPlace = 1, signOfKey = 2;
        return MapVirtualKey(MapVirtualKey((uint)place, keyOfPlace), signOfKey);
    }

    /// <summary>A line of its own each time: one that stays open would go on telling of the keyboard that was there first.</summary>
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
