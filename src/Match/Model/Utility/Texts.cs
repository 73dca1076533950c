using System.Globalization;
using Ballclub.Platform.Base;

namespace Ballclub.Manage;

/// <summary>The everyday helpers of the screens, in files by theme. This one turns numbers into what the player reads.</summary>
public static partial class Utility
{
    /// <summary>The text of a number in the player's language; the digits where there is none, so that a gap shows and nothing fails.</summary>
    public static string GetString(int stringID) => GetString(stringID, (int)GameSetting.language);

    public static string GetString(int stringID, int country) =>
        AppString.GetString(stringID, country) is { Length: > 0 } text ? text : stringID.ToString(CultureInfo.InvariantCulture);

    public static string GetStringFormat(int stringID, params ReadOnlySpan<object?> args)
    {
        var text = GetString(stringID);
        try { return string.Format(text, args); }
        catch (FormatException)
        {
            // A slip in a table shows as it is written, instead of taking the screen down.
            Log.Error($"[TBL] text {stringID} can't be filled in: {text}");
            return text;
        }
    }

    public static string GetPlayerString(int stringID, StringPlayerType type) =>
        AppString.GetPlayerString(stringID, type, (int)GameSetting.playerName_Language) is { Length: > 0 } text ? text : stringID.ToString(CultureInfo.InvariantCulture);

    public static string GetRandomStringTip() => StringTipTBL.GetRandomTip();

    // --- Before an account is deleted

    /// <summary>Cuts a text off where there is no more room.</summary>
    public static string GetEllipsisString(string text, int calcLength) => text.Length > calcLength ? text[..calcLength] + "..." : text;
}
