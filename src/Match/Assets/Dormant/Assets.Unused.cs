/*
 * Adds further entry points to the asset classes. In AssetManager, LoadAllAsset goes through
 * AssetLoader, while the LoadAssetRes methods and IsContains use the older loader with its own
 * bundles, so an asset known to one may be missing in the other.
 */
using Ballclub.Platform.Content;

namespace Ballclub;

public sealed partial class AssetManager
{
    public static bool isPatchMode => mode == BundleMode.patch;
    public T[] LoadAllAsset<T>(string path) where T : class => AssetLoader.LoadAllAssets<T>(path);
    public T? LoadAssetRes<T>(RESOURCE_TYPE type, string path, string file) where T : class => assetloader.LoadAssetRes<T>(type, path, file);
    public T? LoadAssetRes<T>(RESOURCE_TYPE type, string path, string subPath, string file) where T : class => assetloader.LoadAssetRes<T>(type, path, subPath, file);
    public T? ResourceLoad<T>(string path, string name) where T : class => AssetBundleLoader.ResourceLoad<T>(path, name);
    public T[] ResourceLoadAll<T>(string path) where T : class => AssetBundleLoader.ResourceLoadAll<T>(path);
    public bool IsContains(string bundleName) => assetloader.IsContains(bundleName);
}

public sealed partial class AsyncAsset
{
    /// <summary>
    /// Call this before StartAsyncLoad, which counts and starts only the requests listed by then.
    /// </summary>
    public void RequestAssetType(int index, string path, string file, int assetType, AsyncAssetData.dgOnAsyncLoadResult? onResult) =>
        loadAssets.Add(new AsyncAssetData(assetType, index, path, file, onResult));

    /// <summary>
    /// Gives the first request with this index, or null. Its assetData may still be empty, as
    /// requests are listed before they load.
    /// </summary>
    public AsyncAssetData? FindAsset(int index) => loadAssets.Find(a => a.index == index);
}

public sealed partial class AsyncAssetData
{
    /// <summary>Returns a copy that belongs to the scene if the asset is a template. Other assets are shared.</summary>
    public T? LoadAssetInstance<T>() where T : class => (assetData is SceneObject template ? template.Copy() : assetData) as T;
}

public static partial class AssetLoader
{
    public static ABBundle? getBundle(string key) => bundles.getBundle(key);
}
