/*
 * Reads each page and reports its damaged lines, then works out the name of the same page in the
 * other language and looks for it in the set of page names.
 */
using Ballclub.Platform.Content;

namespace Ballclub.Tools.Check;

/// <summary>Every page of the publisher exists in both languages and is undamaged.</summary>
sealed class PageRule : IRule
{
    const string Korean = ".kor.txt";

    public void Check(CheckedContent content)
    {
        var pages = content.Files("Pages", "*.txt").ToHashSet();
        foreach (var page in pages)
        {
            var lines = content.Read(page).Split('\n');
            // Without this mark, ======= underlines a heading.
            bool isMerged = lines.Any(static line => line.StartsWith("<<<<<<< ", StringComparison.Ordinal));
            foreach (var (index, line) in lines.Index())
                if (ContentText.Damage(line) is { } damage && (isMerged || line.TrimEnd() != "=======")) content.Report(page, index + 1, 1, damage);
            // Turns a.kor.txt into a.txt and a.txt into a.kor.txt. The longer ending is tested
            // first, because both names end with .txt.
            if ((page.EndsWith(Korean, StringComparison.Ordinal) ? page[..^Korean.Length] + ".txt" : page[..^".txt".Length] + Korean) is var other && !pages.Contains(other))
                content.Report(page, 1, 1, $"the page is missing in the other language: {other}");
        }
    }
}
