using System.Text.RegularExpressions;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>
/// Texts that code and screens name by their number exist. No other numbers there look like these, so they are found without
/// knowing how they are used. A number to which something is added, as in <c>1002012 + stat</c>, needs no text itself.
/// </summary>
sealed partial class CodeTexts : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        if (tables.Texts.IsEmpty) return [];
        return Code.Lines(Code.Files("Game").Concat(Code.Files("Match")).Concat(ContentFolder.Files(ContentFolder.File("Screens"), "*.tree", SearchOption.AllDirectories))).SelectMany(line =>
            TextNumber().Matches(line.Text).Where(text => !tables.Texts.Has(int.Parse(text.Value)))
                .Select(text => new Fault(line.File, line.Number, text.Index + 1, $"there is no text {text.Value}")));
    }

    [GeneratedRegex(@"(?<![\w.]|\+ )(9\d{5}|[12]\d{6})(?![\w.]| \+)|(?<=\btextID=)\d+")]
    private static partial Regex TextNumber();
}
