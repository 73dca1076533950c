/*
 * Checks the platform's source text against a table of allowed references between its folders, and
 * checks which top folder below src mentions Raylib_cs. Both tests find the sources from the path
 * that the compiler recorded for this test class, so they need the source tree on the machine that
 * runs them. Below turns the direct arrows of the table into the full set of names that a folder
 * may mention.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Ballclub.Tests;

/// <summary>Each folder of the platform knows only what lies below it. A new arrow in this table is a decision, not an accident.</summary>
public partial class FolderTests
{
    /// <summary>
    /// Holds direct arrows: Motion lists Flow and Content, and reaches World, Assets and Base
    /// through them. A name on the right must also be a key, because Below looks it up, and the
    /// arrows must not form a circle, or Below would never return.
    /// </summary>
    static readonly Dictionary<string, string[]> mayKnow = new()
    {
        ["Base"] = [],
        ["World"] = ["Base"],
        ["Flow"] = ["World"],
        ["Input"] = ["Base"],
        ["Settings"] = ["Base"],
        ["Assets"] = ["Base"],
        ["Content"] = ["World", "Assets"],
        ["Motion"] = ["Flow", "Content"],
        ["Casts"] = ["World"],
        ["Canvas"] = ["Flow", "Input", "Content"],
        ["Sound"] = ["Flow", "Assets"],
        ["Host"] = ["World", "Flow", "Input", "Settings", "Assets", "Content", "Motion", "Casts", "Canvas", "Sound"],
    };

    /// <summary>
    /// Group 1 is the word right after the prefix, so using lines and fully written names both
    /// count.
    /// </summary>
    [GeneratedRegex(@"\bBallclub\.Platform\.(\w+)")]
    private static partial Regex Reference();

    [Fact]
    public void Folders_know_only_what_lies_below_them()
    {
        var faults = new List<string>();
        string root = Path.Combine(Source(), "../../src/Platform");
        foreach (var file in Directory.EnumerateFiles(root, "*.cs", SearchOption.AllDirectories))
        {
            string path = Path.GetRelativePath(root, file).Replace('\\', '/');
            // A file that lies directly in the root belongs to no folder and is passed over.
            if (!path.Contains('/')) continue;
            string folder = path[..path.IndexOf('/')];
            if (!mayKnow.ContainsKey(folder))
            {
                faults.Add($"{path}: the folder {folder} is not in the table");
                continue;
            }
            var known = Below(folder);
            foreach (var line in File.ReadLines(file))
                if (Reference().Match(line) is { Success: true } match && !line.StartsWith("namespace") && !known.Contains(match.Groups[1].Value))
                    faults.Add($"{path}: {folder} must not know {match.Groups[1].Value}");
        }
        // Faults are collected first, so one failing run shows the whole list.
        Assert.Empty(faults);
    }

    [Fact]
    public void Only_the_window_draws_with_raylib()
    {
        string root = Path.Combine(Source(), "../../src");
        var users = Directory.EnumerateFiles(root, "*.cs", SearchOption.AllDirectories)
            .Where(f => File.ReadAllText(f).Contains("Raylib_cs"))
            .Select(f => Path.GetRelativePath(root, f).Split(Path.DirectorySeparatorChar)[0]).Distinct();
        Assert.Equal(["Desktop"], users);
    }

    /// <summary>
    /// The folder itself is in its set. Below("Content") gives Content, World, Base and Assets.
    /// </summary>
    static HashSet<string> Below(string folder)
    {
        var known = new HashSet<string> { folder };
        foreach (var next in mayKnow[folder]) known.UnionWith(Below(next));
        return known;
    }

    /// <summary>
    /// The compiler fills in the path at the call, so call it without an argument.
    /// </summary>
    static string Source([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
