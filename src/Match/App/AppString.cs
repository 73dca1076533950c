using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Gives texts by their number. They come from the tables, or else from a short list that is built into the program: it has
/// the texts that are needed before the tables are loaded, or when they can't be.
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

    /// <summary>The reason why the server refused a message.</summary>
    public static string GetString(string packetName, int errorNo, int countryType) =>
        OrBuiltIn(PacketErrorStringTBL.GetString(packetName, errorNo, countryType), errorNo, countryType);

    public static string? GetPlayerString(int stringID, StringPlayerType type, int countryType) => StringPlayerTBL.GetString(stringID, type, countryType);

    static string OrBuiltIn(string? text, int id, int countryType) => text is { Length: > 0 } ? text : lstString.GetString(id, countryType) ?? "";
}
