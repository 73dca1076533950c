using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub;

public enum BundleMode { full, patch, total }

/// <summary>The older way to load assets, with bundles of its own. Its callers name the kind of an asset and not its folder.</summary>
/// <param name="isPatched">Returns whether the older patch list contains a bundle of this name.</param>
public sealed partial class AssetBundleLoader(Func<string, bool> isPatched)
{
    readonly Dictionary<string, Bundle> hashBundle = [];

    public static BundleMode mode => Config.isPatchMode ? BundleMode.patch : BundleMode.full;

    public void Add(string bundleName, Bundle bundle) => hashBundle.TryAdd(bundleName, bundle);

    public static (string newPath, string newName) VerifyPath(string path, string name) =>
        (path.Replace('/', '_'), name[(name.LastIndexOf('/') + 1)..] is { Length: > 0 } last ? last : name);

    public T? LoadAsset<T>(string path, string file) where T : class
    {
        var (newPath, newName) = VerifyPath(path, file);
        T? found = null;
        if (hashBundle.TryGetValue(newPath.ToLowerInvariant(), out var bundle)) found = bundle.Load<T>(newName);
        else Log.Warning($"[LoadAsset] AssetBundle Load Failed. Not Found Bundle {newPath} / {newName}");
        if (found != null) return found;
        Log.Warning($"[LoadAsset] AssetBundle Load Failed - {path} / {file}");
        found = ResourceLoad<T>(path, file);
        if (found == null) Log.Error($"[LoadAsset] Load Failed - {path} / {file}");
        return found;
    }

    public static T? ResourceLoad<T>(string path, string name) where T : class => BuiltIn.Main.Load<T>($"{path}/{name}");
}
