namespace Ballclub.Platform.Base;

/// <summary>A mistake in the content, with the place to mend it and what would be valid there.</summary>
public sealed record Fault(string File, int Line, int Column, string Text)
{
    public override string ToString() => $"{File}({Line},{Column}): {Text}";

    /// <summary>The likeliest words for a misspelled one, nearest first.</summary>
    public static string Valid(string word, IEnumerable<string> words)
    {
        // Compared with their length, so that a long word with the same beginning comes before any short one.
        var all = words.Distinct().OrderBy(w => (float)Distance(word, w) / Math.Max(word.Length, w.Length))
            .ThenBy(w => Distance(word, w)).ThenBy(w => w, StringComparer.Ordinal).ToList();
        if (all.Count == 0) return "nothing is valid here";
        return $"valid: {string.Join(", ", all.Take(6))}{(all.Count > 6 ? ", ..." : "")}";
    }

    /// <summary>
    /// True if one word is probably a misspelling of the other: both have more than four letters, and at most two of them differ.
    /// </summary>
    public static bool IsNear(string word, string other) => Math.Min(word.Length, other.Length) > 4 && Distance(word, other) is > 0 and <= 2;

    /// <summary>The edit distance: how many letters have to be changed, added or removed.</summary>
    static int Distance(string a, string b)
    {
        var above = new int[b.Length + 1];
        var row = new int[b.Length + 1];
        for (int j = 0; j <= b.Length; j++) above[j] = j;
        for (int i = 1; i <= a.Length; i++)
        {
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
            {
                int change = char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0 : 1;
                row[j] = Math.Min(Math.Min(above[j], row[j - 1]) + 1, above[j - 1] + change);
            }
            (above, row) = (row, above);
        }
        return above[b.Length];
    }
}
