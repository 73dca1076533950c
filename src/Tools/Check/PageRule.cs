namespace Ballclub.Tools.Check;

/// <summary>Every page of the publisher exists in both languages.</summary>
sealed class PageRule : IRule
{
    const string Korean = ".kor.txt";

    public void Check(CheckedContent content)
    {
        var pages = content.Files("Pages", "*.txt").ToHashSet();
        foreach (var page in pages)
            if ((page.EndsWith(Korean, StringComparison.Ordinal) ? page[..^Korean.Length] + ".txt" : page[..^".txt".Length] + Korean) is var other && !pages.Contains(other))
                content.Report(page, 1, 1, $"the page is missing in the other language: {other}");
    }
}
