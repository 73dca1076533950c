using System.Net;
using System.Net.Sockets;
using Ballclub.Platform.Host;
using Ballclub.Platform.Settings;

namespace Ballclub.Manage;

// Whether other users are online, and facts about this client.
public static partial class Utility
{
    public static Registry.Setter registry => GameSetting.registry;

    /// <summary>How far the player has come in the guide to founding his club.</summary>
    public static int guideNumber { get => SettingsFile.Main.GetInt("CreateGuideNo"); set => SettingsFile.Main.SetInt("CreateGuideNo", value); }

    /// <summary>Whether another user is online (0 is offline, 2 is in a match), or how many seconds ago he was.</summary>
    public static string GetUserConnectState(int state, int sec) => (state, sec) switch
    {
        (2, _) => GetString(TextId.ConnectStates[1]),
        (not 0, _) => GetString(TextId.ConnectStates[0]),
        (_, > 30 * Day) => GetString(TextId.ConnectStates[6]),
        (_, > Day) => GetStringFormat(TextId.ConnectStates[5], sec / Day),
        (_, > Hour) => GetStringFormat(TextId.ConnectStates[4], sec / Hour),
        (_, > Minute) => GetStringFormat(TextId.ConnectStates[3], sec / Minute),
        _ => GetString(TextId.ConnectStates[2]),
    };

    /// <summary>This machine's address in the local network. Empty if it has none.</summary>
    public static string GetClientIP()
    {
        try { return $"{Dns.GetHostAddresses(Dns.GetHostName(), AddressFamily.InterNetwork).LastOrDefault()}"; }
        catch (SocketException) { return ""; }
    }

    /// <summary>The number of the app shop for this kind of device.</summary>
    public static int GetClientMarketType() => Device.Kind switch { DeviceKind.IOS => 1, DeviceKind.Android => 2, _ => 9 };
}
