/*
 * Stores small meshes in the cache and reads them back, once where its folder can't be created and
 * once with the file damaged at each position. A failure has to show as null from Read and not as
 * an exception, so that the caller can make the meshes again.
 */
using Ballclub.Desktop.People;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public sealed class PartsCacheTests
{
    readonly string file = DataFolder.File($"{Guid.NewGuid():N}", "parts-1.bin");

    static PartMesh Mesh(int corners)
    {
        var mesh = new PartMesh();
        for (int i = 0; i < corners; i++)
        {
            mesh.Vertices.Add(new PartVertex { Position = new(i, 1, 2) });
            mesh.Indices.Add((ushort)i);
        }
        return mesh;
    }

    /// <summary>
    /// Level n has 3n corners, so the levels can be told apart by their counts: 3, 6 and so on.
    /// </summary>
    static Dictionary<string, List<PartMesh[]>> Cap => new() { ["cap"] = [[.. Enumerable.Range(1, Wardrobe.Levels).Select(static level => Mesh(level * 3))]] };

    [Fact(DisableParallelization = true)]
    public void A_home_folder_that_cannot_be_written_costs_nothing_but_time()
    {
        const string Home = "XDG_DATA_HOME";
        var usual = Environment.GetEnvironmentVariable(Home);
        // A plain file stands where the parent folder should be, so no folder can be created below
        // it.
        File.WriteAllText(DataFolder.File("no-folder"), "");
        Environment.SetEnvironmentVariable(Home, DataFolder.File("no-folder", "data"));
        try
        {
            var cache = new PartsCache(Wardrobe.CacheFile([]));
            using var quiet = Log.Capture(out _);
            cache.Keep(Cap);
            if (OperatingSystem.IsLinux()) Assert.Null(cache.Read());
        }
        finally { Environment.SetEnvironmentVariable(Home, usual); }
    }

    /// <summary>
    /// The file has the meshes of people's clothes. If the disk has damaged it, they have to be made again, or nobody
    /// would be visible in any later match.
    /// </summary>
    [Fact]
    public void A_damaged_file_is_ignored()
    {
        var cache = new PartsCache(file);
        Assert.Null(cache.Read());
        cache.Keep(Cap);
        var (part, levels) = Assert.Single(cache.Read()!);
        Assert.Equal(("cap", Wardrobe.Levels, 3, 6), (part, levels.Length, levels[0].Indices.Count, levels[1].Vertices.Count));

        var sound = File.ReadAllBytes(file);
        using var quiet = Log.Capture(out _);
        // Even positions get a flipped byte, odd ones cut the file there: at 4 the fifth byte
        // changes, at 5 only five bytes are left. Each round starts from the sound bytes.
        for (int at = 0; at < sound.Length; at++)
        {
            byte[] spoilt = [.. sound];
            spoilt[at] ^= 0xFF;
            File.WriteAllBytes(file, at % 2 == 0 ? spoilt : sound[..at]);
            Assert.Null(cache.Read());
        }
    }
}
