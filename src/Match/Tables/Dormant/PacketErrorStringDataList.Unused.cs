/*
 * Turns a packet name into its enumeration value and an alert code into its text.
 */
namespace Ballclub;

public sealed partial class PacketErrorStringDataList
{
    /// <summary>
    /// Parsed anew at each read; a name that PROTOCOL_TYPE lacks throws an exception.
    /// </summary>
    public Net.PROTOCOL_TYPE packetType => Enum.Parse<Net.PROTOCOL_TYPE>(packetName);
}

public sealed partial class ServerAlertStringTBL
{
    public static string? GetString(int code) => GetData(code)?.value;
}
