using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Tools.Check;

/// <summary>
/// Every content text has the right format: indentation, colons, quotes. The meaning of the words is checked by the rules for each folder.
/// </summary>
sealed class TreeRule : IRule
{
    public void Check(CheckedContent content)
    {
        var faults = new List<Fault>();
        foreach (var file in content.Files("", "*.tree")) ContentText.Read(file, content.Read(file), faults);
        content.Report(faults);
    }
}
