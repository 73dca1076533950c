using Ballclub.Net;

namespace Ballclub.Manage;

// What the player reads when a server refuses.
public static partial class Utility
{
    /// <summary>An answer's own words for its result; failing those the general ones, then the code with the answer's name.</summary>
    public static string GetString(Result result) => (SERVER_TYPE)result.serverType switch
    {
        SERVER_TYPE.GSERVER or SERVER_TYPE.ASERVER => GetString(result.GetPacketName(), result.server),
        _ => GetStringFormat(TextId.TheRequestFailedNN, result.packetName, result.server),
    };

    public static string GetString(PROTOCOL_TYPE type, int errorNo) => GetString($"{type}", errorNo);
    public static string GetString(PROTOCOL_TYPE_AX type, int errorNo) => GetString($"{type}", errorNo);
    public static string GetString(string packetName, int errorNo) => GetString(packetName, errorNo, (int)GameSetting.language);

    public static string GetString(string packetName, int errorNo, int country) =>
        AppString.GetString(packetName, errorNo, country) is { Length: > 0 } text ? text : GetStringFormat(TextId.TheRequestFailedNN, packetName, errorNo);
}
