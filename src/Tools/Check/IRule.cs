using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Tools.Check;

/// <summary>
/// One thing that must be true in the content. A rule is a small class in this folder, which is found automatically. Its test
/// has one good and one bad example.
/// </summary>
public interface IRule
{
    void Check(CheckedContent content);
}

/// <summary>The content folder under examination, and what the rules have found in it.</summary>
public sealed class CheckedContent(string folder)
{
    readonly HashSet<Fault> faults = [];

    /// <summary>Checks one folder with all rules.</summary>
    /// <param name="known">Faults that were found before.</param>
    public static IReadOnlyList<Fault> Check(string folder, params IEnumerable<Fault> known)
    {
        var content = new CheckedContent(folder);
        content.Report(known);
        foreach (var rule in Found.All<IRule>())
            try { rule.Check(content); }
            catch (TableFault e) { content.Report(e.File, e.Line, e.Column, e.Text); }
            catch (Exception e) { content.Report("", 0, 0, $"the rule {rule.GetType().Name} itself failed: {e}"); }
        return content.Faults;
    }

    public string Folder { get; } = folder;
    public Library Library { get; } = new(folder);

    /// <summary>Sorted by file and line. If two rules find the same mistake, it counts once.</summary>
    public IReadOnlyList<Fault> Faults => [.. faults.OrderBy(static f => f.File, StringComparer.Ordinal).ThenBy(static f => f.Line).ThenBy(static f => f.Column)];

    /// <summary>All files of a folder and below, as paths relative to the content folder.</summary>
    public IEnumerable<string> Files(string below, string pattern) => ContentFolder.Paths(Folder, below, pattern, SearchOption.AllDirectories);

    public string Read(string file) => File.ReadAllText(Path.Combine(Folder, file));

    public void Report(Fault fault) => faults.Add(fault);
    public void Report(IEnumerable<Fault> found) => faults.UnionWith(found);
    public void Report(string file, int line, int column, string text) => Report(new Fault(file, line, column, text));
}
