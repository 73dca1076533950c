/*
 * Turns named values into lines of text and back. Write puts a type word before each name, and
 * Read picks the parser by that word, so a value gets its type back. A line that fails becomes a
 * fault with its line and column, and reading goes on with the next.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Ballclub.Platform.Settings;

/// <summary>The text of a settings file, one value a line: <c>int isAgree = 1</c>, <c>float volume = 0.5</c>, <c>text name = "Kim"</c>.</summary>
public static class SettingsText
{
    public static string Write(IReadOnlyDictionary<string, object> values)
    {
        var text = new StringBuilder();
        // Sorted by name, so the order in which values were set doesn't change the text. JSON
        // escapes line breaks, which keeps a text on one line.
        foreach (var (key, value) in values.OrderBy(static v => v.Key, StringComparer.Ordinal))
            text.Append($"{Word(value)} {key} = {(value is string s ? JsonSerializer.Serialize(s) : value)}\n");
        return text.ToString();

        static string Word(object value) => value switch { int => "int", float => "float", _ => "text" };
    }

    /// <summary>Every line that can be read; the others become faults.</summary>
    public static Dictionary<string, object> Read(string file, string text, List<Fault> faults)
    {
        var values = new Dictionary<string, object>();
        int number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            // Skipped only after it was counted, so faults further down keep their right line
            // number.
            if (line.AsSpan().Trim().IsEmpty) continue;
            // In "int a = 5" blank is 3 and equals 5, so the name is "a" and the value begins at
            // 8. In "int = 5" both are 3, and without " = " equals is -1; equals <= blank rejects
            // both.
            int blank = line.IndexOf(' '), equals = line.IndexOf(" = ", StringComparison.Ordinal);
            var word = blank > 0 ? line[..blank] : line;
            if (word is not ("int" or "float" or "text")) faults.Add(new Fault(file, number, 1, $"'{word}' should be int, float or text"));
            else if (equals <= blank) faults.Add(new Fault(file, number, blank + 2, $"expected '{word} name = value'"));
            else if (Value(word, line[(equals + 3)..].TrimEnd()) is { } value) values[line[(blank + 1)..equals]] = value;
            else faults.Add(new Fault(file, number, equals + 4, $"'{line[(equals + 3)..].TrimEnd()}' should be {Wanted(word)}"));
        }
        return values;
    }

    static string Wanted(string word) => word switch
    {
        "int" => "a whole number",
        "float" => "a number such as 0.5",
        _ => "a text in quotes such as \"Kim\"",
    };

    /// <summary>
    /// Null turns the line into a fault, as for the int 3000000000, which overflows.
    /// </summary>
    static object? Value(string word, string text)
    {
        switch (word)
        {
            case "int": return int.TryParse(text, NumberStyles.AllowLeadingSign, null, out int whole) ? whole : null;
            case "float": return float.TryParse(text, NumberStyles.Float, null, out float number) ? number : null;
        }
        // A text that begins with a quote but lacks its end throws, and so counts as unreadable
        // too.
        try { return text.StartsWith('"') ? JsonSerializer.Deserialize<string>(text) : null; }
        catch (JsonException) { return null; }
    }
}
