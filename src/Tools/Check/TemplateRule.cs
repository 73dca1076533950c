using Ballclub.Platform.Base;

namespace Ballclub.Tools.Check;

/// <summary>Every screen and every park can be read, built and bound to its classes.</summary>
sealed class TemplateRule : IRule
{
    public void Check(CheckedContent content)
    {
        var found = new Dictionary<string, List<Fault>>();
        foreach (var file in content.Files("Screens", "*.tree").Concat(content.Files("Stadiums", "*.tree")).Where(static f => !RecordRule.Files.ContainsKey(f)))
        {
            var faults = found[file] = [];
            content.Library.Build(file[..^".tree".Length], faults)?.DestroyNow();
        }
        foreach (var (file, faults) in found)
            foreach (var fault in faults)
            {
                // What a template takes over from a style or another template with mistakes is told there, once. A sound
                // template may fail only here.
                if (fault.File == file) content.Report(fault);
                else if (!fault.File.StartsWith("Styles/", StringComparison.Ordinal) && found.GetValueOrDefault(fault.File) is null or { Count: 0 }) content.Report(fault with { Text = $"{fault.Text} (as {file} uses it)" });
            }
    }
}
