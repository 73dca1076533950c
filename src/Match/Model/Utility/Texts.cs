using Ballclub.Platform.Base;

namespace Ballclub.Manage;

/// <summary>The general helpers of the screens. Each file has its own subject; this one returns texts by their number.</summary>
public static partial class Utility
{
    /// <summary>
    /// Returns a text in the player's language. If there is none, it returns the number itself, so that the gap is visible
    /// but nothing fails.
    /// </summary>
    public static string GetString(int stringID) => GetString(stringID, (int)GameSetting.language);

    public static string GetString(int stringID, int country) =>
        AppString.GetString(stringID, country) is { Length: > 0 } text ? text : stringID.ToString();

    public static string GetStringFormat(int stringID, params ReadOnlySpan<object?> args)
    {
        var text = GetString(stringID);
        try { return string.Format(text, args); }
        catch (FormatException)
        {
            // A mistake in the table's text is shown as it is, so that the screen still works.
            Log.Error($"[TBL] text {stringID} can't be filled in: {text}");
            return text;
        }
    }

    public static string GetPlayerString(int stringID, StringPlayerType type) =>
        AppString.GetPlayerString(stringID, type, (int)GameSetting.playerName_Language) is { Length: > 0 } text ? text : stringID.ToString();

    public static string GetRandomStringTip() => StringTipTBL.GetRandomTip();

    // --- For deleting an account

    /// <summary>Cuts off a text that is too long.</summary>
    public static string GetEllipsisString(string text, int calcLength) => text.Length > calcLength ? text[..calcLength] + "..." : text;
}
