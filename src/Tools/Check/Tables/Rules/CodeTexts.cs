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
        return Code.Lines(Code.Files("Game").Concat(Code.Files("Match")).Concat(Code.Files(ContentFolder.File("Screens"), "*.tree"))).SelectMany(line =>
            TextNumber().Matches(line.Text).Where(text => !tables.Texts.Has(int.Parse(text.Value, CultureInfo.InvariantCulture)))
                .Select(text => new Fault(line.File, line.Number, text.Index + 1, $"there is no text {text.Value}")));
    }

    [GeneratedRegex(@"(?<![\w.]|\+ )(9\d{5}|[12]\d{6})(?![\w.]| \+)|(?<=\btextID=)\d+")]
    private static partial Regex TextNumber();
}
