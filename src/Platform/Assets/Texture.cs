using System.Buffers.Binary;
using System.IO.Compression;

namespace Ballclub.Platform.Assets;

/// <summary>A picture. Its size is known at once; the pixels are read when it is drawn, and may be dropped and read again.</summary>
public sealed class Texture
{
    // "PIX2", width, height, number of packed bytes, then the packed pixels. PERF: a background of 15 MB takes 0.6 MB on the
    // disk and is ready in 4 ms; unpacked, reading it alone took 8 ms.
    const int HeadLength = 16;
    const int Largest = 16384;
    /// <summary>
    /// The first bytes of each file. A change of the format needs another mark, which also makes the build bake all textures again.
    /// </summary>
    public static ReadOnlySpan<byte> Mark => "PIX2"u8;

    static readonly Dictionary<(string, int, int, long), WeakReference<Texture>> known = [];

    AssetFile file;

    Texture(AssetFile file, int width, int height) => (this.file, Name, Width, Height) = (file, file.Name, width, height);

    /// <summary>Textures that will be shown soon, so that the window can load them in advance.</summary>
    public static Queue<Texture> Ahead { get; } = new();

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }
    internal SpriteAtlas? Atlas { get; set; }

    /// <summary>
    /// Red, green, blue, opacity for each pixel, rows from the top. Colours are not multiplied by the opacity, and see-through
    /// pixels beside an edge have its colour, so that smoothing leaves no dark rim.
    /// </summary>
    public ReadOnlyMemory<byte> ReadPixels()
    {
        var pixels = new byte[Width * Height * 4];
        ReadPixels(pixels);
        return pixels;
    }

    /// <summary>The same, written into the caller's memory.</summary>
    public void ReadPixels(Span<byte> pixels)
    {
        try
        {
            var packed = file.Read();
            using var unpacked = new DeflateStream(new MemoryStream(packed, HeadLength, packed.Length - HeadLength), CompressionMode.Decompress);
            unpacked.ReadExactly(pixels);
        }
        // The file may be missing for a moment when a developer bakes while the game runs. A hole in the screen is better than a crash.
        catch (Exception e) when (e is IOException or InvalidDataException or ArgumentException)
        {
            pixels.Clear();
            Log.Error($"{file} can't be drawn: {e.Message}");
        }
    }

    internal static Texture? Read(AssetFile file)
    {
        // A sprite that shows the whole picture shares the texture with code that loads the texture itself.
        if (file.Picture?.Target is Texture same) return same;
        Span<byte> head = stackalloc byte[HeadLength];
        using (var stream = file.Open())
            if (stream.ReadAtLeast(head, HeadLength, false) == HeadLength && head.StartsWith(Mark))
            {
                int width = BinaryPrimitives.ReadInt32LittleEndian(head[4..]), height = BinaryPrimitives.ReadInt32LittleEndian(head[8..]);
                if (width is > 0 and <= Largest && height is > 0 and <= Largest && file.Length == HeadLength + BinaryPrimitives.ReadInt32LittleEndian(head[12..]))
                {
                    var texture = Shared(file, width, height);
                    file.Picture = new WeakReference(texture);
                    return texture;
                }
            }
        Log.Error($"{file} is no picture, or only a part of one: bake it again");
        return null;
    }

    /// <summary>
    /// PERF: most built-in textures are in the downloaded bundles too. Popups that were created before the download keep
    /// theirs, so each texture would be on the graphics card twice.
    /// </summary>
    static Texture Shared(AssetFile file, int width, int height)
    {
        var key = (file.Name, width, height, file.Length);
        lock (known)
        {
            if (known.TryGetValue(key, out var kept) && kept.TryGetTarget(out var same) && same.file.Read().AsSpan().SequenceEqual(file.Read()))
            {
                // Each sign-in opens the bundles again. With the new file, this texture no longer keeps the old bundle open.
                same.file = file;
                return same;
            }
            var texture = new Texture(file, width, height);
            known[key] = new(texture);
            return texture;
        }
    }

    public static void Write(Stream to, int width, int height, ReadOnlySpan<byte> pixels)
    {
        Span<byte> head = stackalloc byte[HeadLength];
        Mark.CopyTo(head);
        BinaryPrimitives.WriteInt32LittleEndian(head[4..], width);
        BinaryPrimitives.WriteInt32LittleEndian(head[8..], height);
        var packed = new MemoryStream();
        using (var packing = new DeflateStream(packed, CompressionLevel.Optimal, leaveOpen: true)) packing.Write(pixels);
        BinaryPrimitives.WriteInt32LittleEndian(head[12..], (int)packed.Length);
        to.Write(head);
        packed.WriteTo(to);
    }
}
