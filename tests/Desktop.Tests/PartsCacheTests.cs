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

    /// <summary>Whatever a bad disk makes of the file: people are cut anew, or nobody would be seen in any match to come.</summary>
    [Fact]
    public void A_damaged_file_counts_as_none()
    {
        var cache = new PartsCache(file);
        Assert.Null(cache.Read());
        cache.Keep(new Dictionary<string, List<PartMesh[]>> { ["cap"] = [[.. Enumerable.Range(1, Wardrobe.Levels).Select(static level => Mesh(level * 3))]] });
        var (part, levels) = Assert.Single(cache.Read()!);
        Assert.Equal(("cap", Wardrobe.Levels, 3, 6), (part, levels.Length, levels[0].Indices.Count, levels[1].Vertices.Count));

        var sound = File.ReadAllBytes(file);
        using var quiet = Log.Capture(out _);
        for (int at = 0; at < sound.Length; at++)
        {
            byte[] spoilt = [.. sound];
            spoilt[at] ^= 0xFF;
            File.WriteAllBytes(file, at % 2 == 0 ? spoilt : sound[..at]);
            Assert.Null(cache.Read());
        }
    }
}
