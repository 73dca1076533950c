using System.Text;

namespace Ballclub.Platform.Assets;

/// <summary>
/// The file of an asset, in a folder or in a bundle. An asset may keep its file and read it later: a texture, for example,
/// reads its pixels when it is first drawn.
/// </summary>
public abstract class AssetFile(string path, string ending)
{
    byte[]? held;

    /// <summary>The texture made from this file, as long as something uses it.</summary>
    internal WeakReference? Picture;

    /// <summary>The asset's path without an ending, such as "UI/Login/LoginSceneUI".</summary>
    public string Path { get; } = path;
    public string Ending { get; } = ending;
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    public abstract long Length { get; }
    protected abstract Stream OpenFile();

    /// <summary>Another file in the same folder, by its name with the ending.</summary>
    public abstract AssetFile? Beside(string name);

    public Stream Open() => held is { } data ? new MemoryStream(data, false) : OpenFile();

    public byte[] Read()
    {
        if (Interlocked.Exchange(ref held, null) is { } data) return data;
        using var stream = OpenFile();
        var all = new byte[stream.Length];
        stream.ReadExactly(all);
        return all;
    }

    /// <summary>Reads the file as UTF-8 and leaves out the byte order mark that some editors write.</summary>
    public string ReadText()
    {
        var data = Read().AsSpan();
        return Encoding.UTF8.GetString(data.StartsWith(Encoding.UTF8.Preamble) ? data[3..] : data);
    }

    /// <summary>Reads the data in advance, on another thread. The next <see cref="Read"/> returns it at once.</summary>
    internal void Prepare() => held = Read();

    public override string ToString() => Path + Ending;
}
