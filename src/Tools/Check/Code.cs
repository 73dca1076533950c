using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>The program's own code, for rules about what it names.</summary>
static class Code
{
    /// <summary>The files of a part of the program, such as "Match".</summary>
    public static IEnumerable<string> Files(string part) => Files(Path.GetFullPath(Path.Combine(ContentFolder.Baked, "..", "..", "src", part)), "*.cs");

    public static IEnumerable<string> Files(string folder, string pattern) =>
        Directory.Exists(folder) ? Directory.GetFiles(folder, pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal) : [];

    public static IEnumerable<(string File, int Number, string Text)> Lines(IEnumerable<string> files) =>
        files.SelectMany(static file => File.ReadLines(file).Index().Select(line => (TableSheet.Place(file), line.Index + 1, line.Item)));
}
