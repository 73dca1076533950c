using System.Text.RegularExpressions;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>The program's own source code, for rules about the names that it uses.</summary>
static partial class Code
{
    /// <summary>
    /// All words in the code of the game and its servers, comments included; false for words that only dormant code has. The
    /// definition of an enumeration doesn't count, as it only lists names and doesn't use them.
    /// </summary>
    static readonly PerContent<Dictionary<string, bool>> words = new(static () =>
    {
        var found = new Dictionary<string, bool>();
        var known = found.GetAlternateLookup<ReadOnlySpan<char>>();
        foreach (string file in new[] { "League", "Match", "Game", "Servers" }.SelectMany(Files))
        {
            string code = Enumeration().Replace(File.ReadAllText(file), "");
            bool isLiving = !file.Split(Path.DirectorySeparatorChar).Contains("Dormant");
            foreach (var word in Word().EnumerateMatches(code))
                if (code.AsSpan(word.Index, word.Length) is var text && (isLiving || !known.ContainsKey(text))) known[text] = isLiving;
        }
        return found;
    });

    public static bool Names(string word) => words.Value.GetValueOrDefault(word);

    public static bool IsDormant(string word) => words.Value.TryGetValue(word, out bool isLiving) && !isLiving;

    [GeneratedRegex(@"\benum \w+\s*\{[^}]*\}")]
    private static partial Regex Enumeration();

    [GeneratedRegex(@"[A-Za-z_]\w+")]
    private static partial Regex Word();

    /// <summary>The files of a part of the program, such as "Match".</summary>
    public static IEnumerable<string> Files(string part) => ContentFolder.Files(Path.GetFullPath(Path.Combine(ContentFolder.Baked, "..", "..", "src", part)), "*.cs", SearchOption.AllDirectories);

    public static IEnumerable<(string File, int Number, string Text)> Lines(IEnumerable<string> files) =>
        files.SelectMany(static file => File.ReadLines(file).Index().Select(line => (TableSheet.Place(file), line.Index + 1, line.Item)));
}
