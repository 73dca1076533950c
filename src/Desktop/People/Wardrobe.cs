using System.Security.Cryptography;
using System.Text;
using Ballclub.Desktop.Shapes;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub.Desktop.People;

/// <summary>
/// All meshes that people can wear, in several levels of detail. Creating them takes seconds, so they are stored in the user's
/// cache, under the hash of the texts that describe them.
/// </summary>
sealed class Wardrobe
{
    /// <summary>Increase this when the code that creates the meshes changes.</summary>
    const int Version = 4;
    /// <summary>The share of a piece's triangles in each level below the finest.</summary>
    static readonly float[] shares = [1, 0.4f, 0.14f];
    /// <summary>Clothes that everybody wears. They put other pieces close to them in the shade.</summary>
    static readonly string[] body = ["jersey", "trousers", "head.1", "shoes"];

    readonly Dictionary<string, List<PartMesh[]>> parts = [];
    /// <summary>
    /// PERF: used again for each person. When somebody changes his clothes during a play, a new mesh would leave 200 kB behind.
    /// </summary>
    readonly PartMesh joined = new(room: ushort.MaxValue / 4);

    public static int Levels => shares.Length + 1;

    /// <summary>Loads the meshes on other threads, which leave half of the processor to the game.</summary>
    public static Task<Wardrobe> LoadLater()
    {
        // Accessed here first, because both threads would otherwise load the motions.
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
        // With DoNotVerify, the system doesn't create the folder. If it couldn't, it would throw an
        // exception, and no people would be drawn.
        return Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Ballclub", "cache", $"parts-{hash}.bin");
    }

    /// <summary>Creates all meshes. Returns false if the texts have mistakes; then the others are used, but not stored.</summary>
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

    /// <summary>Joins several parts into one mesh, which is valid until the next call. Unknown parts are reported and left out.</summary>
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
