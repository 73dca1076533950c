using System.Text.RegularExpressions;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

/// <summary>
/// Which parts of the platform may use which others. The test reads this from the source code, since all parts are in the same assembly.
/// </summary>
public class StructureTests
{
    static readonly string source = Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "src");

    /// <summary>Each part with the parts that it may use besides Base. It may also use whatever they may use.</summary>
    static readonly Dictionary<string, string[]> parts = new()
    {
        ["Base"] = [],
        ["World"] = [],
        ["Flow"] = ["World"],
        ["Input"] = [],
        ["Settings"] = [],
        ["Assets"] = [],
        ["Content"] = ["World", "Assets"],
        ["Motion"] = ["Flow", "Content"],
        ["Casts"] = ["World"],
        ["Canvas"] = ["Flow", "Input", "Content"],
        ["Sound"] = ["Flow", "Assets"],
        ["Host"] = ["Motion", "Casts", "Canvas", "Sound", "Settings"],
        ["Tours"] = ["Host"],
    };

    static IEnumerable<string> Known(string part) => parts[part].SelectMany(Known).Concat(parts[part]).Append("Base").Append(part);

    static IEnumerable<(string File, string Used)> Uses(string folder, string pattern) =>
        from file in Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
        from Match use in Regex.Matches(File.ReadAllText(file), pattern, RegexOptions.Multiline)
        select (Path.GetRelativePath(source, file), use.Groups[1].Value);

    [Fact]
    public void Parts_of_the_platform_use_only_the_parts_below_them()
    {
        var wrong = from folder in Directory.GetDirectories(Path.Combine(source, "Platform"))
                    let part = Path.GetFileName(folder)
                    where part is not ("bin" or "obj")
                    let known = parts.ContainsKey(part) ? Known(part).ToHashSet() : []
                    from use in Uses(folder, @"^using (?:static )?Ballclub\.Platform\.(\w+)")
                    where !known.Contains(use.Used)
                    select $"{use.File} uses {use.Used}; {part} may know {string.Join(", ", known)}";
        Assert.Empty(wrong);
    }

    [Fact]
    public void Only_the_desktop_uses_the_window_library() =>
        Assert.DoesNotContain(Uses(source, @"^using (?:static )?(Raylib_cs)"), static use => !use.File.StartsWith("Desktop"));
}
