using Ballclub.Baker;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>
/// Which assets exist, by the paths that the game uses. Those that still have to be made are listed in content/awaited.txt,
/// with one folder or file in each line.
/// </summary>
sealed class ContentPaths
{
    readonly HashSet<string> paths = new(StringComparer.OrdinalIgnoreCase);
    readonly List<string> awaited = [];
    readonly Dictionary<string, Piece> made = [];
    readonly Dictionary<string, IReadOnlyList<SourceRow?[]>> origins = [];

    public ContentPaths()
    {
        foreach (var file in Directory.EnumerateFiles(ContentFolder.Path, "*", SearchOption.AllDirectories))
            paths.Add(BuiltIn.PathOf(Path.GetRelativePath(ContentFolder.Path, file)));
        foreach (var piece in new Oven(ContentFolder.Path, ContentFolder.Baked).Pieces())
        {
            paths.Add(BuiltIn.PathOf(piece.Path));
            made[piece.Path] = piece;
        }
        // The game names art by its path below "Art".
        foreach (var path in paths.Where(static path => path.StartsWith("Art/", StringComparison.Ordinal)).ToList()) paths.Add(path["Art/".Length..]);
        // After a mistake in the list of players there are no portraits. The mistake is reported, and would be hard to find among hundreds of others.
        if (!made.Values.Any(static piece => piece.Recipe == "PortraitRecipe")) awaited.Add("PlayerPhoto");
        var list = ContentFolder.File("awaited.txt");
        if (!File.Exists(list)) return;
        foreach (var line in File.ReadLines(list))
            if (line.Trim() is [not '#', ..] path) awaited.Add(path);
    }

    /// <summary>
    /// A mistake in a generated table has to be corrected in its source: in the line from which the cell was made, if that is known.
    /// </summary>
    public Fault WithSources(Fault fault)
    {
        var table = Path.GetFileNameWithoutExtension(fault.File);
        if (fault.File.StartsWith("Tables/", StringComparison.Ordinal) || !made.TryGetValue($"Tables/{table}", out var piece)) return fault;
        if (!origins.TryGetValue(table, out var lines)) origins.Add(table, lines = piece.Origins?.Invoke() ?? []);
        var cells = fault.Line > 0 && fault.Line <= lines.Count ? lines[fault.Line - 1] : [];
        return cells.Length > 0 && cells[Math.Clamp(fault.Column - 1, 0, cells.Length - 1)] is { } origin
            ? new Fault(origin.File, origin.Line, 1, $"{fault.Text} (in {table}, which is made of it)")
            : fault with { Text = $"{fault.Text} (made by {piece.Recipe}{(piece.Sources.Count > 0 ? $" of {string.Join(", ", piece.Sources)}" : "")})" };
    }

    public bool Exists(string path) => paths.Contains(path);

    public bool IsAwaited(string path) => awaited.Exists(
        start => path.StartsWith(start, StringComparison.OrdinalIgnoreCase) && (path.Length == start.Length || path[start.Length] == '/'));

    /// <summary>Names beside one that doesn't exist, to show what would be valid.</summary>
    public IEnumerable<string> NamesIn(string folder) => paths
        .Where(path => path.StartsWith(folder + "/", StringComparison.OrdinalIgnoreCase))
        .Select(path => path[(folder.Length + 1)..]);
}
