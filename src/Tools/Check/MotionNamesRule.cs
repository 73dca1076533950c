using System.Text.RegularExpressions;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Tools.Check;

/// <summary>The states and parameters that code names exist in an animator controller.</summary>
sealed partial class MotionNamesRule : IRule
{
    public void Check(CheckedContent content)
    {
        var roots = content.Files("Models/Animator", "*.tree").SelectMany(file => ContentText.Read(file, content.Read(file), [])).ToList();
        if (roots.Count == 0) return;
        var parameters = roots.SelectMany(static root => root.Children).DistinctBy(static node => node.Name).ToDictionary(static node => node.Name);
        foreach (var (file, line, text) in Code.Lines(Code.Files("Match")))
        {
            foreach (var path in Path().Matches(text).Select(static match => match.Groups[1].Value)) Find(path);
            foreach (var name in Parameter().Matches(text).Select(static match => match.Groups[1]).Where(name => !parameters.ContainsKey(name.Value)))
            {
                // A parameter with almost the same name is probably the misspelled one, so it is reported there.
                var place = parameters.Values.FirstOrDefault(node => Fault.IsNear(node.Name, name.Value))?.Spot ?? new Spot(file, line, name.Index + 1);
                content.Report(place.File, place.Line, place.Column, $"no animator has the parameter '{name.Value}' that the match sets; {Fault.Valid(name.Value, parameters.Keys)}");
            }

            void Find(string path)
            {
                var steps = path.Split('.');
                // If several controllers contain the beginning of the path, the one that contains most of it is meant.
                var (last, depth) = roots.Select(root => Follow(root, steps)).MaxBy(static way => way.Depth);
                if (depth > 0 && depth < steps.Length)
                    content.Report(last.Spot.File, last.Spot.Line, 1, $"no '{steps[depth]}' in {last.Name}, the match plays {path}; {Fault.Valid(steps[depth], last.Children.Select(static node => node.Name))}");
            }
        }
    }

    /// <summary>If the last step ends with "_", it is only the beginning of a name, to which code adds a number.</summary>
    static (Node Last, int Depth) Follow(Node node, string[] steps)
    {
        int depth = 0;
        while (depth < steps.Length && node.Children.Find(child => child.Name == steps[depth] || steps[depth].EndsWith('_') && child.Name.StartsWith(steps[depth], StringComparison.Ordinal)) is { } next)
            (node, depth) = (next, depth + 1);
        return (node, depth);
    }

    [GeneratedRegex("\"([A-Z]+\\.[\\w.]+)\"")]
    private static partial Regex Path();

    [GeneratedRegex("(?<!SettingsFile\\.Main\\.)(?:Set|Reset|Get)(?:Trigger|Bool|Int|Integer|Float)\\([^\"()]*\"(\\w+)\"")]
    private static partial Regex Parameter();
}
