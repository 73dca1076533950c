namespace Ballclub;

/// <summary>The rules for the names of teams.</summary>
public static class NameRules
{
    /// <summary>The limits for a name's <see cref="Length"/>.</summary>
    public const int Shortest = 2, Longest = 14;

    /// <summary>
    /// Returns the length of a name. A letter or digit counts as 1 and a Hangul character as 2, since it is twice as
    /// wide. Other characters don't count.
    /// </summary>
    public static int Length(string? name)
    {
        int length = 0;
        foreach (char ch in name ?? "") length += char.IsAsciiLetterOrDigit(ch) ? 1 : IsHangul(ch) ? 2 : 0;
        return length;
    }

    public static bool IsHangul(char ch) => IsSyllable(ch) || ch is >= '\u3131' and <= '\u318E';
    static bool IsSyllable(char ch) => ch is >= '\uAC00' and <= '\uD7A3';

    /// <summary>Returns true if a name only has letters, digits and complete Hangul syllables.</summary>
    public static bool IsPlain(string name)
    {
        foreach (char ch in name)
            if (!char.IsAsciiLetterOrDigit(ch) && !IsSyllable(ch)) return false;
        return true;
    }
}
