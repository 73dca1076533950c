using System.IO.Compression;

namespace Ballclub.Platform.Assets;

/// <summary>
/// One folder of assets as a downloaded file: a ZIP archive with the ending ".g". All of it is unpacked once when it is opened,
/// so that damage shows then and not in the middle of a match. The file stays open as long as any of its assets is in use; a
/// newer one may replace it meanwhile.
/// </summary>
public sealed class Bundle : AssetSource
{
    public const string Ending = ".g";

    readonly Dictionary<string, BundleFile> entries = new(StringComparer.OrdinalIgnoreCase);
    readonly ZipArchive zip;

    public string Name { get; }

    /// <summary>Opens a bundle from its bytes. A <see cref="FormatException"/> says what is wrong with them.</summary>
    public Bundle(string name, byte[] data) : this(name, new MemoryStream(data, writable: false), static _ => { }) { }

    /// <param name="at">Receives the progress, from 0 to 1.</param>
    Bundle(string name, Stream data, Action<float> at)
    {
        Name = name;
        try
        {
            zip = new ZipArchive(data);
            foreach (var entry in zip.Entries)
            {
                at((float)entries.Count / zip.Entries.Count);
                if (!DataFolder.IsPlainName(entry.FullName)) throw new FormatException($"'{entry.FullName}' in the bundle '{name}'; valid are plain file names: letters, digits, '_', '-', '.'");
                var file = new BundleFile(this, entry.FullName, entry, Unpack(entry));
                if (!entries.TryAdd(entry.FullName, file)) throw new FormatException($"'{entry.FullName}' appears twice in the bundle '{name}'");
                Add(file);
            }
        }
        catch (Exception e) when (e is InvalidDataException or IOException or NotSupportedException)
        {
            throw new FormatException($"the bundle '{name}' is no ZIP file, or only a part of one: {e.Message}");
        }
    }

    /// <summary>
    /// The length stated in the archive only sets the initial size of the buffer. It may be wrong, so the real length is that
    /// of the unpacked data.
    /// </summary>
    byte[] Unpack(ZipArchiveEntry entry)
    {
        // Assets are read on several threads, but an archive has only one read position.
        lock (zip)
        {
            using var stream = entry.Open();
            var unpacked = new MemoryStream((int)Math.Clamp(entry.Length, 0, 1 << 24));
            stream.CopyTo(unpacked);
            return unpacked.Length == unpacked.Capacity ? unpacked.GetBuffer() : unpacked.ToArray();
        }
    }

    /// <summary>Reads a bundle on another thread. Its name is the file's, without the ending.</summary>
    public static Job<Bundle> OpenLater(string file, Action<Job<Bundle>>? done = null) => Job<Bundle>.Start(job =>
    {
        var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        try
        {
            var bundle = new Bundle(Path.GetFileNameWithoutExtension(file), stream, at =>
            {
                job.Stopped.ThrowIfCancellationRequested();
                job.Progress = at;
            });
            return Task.FromResult<Func<Bundle?>>(() => bundle);
        }
        catch
        {
            stream.Dispose();
            throw;
        }
    }, done);

    /// <summary>Packs files into a bundle. The same files always give the same bytes.</summary>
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

    sealed class BundleFile : AssetFile
    {
        readonly Bundle bundle;
        readonly ZipArchiveEntry entry;
        /// <summary>
        /// PERF: all unpacked files together would take 50 MB, so each is unpacked again when it is needed. This keeps the data
        /// for a short time, since a picture's size is read first and its pixels soon after.
        /// </summary>
        readonly WeakReference<byte[]> latest;

        public BundleFile(Bundle bundle, string name, ZipArchiveEntry entry, byte[] data) : base(System.IO.Path.GetFileNameWithoutExtension(name), System.IO.Path.GetExtension(name).ToLowerInvariant())
            => (this.bundle, this.entry, Length, latest) = (bundle, entry, data.Length, new(data));

        public override long Length { get; }

        protected override Stream OpenFile()
        {
            if (!latest.TryGetTarget(out var data)) latest.SetTarget(data = bundle.Unpack(entry));
            return new MemoryStream(data, writable: false);
        }

        public override AssetFile? Beside(string other) => bundle.entries.GetValueOrDefault(other);
        public override string ToString() => $"{bundle.Name}{Bundle.Ending}/{entry.FullName}";
    }
}
