using Ballclub.Net;

namespace Ballclub.Manage;

// Texts for requests that the server has refused.
public static partial class Utility
{
    /// <summary>
    /// Uses the text for this result of this message. If there is none, a general text, or else the code with the name of the
    /// message.
    /// </summary>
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
