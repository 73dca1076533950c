using System.Diagnostics;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>One kind of baked content. Classes with this interface are found by themselves.</summary>
public interface IRecipe
{
    IEnumerable<Piece> Pieces(string content);
}

/// <summary>What is baked in one go.</summary>
/// <param name="Path">Below the baked folder, without an ending.</param>
/// <param name="Sources">Files whose change makes it anew, relative to the content folder.</param>
/// <param name="Bake">Gives the files by their endings; mistakes go into the list.</param>
public sealed record Piece(string Path, IReadOnlyList<string> Sources, Func<List<Fault>, Dictionary<string, Action<Stream>>> Bake)
{
    /// <summary>The class that makes it.</summary>
    public string Recipe { get; init; } = "";

    /// <summary>What else shapes it: a line of a longer list, another part of the program.</summary>
    public string Also { get; init; } = "";

    /// <summary>For a table: the line of a source behind each cell of each row, so that a mistake can be mended there.</summary>
    public Func<IReadOnlyList<SourceRow?[]>>? Origins { get; init; }
}

/// <summary>
/// Turns authored text (drawings, for one) into what the game loads. Only pieces whose sources or whose recipe have
/// changed are made again.
/// </summary>
public sealed class Oven(string content, string output)
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(5);

    /// <summary>One line a piece: hash of the sources, path, endings of its files.</summary>
    string ListFile => Path.Combine(output, "baked.txt");

    /// <summary>All that is made of the content, made yet or not.</summary>
    public IEnumerable<Piece> Pieces() => Assembly.GetExecutingAssembly().GetTypes()
        .Where(static t => t is { IsClass: true, IsAbstract: false } && t.IsAssignableTo(typeof(IRecipe)))
        .Select(static t => (IRecipe)Activator.CreateInstance(t)!)
        .SelectMany(r => r.Pieces(content).Select(piece => piece with { Recipe = r.GetType().Name }));

    /// <summary>
    /// Makes what is missing or old; answers with the number of pieces made. One with mistakes keeps its last good files,
    /// and its mistakes are told again each time.
    /// </summary>
    public int Run(List<Fault> faults)
    {
        using var turn = TakeTurn();
        var pieces = Pieces().ToDictionary(static p => p.Path);
        var old = ReadList();
        var hashes = pieces.Values.AsParallel().ToDictionary(static p => p.Path, Hash);
        var due = pieces.Values.Where(p => !old.TryGetValue(p.Path, out var made) ||
            made.Hash != hashes[p.Path] || !made.Endings.All(e => File.Exists(FileOf(p.Path, e)))).ToList();
        var gone = old.Keys.Where(path => !pieces.ContainsKey(path)).ToList();
        if (due.Count == 0 && gone.Count == 0) return 0;

        foreach (var path in gone)
            foreach (var ending in old[path].Endings) File.Delete(FileOf(path, ending));
        // What is about to change leaves the list first: a run that is killed must not pass for a finished one.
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

    /// <summary>One builds the game while another one tests: the second waits here, and finds all made. Null when the first one hangs.</summary>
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

    /// <summary>Names the source that a type's part of the program was built from; the build writes it down.</summary>
    public static string SourceOf(Type type) =>
        type.Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(static a => a.Key == "Source").Value!;

    string Hash(Piece piece)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        // A changed recipe makes everything anew.
        hash.AppendData(Encoding.UTF8.GetBytes(SourceOf(typeof(Oven))));
        hash.AppendData(Texture.Mark);
        hash.AppendData(Encoding.UTF8.GetBytes(piece.Also));
        foreach (var source in piece.Sources)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(source));
            hash.AppendData(File.ReadAllBytes(Path.Combine(content, source)));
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
