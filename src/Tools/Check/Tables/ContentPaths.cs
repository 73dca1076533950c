using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>
/// Which assets exist, by the paths that the game asks for. What is still to be made stands in content/awaited.txt,
/// one folder or file a line.
/// </summary>
sealed class ContentPaths
{
    readonly HashSet<string> paths = new(StringComparer.OrdinalIgnoreCase);
    readonly List<string> awaited = [];

    public ContentPaths()
    {
        foreach (var folder in new[] { ContentFolder.Path, ContentFolder.Baked })
        {
            if (!Directory.Exists(folder)) continue;
            foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            {
                var path = BuiltIn.PathOf(Path.GetRelativePath(folder, file));
                paths.Add(path.StartsWith("Art/", StringComparison.Ordinal) ? path[4..] : path);
            }
        }
        var list = ContentFolder.File("awaited.txt");
        if (!File.Exists(list)) return;
        foreach (var line in File.ReadLines(list))
            if (line.Trim() is [not '#', ..] path) awaited.Add(path);
    }

    public bool Exists(string path) => paths.Contains(path);

    public bool IsAwaited(string path) => awaited.Exists(
        start => path.StartsWith(start, StringComparison.OrdinalIgnoreCase) && (path.Length == start.Length || path[start.Length] == '/'));

    /// <summary>Names beside one that doesn't exist, to show what would be valid.</summary>
    public IEnumerable<string> NamesIn(string folder) => paths
        .Where(path => path.StartsWith(folder + "/", StringComparison.OrdinalIgnoreCase))
        .Select(path => path[(folder.Length + 1)..]);
}
