using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Where texts come from: the tables, and behind them a short list that comes with the program, so that there are words
/// before the tables are loaded and when they fail.
/// </summary>
public static partial class AppString
{
    static readonly StringList lstString = new("AppStringTBL", false);

    public static bool Initialize()
    {
        lstString.Clear();
        if (!lstString.Load("Tables/AppStringTBL"))
        {
            Log.Error("[TBL] AppStringTBL load failed!");
            return false;
        }
        Log.Info($"[TBL] Table load complete! : {lstString}");
        return true;
    }

    public static string GetString(int stringID, int countryType) => OrBuiltIn(StringTBL.GetString(stringID, countryType), stringID, countryType);

    /// <summary>Why the server refused a message.</summary>
    public static string GetString(string packetName, int errorNo, int countryType) =>
        OrBuiltIn(PacketErrorStringTBL.GetString(packetName, errorNo, countryType), errorNo, countryType);

    public static string? GetPlayerString(int stringID, StringPlayerType type, int countryType) => StringPlayerTBL.GetString(stringID, type, countryType);

    static string OrBuiltIn(string? text, int id, int countryType) => text is { Length: > 0 } ? text : lstString.GetString(id, countryType) ?? "";
}
