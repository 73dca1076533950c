using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Tools.Check;

/// <summary>Every screen and every park can be read, built and bound to its classes.</summary>
sealed class TemplateRule : IRule
{
    public void Check(CheckedContent content)
    {
        var found = new Dictionary<string, List<Fault>>();
        var texts = content.Files("Screens", "*.tree").Concat(content.Files("Stadiums", "*.tree")).Where(static f => !RecordRule.Files.ContainsKey(f))
            .ToDictionary(static file => file, file => ContentText.Read(file, content.Read(file), []));
        var fields = new Fields(content, texts.SelectMany(static text => text.Value, static (text, root) => (text.Key, root)));
        foreach (var (file, roots) in texts)
        {
            var faults = found[file] = [];
            if (content.Library.Build(file[..^".tree".Length], faults) is not { } tree) continue;
            fields.Check(file, roots[0], tree);
            tree.DestroyNow();
        }
        foreach (var (file, faults) in found)
            foreach (var fault in faults)
            {
                // Mistakes in a style or in another template that this one uses are reported there, and only once. But a
                // template without a mistake of its own may fail when it is used here.
                if (fault.File == file) content.Report(fault);
                else if (!fault.File.StartsWith("Styles/", StringComparison.Ordinal) && found.GetValueOrDefault(fault.File) is null or { Count: 0 }) content.Report(fault with { Text = $"{fault.Text} (as {file} uses it)" });
            }
    }
}
