using System.Globalization;

namespace Ballclub.Manage;

/// <summary>The everyday helpers of the screens, in files by theme. This one turns numbers into what the player reads.</summary>
public static partial class Utility
{
    /// <summary>The text of a number in the player's language; the digits where there is none, so that a gap shows and nothing fails.</summary>
    public static string GetString(int stringID) =>
        AppString.GetString(stringID, (int)GameSetting.language) is { Length: > 0 } text ? text : stringID.ToString(CultureInfo.InvariantCulture);

    public static string GetStringFormat(int stringID, params ReadOnlySpan<object?> args) => string.Format(GetString(stringID), args);

    /// <summary>With separators between the thousands.</summary>
    public static string GetNumberString(long number) => number.ToString("n0", CultureInfo.CurrentCulture);

    public static string GetRandomStringTip() => StringTipTBL.GetRandomTip();
}
