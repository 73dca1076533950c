using System.Runtime.InteropServices;

namespace Ballclub.Platform.Host;

/// <summary>
/// The kinds of device that the game distinguishes. A desktop reports itself as the first unless told otherwise, so that
/// the back key works.
/// </summary>
public enum DeviceKind { Android, IOS, Windows }

/// <summary>What the game may know about the machine on which it runs.</summary>
public static partial class Device
{
    static string? id;

    public const string ProductName = "Ballclub";

    /// <summary>The version that the player sees. It also tells a patch server which files belong to this program.</summary>
    public const string Version = "1.0.0";

    /// <summary>Identifies the edition of the game, which decides in which store the player pays.</summary>
    public static string ApplicationId { get; set; } = "com.ballclub";

    public static DeviceKind Kind { get; set; } = DeviceKind.Android;

    /// <summary>The language of the system, usually as two letters.</summary>
    public static string Language { get; } = FindLanguage();

    public static bool IsKorean { get; set; } = Language == "ko";

    /// <summary>A random number, created once for each data folder. With serial numbers of the hardware, people could be tracked.</summary>
    public static string UniqueId
    {
        get
        {
            if (id != null) return id;
            var file = DataFolder.File("device.txt");
            if (!File.Exists(file)) DataFolder.Replace(file, Guid.NewGuid().ToString("N"));
            return id = File.ReadAllText(file).Trim();
        }
    }

    /// <summary>Raised to make the device vibrate. A desktop can't.</summary>
    public static event Action? Vibrating;

    public static void Vibrate() => Vibrating?.Invoke();

    /// <summary>Opens a page in a browser; set by hosts that have one. False if that failed.</summary>
    public static Func<Uri, bool>? Browser { get; set; }

    /// <summary>
    /// Opens a web page outside the game; false if that isn't possible. An address may come from elsewhere and could name a
    /// program, so only web pages are opened.
    /// </summary>
    public static bool OpenPage(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "http" or "https") return Browser?.Invoke(page!) ?? false;
        Log.Warning($"'{address}' is no web page");
        return false;
    }

    // The program runs without the system's cultures (invariant globalisation), so it has to ask the system for its language.
    static unsafe string FindLanguage()
    {
        string name = "";
        if (OperatingSystem.IsWindows())
        {
            const int longest = 85;
            char* locale = stackalloc char[longest];
            if (LCIDToLocaleName(GetUserDefaultUILanguage(), locale, longest, 0) > 0) name = new string(locale);
        }
        else
            foreach (var variable in (ReadOnlySpan<string>)["LANG", "LC_MESSAGES", "LC_ALL"])
                if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } language) name = language;
        int end = name.AsSpan().IndexOfAny('-', '_', '.');
        return end < 0 ? name : name[..end];
    }

    [LibraryImport("kernel32.dll")]
    private static partial ushort GetUserDefaultUILanguage();

    [LibraryImport("kernel32.dll")]
    private static unsafe partial int LCIDToLocaleName(uint locale, char* name, int size, uint flags);
}
