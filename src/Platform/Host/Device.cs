using System.Runtime.InteropServices;

namespace Ballclub.Platform.Host;

/// <summary>The kinds of device that the game tells apart. A desktop reports itself as the first unless told otherwise, so that the back key works.</summary>
public enum DeviceKind { Android, IOS, Windows }

/// <summary>What the game may know of the machine it runs on.</summary>
public static partial class Device
{
    static string? id;

    public const string ProductName = "Ballclub";

    /// <summary>What the player sees as the version of the game, and what tells a patch host which files belong to it.</summary>
    public const string Version = "1.0.0";

    /// <summary>Names the edition of a build to the shops.</summary>
    public static string ApplicationId { get; set; } = "com.ballclub";

    public static DeviceKind Kind { get; set; } = DeviceKind.Android;

    /// <summary>The language in which the system speaks to its user, in two letters as a rule.</summary>
    public static string Language { get; } = FindLanguage();

    public static bool IsKorean { get; set; } = Language == "ko";

    /// <summary>Chosen once for a data folder. Serial numbers of the hardware would follow people around.</summary>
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

    /// <summary>Hosts with a motor listen here; a desktop has none.</summary>
    public static event Action? Vibrating;

    public static void Vibrate() => Vibrating?.Invoke();

    /// <summary>How hosts with a browser open a page; false when none took it.</summary>
    public static Func<Uri, bool>? Browser { get; set; }

    /// <summary>
    /// Opens a web page outside of the game; false where that can't be. An address from elsewhere may name a program too; only
    /// pages are opened.
    /// </summary>
    public static bool OpenPage(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme is "http" or "https") return Browser?.Invoke(page!) ?? false;
        Log.Warning($"'{address}' is no web page");
        return false;
    }

    // The program runs without the system's cultures, so it has to ask by itself.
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
