using System.Globalization;
using System.Text.RegularExpressions;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>
/// Texts that code and screens name. Their numbers look like no others there, so they are found without knowing what
/// takes them; one that is counted on from, as in <c>1002012 + stat</c>, may itself have no text.
/// </summary>
sealed partial class CodeTexts : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        if (tables.Texts.IsEmpty) return [];
        string code = Path.GetFullPath(Path.Combine(ContentFolder.Baked, "..", "..", "src"));
        return Files(Path.Combine(code, "Game"), "*.cs").Concat(Files(Path.Combine(code, "Match"), "*.cs")).Concat(Files(ContentFolder.File("Screens"), "*.tree")).SelectMany(file => File.ReadLines(file).Index().SelectMany(line =>
            TextNumber().Matches(line.Item).Where(text => !tables.Texts.Has(int.Parse(text.Value, CultureInfo.InvariantCulture)))
                .Select(text => new Fault(TableSheet.Place(file), line.Index + 1, text.Index + 1, $"there is no text {text.Value}"))));
    }

    static IEnumerable<string> Files(string folder, string pattern) =>
        Directory.Exists(folder) ? Directory.GetFiles(folder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal) : [];

    [GeneratedRegex(@"(?<![\w.]|\+ )(9\d{5}|[12]\d{6})(?![\w.]| \+)|(?<=\btextID=)\d+")]
    private static partial Regex TextNumber();
}
