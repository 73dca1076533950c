/*
 * Collects the paths of all screens, then searches the game's code for literal names passed to
 * UIResc and reports those that match no screen, ignoring case.
 */
using System.Text.RegularExpressions;
using Ballclub.Platform.Base;

namespace Ballclub.Tools.Check;

/// <summary>The screens that code opens by name exist.</summary>
sealed partial class ScreenNamesRule : IRule
{
    public void Check(CheckedContent content)
    {
        var screens = content.Files("Screens", "*.tree").Select(static file => file["Screens/".Length..^".tree".Length]).ToHashSet(StringComparer.OrdinalIgnoreCase);
        var folders = screens.Select(static screen => screen.Split('/')[0]).ToHashSet(StringComparer.OrdinalIgnoreCase);
        // Arguments written as "A", "B" become the path A/B. A name is judged only if its first
        // part also begins a known screen's path.
        foreach (var (file, line, text) in Code.Lines(Code.Files("Game")))
            foreach (var names in Opened().Matches(text).Select(static match => match.Groups[1]))
                if (names.Value.Replace("\", \"", "/") is var screen && folders.Contains(screen.Split('/')[0]) && !screens.Contains(screen))
                    content.Report(file, line, names.Index + 1, $"there is no screen '{screen}'; {Fault.Valid(screen, screens)}");
    }

    [GeneratedRegex("""UIResc\("([^$)]+)"\)""")]
    private static partial Regex Opened();
}
