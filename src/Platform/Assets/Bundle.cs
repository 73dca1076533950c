using System.IO.Compression;

namespace Ballclub.Platform.Assets;

/// <summary>
/// One folder of assets as a downloaded file: a ZIP with the ending ".g". It is unpacked into memory when it is opened:
/// damage shows then and not in the middle of a match, the file may be replaced meanwhile, and what came out of it stays
/// whole after the bundle is forgotten.
/// </summary>
public sealed class Bundle : AssetSource
{
    public const string Ending = ".g";

    readonly Dictionary<string, BundleFile> entries = new(StringComparer.OrdinalIgnoreCase);

    public string Name { get; }

    /// <summary>Takes the bytes of a bundle; a <see cref="FormatException"/> says what is wrong with them.</summary>
    public Bundle(string name, byte[] data) : this(name, new MemoryStream(data, writable: false), static _ => { }) { }

    /// <param name="at">Hears which part of the whole is done.</param>
    Bundle(string name, Stream data, Action<float> at)
    {
        Name = name;
        try
        {
            using var zip = new ZipArchive(data);
            foreach (var entry in zip.Entries)
            {
                at((float)entries.Count / zip.Entries.Count);
                if (!DataFolder.IsPlainName(entry.FullName)) throw new FormatException($"'{entry.FullName}' in the bundle '{name}'; valid are plain file names: letters, digits, '_', '-', '.'");
                var file = new BundleFile(this, entry.FullName, Unpack(entry));
                if (!entries.TryAdd(entry.FullName, file)) throw new FormatException($"'{entry.FullName}' stands twice in the bundle '{name}'");
                Add(file);
            }
        }
        catch (Exception e) when (e is InvalidDataException or IOException or NotSupportedException)
        {
            throw new FormatException($"the bundle '{name}' is no ZIP file, or only a part of one: {e.Message}");
        }
    }

    /// <summary>The length that the ZIP tells saves most of the memory, but only the content itself is believed.</summary>
    static byte[] Unpack(ZipArchiveEntry entry)
    {
        using var stream = entry.Open();
        var unpacked = new MemoryStream((int)Math.Clamp(entry.Length, 0, 1 << 24));
        stream.CopyTo(unpacked);
        return unpacked.Length == unpacked.Capacity ? unpacked.GetBuffer() : unpacked.ToArray();
    }

    /// <summary>Reads a bundle on another thread. Its name is the file's, without the ending.</summary>
    public static Job<Bundle> OpenLater(string file, Action<Job<Bundle>>? done = null) => Job<Bundle>.Start(job =>
    {
        using var stream = File.OpenRead(file);
        var bundle = new Bundle(Path.GetFileNameWithoutExtension(file), stream, at =>
        {
            job.Stopped.ThrowIfCancellationRequested();
            job.Progress = at;
        });
        return Task.FromResult<Func<Bundle?>>(() => bundle);
    }, done);

    /// <summary>Packs files into a bundle, always to the same bytes for the same files.</summary>
    public static byte[] Pack(IEnumerable<(string Name, byte[] Data)> files)
    {
        var packed = new MemoryStream();
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, data) in files.OrderBy(static f => f.Name, StringComparer.Ordinal))
            {
                var entry = zip.CreateEntry(name, CompressionLevel.Fastest);
                entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var stream = entry.Open();
                stream.Write(data);
            }
        return packed.ToArray();
    }

    sealed class BundleFile(Bundle bundle, string name, byte[] data) : AssetFile(System.IO.Path.GetFileNameWithoutExtension(name), System.IO.Path.GetExtension(name).ToLowerInvariant())
    {
        public override long Length => data.Length;
        protected override Stream OpenFile() => new MemoryStream(data, writable: false);
        public override AssetFile? Beside(string other) => bundle.entries.GetValueOrDefault(other);
        public override string ToString() => $"{bundle.Name}{Bundle.Ending}/{name}";
    }
}
