using Ballclub.Platform.Assets;

namespace Ballclub;

/// <summary>The way to assets for what stands in the park: models, motions and their textures.</summary>
public sealed class AssetManager : Singleton<AssetManager>
{
    readonly AssetBundleLoader assetloader;

    /// <summary>The older bundles. No host offers any, so it is empty.</summary>
    public AssetBundlePatchList patchData { get; } = new();

    AssetManager() => assetloader = new AssetBundleLoader(name => patchData.Get2Name(name) != null);

    public static BundleMode mode => AssetBundleLoader.mode;
    public static bool isPatchMode => mode == BundleMode.patch;

    public T? LoadAsset<T>(string path, string file) where T : class => AssetLoader.LoadAsset<T>(path, file);
    public T[] LoadAllAsset<T>(string path) where T : class => AssetLoader.LoadAllAssets<T>(path);
    public T? LoadAssetRes<T>(RESOURCE_TYPE type, string path, string file) where T : class => assetloader.LoadAssetRes<T>(type, path, file);
    public T? LoadAssetRes<T>(RESOURCE_TYPE type, string path, string subPath, string file) where T : class => assetloader.LoadAssetRes<T>(type, path, subPath, file);
    public T? ResourceLoad<T>(string path, string name) where T : class => AssetBundleLoader.ResourceLoad<T>(path, name);
    public T[] ResourceLoadAll<T>(string path) where T : class => AssetBundleLoader.ResourceLoadAll<T>(path);

    public void Add(string bundleName, Bundle bundle) => assetloader.Add(bundleName, bundle);
    public bool IsContains(string bundleName) => assetloader.IsContains(bundleName);
}
