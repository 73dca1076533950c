using System.Text.RegularExpressions;

namespace Ballclub.Desktop;

/// <summary>
/// Translates the texts for which tours wait. Tours contain what a player reads in English. In another language, this finds the
/// same texts in the tables, and also translates the values in them.
/// </summary>
static partial class TourWords
{
    const int English = 1;

    /// <summary>
    /// Returns the texts that may be on the screen for these words. In English, or if no table has them, these are the words themselves.
    /// </summary>
    public static IReadOnlyList<string> Of(string words)
    {
        int language = (int)GameSetting.language;
        if (language == English) return [words];
        List<string> found = [.. Whole(words, language).Distinct()];
        return found.Count > 0 ? found : [InPieces(words, language)];
    }

    static IEnumerable<string> Whole(string words, int language)
    {
        foreach (var text in StringTBL.Inst.lstString.dicData.Values)
        {
            if (text.GetString(English) is not { Length: > 0 } english || text.GetString(language) is not { } own) continue;
            string plain = Plain(english);
            if (plain == words) yield return Plain(own);
            // "was put on." must also match "{0} was put on."
            else if (plain.Contains('{') && Regex.Match(words, Pattern(plain)) is { Success: true } match && !match.Groups.Values.Skip(1).Any(part => part.Value == words))
                yield return Place().Replace(Plain(own), place => match.Groups[$"p{place.Groups[1].Value}"] is { Success: true, Length: > 0 } part ? Of(part.Value)[0] : "").Trim();
        }
    }

    /// <summary>A value beside single letters must be a number: "{0}s" means seconds, and not every word that ends with s.</summary>
    static string Pattern(string text)
    {
        string part = Letters().Count(Place().Replace(text, "")) > 2 ? ".*?" : "[0-9,.]+";
        var seen = new HashSet<string>();
        string whole = Place().Replace(Regex.Escape(text).Replace("\\{", "{"), place => seen.Add(place.Groups[1].Value) ? $"(?<p{place.Groups[1].Value}>{part})" : $"\\k<p{place.Groups[1].Value}>");
        return $"^{whole.Replace(".*?)\\ ", ".*?)\\ ?")}$";
    }

    /// <summary>Translates a text that consists of several others, such as "Epic Thunderhead bat". Numbers stay as they are.</summary>
    static string InPieces(string words, int language)
    {
        for (int end = words.LastIndexOf(' '); end > 0; end = words.LastIndexOf(' ', end - 1))
            if (Whole(words[..end], language).FirstOrDefault() is { } first) return $"{first} {Of(words[(end + 1)..])[0]}";
        return words;
    }

    static string Plain(string text) => Mark().Replace(text, "").Replace('\n', ' ');

    [GeneratedRegex("<[^>]*>")] private static partial Regex Mark();
    [GeneratedRegex(@"\{(\d)[^}]*\}")] private static partial Regex Place();
    [GeneratedRegex("[A-Za-z]")] private static partial Regex Letters();
}
