using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.AB;

/// <summary>The bundles that the login has loaded, by name.</summary>
public sealed partial class ABLoad : Component
{
    readonly Dictionary<string, ABBundle> loadBundles = [];

    public void LoadBundle(string key, Bundle bundle)
    {
        if (!loadBundles.TryAdd(key, new ABBundle(key, bundle))) Log.Error($"AssetBundle already Loaded {key}");
        Library.Main.Forget();
    }

    /// <summary>Lets templates and pictures come from the bundles, too: a screen may use some from other folders.</summary>
    protected override void OnCreated() => Library.Main.Downloaded = path => IsAlive && Config.isPatchMode ? FindBundle(path)?.get : null;

    public ABBundle? FindBundle(string path) => loadBundles.GetValueOrDefault(ABUtil.MakeBundleKey(path));

    public void Destroy()
    {
        loadBundles.Clear();
        Library.Main.Forget();
    }

    protected override void OnDestroyed() => Destroy();
}

/// <summary>The cache: every asset found so far, by folder and name.</summary>
public sealed class ABRescLoad : Component
{
    readonly Dictionary<string, object> loadResc = [];

    public void AddResc(string path, object asset)
    {
        var key = ABUtil.MakeRescKey(path);
        if (!loadResc.TryAdd(key, asset)) Log.Warning($"Resc already Loaded {key}");
    }

    public object? FindResc(string path) => loadResc.GetValueOrDefault(ABUtil.MakeRescKey(path));

    // PERF: lists ask for the photo, frame and emblem of every card that scrolls into view. The key is built on the stack and
    // creates no garbage.
    public object? FindResc(string path, string name)
    {
        int length = path.Length + 1 + name.Length;
        Span<char> key = length <= 256 ? stackalloc char[length] : new char[length];
        path.AsSpan().ToLowerInvariant(key);
        key[path.Length] = '_';
        name.AsSpan().ToLowerInvariant(key[(path.Length + 1)..]);
        key.Replace('/', '_');
        return loadResc.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(key, out var asset) ? asset : null;
    }

    public void Destroy() => loadResc.Clear();
    protected override void OnDestroyed() => Destroy();
}
