using System.Buffers.Binary;

namespace Ballclub.Platform.Assets;

/// <summary>
/// A picture. Its size is known at once; the pixels are read when somebody draws it, and may be dropped and read again.
/// </summary>
public sealed class Texture
{
    // "PIX1", width, height, then the pixels. Plain bytes: a large back is on the screen 50 ms sooner than from a
    // packed format, and the files live beside the build only.
    const int HeadLength = 12;
    static ReadOnlySpan<byte> Mark => "PIX1"u8;

    readonly AssetFile file;

    Texture(AssetFile file, int width, int height) => (this.file, Name, Width, Height) = (file, file.Name, width, height);

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>
    /// Red, green, blue, opacity for each pixel, rows from the top. Colours are not multiplied by the opacity, and see-through
    /// pixels beside an edge have its colour, so that smoothing leaves no dark rim.
    /// </summary>
    public ReadOnlyMemory<byte> ReadPixels() => file.Read().AsMemory(HeadLength);

    internal static Texture? Read(AssetFile file)
    {
        Span<byte> head = stackalloc byte[HeadLength];
        using (var stream = file.Open())
            if (stream.ReadAtLeast(head, HeadLength, false) == HeadLength && head.StartsWith(Mark))
            {
                int width = BinaryPrimitives.ReadInt32LittleEndian(head[4..]), height = BinaryPrimitives.ReadInt32LittleEndian(head[8..]);
                if (width > 0 && height > 0 && file.Length == HeadLength + 4L * width * height) return new Texture(file, width, height);
            }
        Log.Error($"{file} is no picture, or only a part of one: bake it again");
        return null;
    }

    public static void Write(Stream to, int width, int height, ReadOnlySpan<byte> pixels)
    {
        Span<byte> head = stackalloc byte[HeadLength];
        Mark.CopyTo(head);
        BinaryPrimitives.WriteInt32LittleEndian(head[4..], width);
        BinaryPrimitives.WriteInt32LittleEndian(head[8..], height);
        to.Write(head);
        to.Write(pixels);
    }
}
