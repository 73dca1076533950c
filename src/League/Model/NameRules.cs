namespace Ballclub;

/// <summary>What the name of a team may be made of.</summary>
public static class NameRules
{
    /// <summary>How long a name may be, counted as below.</summary>
    public const int Shortest = 2, Longest = 14;

    /// <summary>A letter or digit counts 1, a Hangul one 2, as wide as they look; anything else counts nothing.</summary>
    public static int Length(string? name)
    {
        int length = 0;
        foreach (char ch in name ?? "") length += char.IsAsciiLetterOrDigit(ch) ? 1 : IsHangul(ch) ? 2 : 0;
        return length;
    }

    public static bool IsHangul(char ch) => IsSyllable(ch) || ch is >= '\u3131' and <= '\u318E';
    static bool IsSyllable(char ch) => ch is >= '\uAC00' and <= '\uD7A3';

    /// <summary>Only letters, digits and whole Hangul syllables.</summary>
    public static bool IsPlain(string name)
    {
        foreach (char ch in name)
            if (!char.IsAsciiLetterOrDigit(ch) && !IsSyllable(ch)) return false;
        return true;
    }
}
