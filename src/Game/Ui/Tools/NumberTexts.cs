using System.Globalization;

namespace Ballclub;

/// <summary>
/// Texts with one number in them, each made once. Lists show the same ratings and levels again with every row that scrolls
/// in, and must make no garbage by it.
/// </summary>
public static class NumberTexts
{
    const int Most = 8192;

    // By the pattern itself: another language or a reloaded table has other ones, and nothing here grows old.
    static readonly Dictionary<(string Pattern, long Value), string> made = [];

    /// <summary>With separators between the thousands.</summary>
    public static string Of(long value) => Of("{0:n0}", value);

    /// <summary>A text of the tables with the number in it.</summary>
    public static string Of(int stringID, long value) => Of(Manage.Utility.GetString(stringID), value);

    public static string Of(string pattern, long value)
    {
        if (made.TryGetValue((pattern, value), out var text)) return text;
        if (made.Count >= Most) made.Clear();
        return made[(pattern, value)] = Make(pattern, value);
    }

    static string Make(string pattern, long value)
    {
        try { return string.Format(CultureInfo.CurrentCulture, pattern, value); }
        catch (FormatException)
        {
            Platform.Base.Log.Error($"[TBL] no number can be put into '{pattern}'");
            return pattern;
        }
    }
}
