using System.Security.Cryptography;
using System.Text;
using Ballclub.Desktop.Shapes;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub.Desktop.People;

/// <summary>
/// All shapes that people can wear, in several levels of detail. Cutting them takes seconds, so the result is kept in the
/// user's cache under the hash of the texts.
/// </summary>
sealed class Wardrobe
{
    /// <summary>Raised when the cutting itself changes.</summary>
    const int Version = 4;
    /// <summary>Of a piece's triangles, below the finest level.</summary>
    static readonly float[] shares = [1, 0.4f, 0.14f];
    /// <summary>Clothes that everybody wears: what lies close to them is in their shade.</summary>
    static readonly string[] body = ["jersey", "trousers", "head.1", "shoes"];

    readonly Dictionary<string, List<PartMesh[]>> parts = [];
    /// <summary>PERF: somebody changes his clothes in the middle of a play, and 200 kB for each would be left behind.</summary>
    readonly PartMesh joined = new(room: ushort.MaxValue / 4);

    public static int Levels => shares.Length + 1;

    /// <summary>Beside the game, which has half of the processor for itself.</summary>
    public static Task<Wardrobe> LoadLater()
    {
        // Read here, or both threads would make a library.
        _ = MotionLibrary.Main.Skeleton;
        return Task.Run(Load);
    }

    static Wardrobe Load()
    {
        var texts = ShapeTexts.Of(ContentFolder.Path);
        var wardrobe = new Wardrobe();
        var cache = new PartsCache(CacheFile(texts));
        if (cache.Read() is { } kept)
            foreach (var (part, levels) in kept) wardrobe.Add(part, levels);
        else if (wardrobe.Cut(texts)) cache.Keep(wardrobe.parts);
        return wardrobe;
    }

    internal static string CacheFile(List<(string, string)> texts)
    {
        var all = new StringBuilder().Append(Version);
        foreach (var bone in MotionLibrary.Main.Skeleton.Bones) all.Append(bone);
        foreach (var (_, text) in texts) all.Append(text);
        var hash = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(all.ToString())), 0, 8);
        // Asked to create the folder, the system would throw where it can't, and nobody would be seen.
        return Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Ballclub", "cache", $"parts-{hash}.bin");
    }

    /// <summary>False when the texts have mistakes: what is left is shown but not kept.</summary>
    bool Cut(List<(string, string)> texts)
    {
        var faults = new List<Fault>();
        var skeleton = MotionLibrary.Main.Skeleton;
        var pieces = ModelText.Read(texts, skeleton, faults);
        foreach (var fault in faults) Log.Error(fault.ToString());
        Solid[] worn = [.. pieces.Where(p => body.Contains(p.Part)).Select(static p => p.Solid)];
        var cut = new PartMesh[pieces.Count][];
        Parallel.For(0, pieces.Count, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) }, i => cut[i] = PartCutter.Cut(pieces[i], worn, skeleton.Count, shares));
        for (int i = 0; i < pieces.Count; i++) Add(pieces[i].Part, cut[i]);
        return faults.Count == 0;
    }

    void Add(string part, PartMesh[] levels)
    {
        if (!parts.TryGetValue(part, out var list)) parts[part] = list = [];
        list.Add(levels);
    }

    /// <summary>Several shapes as one mesh, good until the next call. Unknown ones are told and left out.</summary>
    public PartMesh Join(IEnumerable<string> shapes, int level)
    {
        joined.Clear();
        foreach (var shape in shapes)
            if (parts.TryGetValue(shape, out var pieces))
                foreach (var levels in pieces) joined.Append(levels[level]);
            else if (level == 0) Log.Error($"there is no piece of clothing '{shape}'; {Fault.Valid(shape, parts.Keys)}");
        return joined;
    }
}
