using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub;

public enum BundleMode { full, patch, total }

/// <summary>Kinds of assets; a name is the first folder of its kind.</summary>
public enum RESOURCE_TYPE { UI, Texture, Sound, Camera, PlayerPhoto, TBL, total }

/// <summary>The older way to assets, with bundles of its own, for callers that name a kind instead of a folder.</summary>
/// <param name="isPatched">Whether the older patch list knows a bundle of this name.</param>
public sealed class AssetBundleLoader(Func<string, bool> isPatched)
{
    readonly Dictionary<string, Bundle> hashBundle = [];

    public static BundleMode mode => Config.isPatchMode ? BundleMode.patch : BundleMode.full;

    public void Add(string bundleName, Bundle bundle) => hashBundle.TryAdd(bundleName, bundle);
    public bool IsContains(string bundleName) => hashBundle.ContainsKey(bundleName);
    public static string GetTypeOfFirstPath(RESOURCE_TYPE type) => type.ToString();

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

    public T? LoadAssetInstance<T>(string path, string file) where T : class =>
        LoadAsset<T>(path, file) is SceneObject template ? template.Copy() as T : LoadAsset<T>(path, file);

    public T? LoadAssetRes<T>(RESOURCE_TYPE type, string path, string file) where T : class => LoadAssetRes<T>(type, path, "", file);

    public T? LoadAssetRes<T>(RESOURCE_TYPE type, string path, string subPath, string file) where T : class
    {
        var folder = GetTypeOfFirstPath(type);
        if (path.Length > 0) folder += "/" + path;
        bool known = mode == BundleMode.patch && isPatched(VerifyPath(folder, file).newPath.ToLowerInvariant());
        return LoadAsset<T>(known || subPath.Length == 0 ? folder : $"{folder}/{subPath}", file);
    }

    public T[]? LoadAllAsset<T>(string path) where T : class => mode == BundleMode.full
        ? ResourceLoadAll<T>(path)
        : hashBundle.GetValueOrDefault(path.Replace('/', '_').ToLowerInvariant())?.LoadAll<T>("");

    public static T? ResourceLoad<T>(string path, string name) where T : class => BuiltIn.Main.Load<T>($"{path}/{name}");
    public static T[] ResourceLoadAll<T>(string path) where T : class => BuiltIn.Main.LoadAll<T>(path);
}
