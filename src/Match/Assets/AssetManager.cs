using Ballclub.Platform.Assets;

namespace Ballclub;

/// <summary>The way to assets for what stands in the park: models, motions and their textures.</summary>
public sealed partial class AssetManager : Singleton<AssetManager>
{
    readonly AssetBundleLoader assetloader;

    /// <summary>The older bundles. No host offers any, so it is empty.</summary>
    public AssetBundlePatchList patchData { get; } = new();

    AssetManager() => assetloader = new AssetBundleLoader(name => patchData.Get2Name(name) != null);

    public static BundleMode mode => AssetBundleLoader.mode;

    public T? LoadAsset<T>(string path, string file) where T : class => AssetLoader.LoadAsset<T>(path, file);

    public void Add(string bundleName, Bundle bundle) => assetloader.Add(bundleName, bundle);
}
