using System.IO.Compression;

namespace Ballclub.Platform.Assets;

/// <summary>
/// One folder of assets as a downloaded file: a ZIP with the ending ".g". It is read into memory, so the file may be
/// replaced meanwhile, and what came out of it stays whole after the bundle is forgotten.
/// </summary>
public sealed class Bundle : AssetSource
{
    public const string Ending = ".g";

    readonly byte[] data;

    public string Name { get; }

    /// <summary>Takes the bytes of a bundle; a <see cref="FormatException"/> says what is wrong with them.</summary>
    public Bundle(string name, byte[] data)
    {
        Name = name;
        this.data = data;
        try
        {
            using var zip = Open();
            var names = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
            foreach (var entry in zip.Entries)
            {
                if (!DataFolder.IsPlainName(entry.FullName)) throw new FormatException($"'{entry.FullName}' in the bundle '{name}'; valid are plain file names: letters, digits, '_', '-', '.'");
                if (!names.Add(entry.FullName)) throw new FormatException($"'{entry.FullName}' stands twice in the bundle '{name}'");
                Add(new BundleFile(this, entry.FullName, entry.Length));
            }
        }
        catch (InvalidDataException e)
        {
            throw new FormatException($"the bundle '{name}' is no ZIP file, or only a part of one: {e.Message}");
        }
    }

    /// <summary>Reads a bundle on another thread. Its name is the file's, without the ending.</summary>
    public static Job<Bundle> OpenLater(string file, Action<Job<Bundle>>? done = null) => Job<Bundle>.Start(async job =>
    {
        var data = new byte[new FileInfo(file).Length];
        using var stream = File.OpenRead(file);
        for (int at = 0; at < data.Length; job.Progress = (float)at / data.Length)
        {
            int read = await stream.ReadAsync(data.AsMemory(at, Math.Min(1 << 20, data.Length - at)), job.Stopped);
            if (read == 0) throw new EndOfStreamException($"{file} became shorter");
            at += read;
        }
        var bundle = new Bundle(Path.GetFileNameWithoutExtension(file), data);
        return () => bundle;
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

    ZipArchive Open() => new(new MemoryStream(data, writable: false));

    sealed class BundleFile(Bundle bundle, string name, long length) : AssetFile(System.IO.Path.GetFileNameWithoutExtension(name), System.IO.Path.GetExtension(name).ToLowerInvariant())
    {
        public override long Length => length;

        // An archive for each reader: one alone can't serve two threads.
        protected override Stream OpenFile() => bundle.Open().GetEntry(name)!.Open();

        public override AssetFile? Beside(string other)
        {
            using var zip = bundle.Open();
            return zip.GetEntry(other) is { } entry ? new BundleFile(bundle, other, entry.Length) : null;
        }

        public override string ToString() => $"{bundle.Name}{Bundle.Ending}/{name}";
    }
}
