using System.Runtime.InteropServices;

namespace Ballclub.Platform.Host;

/// <summary>The kinds of device that the game tells apart. A desktop reports itself as the first unless told otherwise, so that the back key works.</summary>
public enum DeviceKind { Android, IOS, Windows }

/// <summary>What the game may know of the machine it runs on.</summary>
public static partial class Device
{
    static string? id;

    public const string ProductName = "Ballclub";

    public static DeviceKind Kind { get; set; } = DeviceKind.Android;

    /// <summary>The system speaks Korean to its user.</summary>
    public static bool IsKorean { get; set; } = SpeaksKorean();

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

    // The program runs without the system's cultures, so it has to ask by itself.
    static bool SpeaksKorean()
    {
        const int koreanOfKorea = 0x0412;
        if (OperatingSystem.IsWindows()) return GetUserDefaultUILanguage() == koreanOfKorea;
        foreach (var name in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(name) is { Length: > 0 } language) return language.StartsWith("ko", StringComparison.Ordinal);
        return false;
    }

    [LibraryImport("kernel32.dll")]
    private static partial ushort GetUserDefaultUILanguage();
}
