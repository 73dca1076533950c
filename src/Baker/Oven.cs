using System.Diagnostics;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>One kind of baked content. Classes with this interface are found automatically.</summary>
public interface IRecipe
{
    IEnumerable<Piece> Pieces(string content);
}

/// <summary>A unit of baked content. All its files are baked together.</summary>
/// <param name="Path">Below the baked folder, without an ending.</param>
/// <param name="Sources">Files from which it is made, relative to the content folder. If one changes, the piece is baked again.</param>
/// <param name="Bake">Returns the files by their endings, and adds mistakes to the list.</param>
public sealed record Piece(string Path, IReadOnlyList<string> Sources, Func<List<Fault>, Dictionary<string, Action<Stream>>> Bake)
{
    /// <summary>The class that makes it.</summary>
    public string Recipe { get; init; } = "";

    /// <summary>Whatever else it depends on: a line of a longer list, or another part of the program.</summary>
    public string Also { get; init; } = "";

    /// <summary>For a table: the line of a source behind each cell of each row, so that a mistake can be mended there.</summary>
    public Func<IReadOnlyList<SourceRow?[]>>? Origins { get; init; }
}

/// <summary>
/// Turns authored texts, such as drawings, into what the game loads. Only pieces whose sources or whose recipe have changed are made again.
/// </summary>
public sealed class Oven(string content, string output)
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(5);

    /// <summary>Has a line for each piece: hash of the sources, path, endings of its files.</summary>
    string ListFile => Path.Combine(output, "baked.txt");

    /// <summary>All pieces that are made from the content, whether they exist already or not.</summary>
    public IEnumerable<Piece> Pieces() => Assembly.GetExecutingAssembly().GetTypes()
        .Where(static t => t is { IsClass: true, IsAbstract: false } && t.IsAssignableTo(typeof(IRecipe)))
        .Select(static t => (IRecipe)Activator.CreateInstance(t)!)
        .SelectMany(r => r.Pieces(content).Select(piece => piece with { Recipe = r.GetType().Name }));

    /// <summary>
    /// Bakes pieces that are missing or outdated, and returns their number. A piece with mistakes keeps its last good files,
    /// and its mistakes are reported again each time.
    /// </summary>
    public int Run(List<Fault> faults)
    {
        using var turn = TakeTurn();
        // If a sound or a player exists twice, the recipe or the check of the tables reports it.
        var pieces = Pieces().DistinctBy(static p => p.Path).ToDictionary(static p => p.Path);
        var old = ReadList();
        var hashes = pieces.Values.AsParallel().ToDictionary(static p => p.Path, Hash);
        var due = pieces.Values.Where(p => !old.TryGetValue(p.Path, out var made) ||
            made.Hash != hashes[p.Path] || !made.Endings.All(e => File.Exists(FileOf(p.Path, e)))).ToList();
        var gone = old.Keys.Where(path => !pieces.ContainsKey(path)).ToList();
        if (due.Count == 0 && gone.Count == 0) return 0;

        foreach (var path in gone)
            foreach (var ending in old[path].Endings) File.Delete(FileOf(path, ending));
        // Pieces that are about to change are removed from the list first. If this run is killed, the next one bakes them again.
        foreach (var path in gone.Concat(due.Select(static p => p.Path))) old.Remove(path);
        WriteList(old);

        Parallel.ForEach(due, piece =>
        {
            var found = new List<Fault>();
            var files = piece.Bake(found);
            if (found.Count == 0)
                foreach (var (ending, write) in files)
                {
                    Directory.CreateDirectory(Path.GetDirectoryName(FileOf(piece.Path, ending))!);
                    using var stream = File.Create(FileOf(piece.Path, ending));
                    write(stream);
                }
            lock (old)
            {
                faults.AddRange(found);
                if (found.Count == 0) old[piece.Path] = (hashes[piece.Path], [.. files.Keys]);
            }
        });
        WriteList(old);
        return due.Count;
    }

    /// <summary>
    /// Two builds may run at the same time. The second one waits here, and then finds everything baked. Null if the first
    /// one takes too long.
    /// </summary>
    FileStream? TakeTurn()
    {
        Directory.CreateDirectory(output);
        string mark = $"{Path.TrimEndingDirectorySeparator(output)}-in-use";
        for (var waited = Stopwatch.StartNew(); waited.Elapsed < patience; Thread.Sleep(50))
            try { return new FileStream(mark, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (File.Exists(mark)) { }
        return null;
    }

    string FileOf(string path, string ending) => Path.Combine(output, path + ending);

    /// <summary>A hash of the source code from which a type's assembly was built. The build stores it in the assembly.</summary>
    public static string SourceOf(Type type) =>
        type.Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(static a => a.Key == "Source").Value!;

    string Hash(Piece piece)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        // If the code of the baker changes, everything is baked again.
        hash.AppendData(Encoding.UTF8.GetBytes(SourceOf(typeof(Oven))));
        hash.AppendData(Texture.Mark);
        hash.AppendData(Encoding.UTF8.GetBytes(piece.Also));
        foreach (var source in piece.Sources)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(source));
            // If it is missing, the recipe reports that.
            if (File.Exists(Path.Combine(content, source))) hash.AppendData(ContentFolder.Bytes(Path.Combine(content, source)));
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    Dictionary<string, (string Hash, string[] Endings)> ReadList()
    {
        var list = new Dictionary<string, (string, string[])>();
        if (!File.Exists(ListFile)) return list;
        foreach (var line in File.ReadLines(ListFile))
            if (line.Split('|') is [var hash, var path, .. var endings]) list[path] = (hash, endings);
        return list;
    }

    void WriteList(Dictionary<string, (string Hash, string[] Endings)> list) =>
        File.WriteAllLines(ListFile, list.OrderBy(static p => p.Key, StringComparer.Ordinal)
            .Select(static p => $"{p.Value.Hash}|{p.Key}|{string.Join('|', p.Value.Endings)}"));
}
