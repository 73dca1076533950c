namespace Ballclub;

/// <summary>
/// A cache of texts that contain one number. Lists show the same ratings and levels again with every row that appears,
/// and creating the texts each time would produce garbage.
/// </summary>
public static class NumberTexts
{
    const int Most = 8192;

    // The key contains the format text itself, not its number, so entries stay right when the language changes or a table is reloaded.
    static readonly Dictionary<(string Pattern, long Value), string> made = [];

    /// <summary>The number with thousands separators.</summary>
    public static string Of(long value) => Of("{0:n0}", value);

    /// <summary>A text from the tables with the number inserted.</summary>
    public static string Of(int stringID, long value) => Of(Manage.Utility.GetString(stringID), value);

    public static string Of(string pattern, long value)
    {
        if (made.TryGetValue((pattern, value), out var text)) return text;
        if (made.Count >= Most) made.Clear();
        return made[(pattern, value)] = Make(pattern, value);
    }

    static string Make(string pattern, long value)
    {
        try { return string.Format(pattern, value); }
        catch (FormatException)
        {
            Platform.Base.Log.Error($"[TBL] no number can be put into '{pattern}'");
            return pattern;
        }
    }
}
