namespace Ballclub.Platform.Assets;

/// <summary>
/// Loads assets by path and type. Paths ignore case. An asset that is in use is loaded only once: a second request gets the same
/// texture or atlas. When nothing refers to it any more, the garbage collector takes it. So nothing on the screen can be unloaded.
/// </summary>
public abstract class AssetSource
{
    readonly Dictionary<string, List<AssetFile>> files = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<(Type, AssetFile), WeakReference> inUse = [];

    public IEnumerable<AssetFile> Files => files.Values.SelectMany(static f => f);

    /// <summary>The file itself, by path and ending.</summary>
    public AssetFile? FileOf(string path, string ending) => files.GetValueOrDefault(path)?.Find(f => f.Ending == ending);

    private protected void Add(AssetFile file)
    {
        if (!files.TryGetValue(file.Path, out var same)) files.Add(file.Path, same = new List<AssetFile>(1));
        same.Add(file);
    }

    /// <summary>The asset of that path and type, null where there is none.</summary>
    public T? Load<T>(string path) where T : class
    {
        if (files.TryGetValue(path, out var same))
            foreach (var file in same)
                if (Read<T>(file) is { } asset) return asset;
        // The path of a sprite is that of its atlas, followed by its own name.
        int slash = path.LastIndexOf('/');
        return slash > 0 && typeof(T).IsAssignableFrom(typeof(Sprite)) && files.ContainsKey(path[..slash])
            ? Load<SpriteAtlas>(path[..slash])?[path[(slash + 1)..]] as T
            : null;
    }

    /// <summary>All assets of a type below a folder, sorted by path.</summary>
    public T[] LoadAll<T>(string folder) where T : class
    {
        var found = new List<T>();
        foreach (var (path, same) in files.OrderBy(static f => f.Key, StringComparer.OrdinalIgnoreCase))
            if (folder.Length == 0 || path.Length > folder.Length && path[folder.Length] == '/' && path.StartsWith(folder, StringComparison.OrdinalIgnoreCase))
                foreach (var file in same)
                    if (Read<T>(file) is { } asset) found.Add(asset);
        return [.. found];
    }

    /// <summary>Reads the files on another thread; the asset itself is created on the main thread.</summary>
    public Job<T> LoadLater<T>(string path, Action<Job<T>>? done = null) where T : class
    {
        files.TryGetValue(path, out var same);
        return Job<T>.Start(job =>
        {
            foreach (var file in same ?? [])
                if (AssetKinds.For(typeof(T), file.Ending).Any()) file.Prepare();
            return Task.FromResult<Func<T?>>(() => Load<T>(path));
        }, done);
    }

    T? Read<T>(AssetFile file) where T : class
    {
        foreach (var kind in AssetKinds.For(typeof(T), file.Ending))
        {
            if (kind.Shared && inUse.TryGetValue((kind.Type, file), out var kept) && kept.Target is T same) return same;
            object? read = null;
            try { read = kind.Read(file); }
            catch (Exception e) when (e is IOException or FormatException) { Log.Error($"{file}: {e.Message}"); }
            if (read is not T asset) continue;
            if (kind.Shared) inUse[(kind.Type, file)] = new WeakReference(asset);
            return asset;
        }
        return null;
    }
}
