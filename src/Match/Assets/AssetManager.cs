using Ballclub.Platform.Assets;

namespace Ballclub;

/// <summary>Loads the assets of the ballpark: models, motions and their textures.</summary>
public sealed partial class AssetManager : Singleton<AssetManager>
{
    readonly AssetBundleLoader assetloader;

    /// <summary>The list of the older bundles. It is always empty, as no host offers any.</summary>
    public AssetBundlePatchList patchData { get; } = new();

    AssetManager() => assetloader = new AssetBundleLoader(name => patchData.Get2Name(name) != null);

    public static BundleMode mode => AssetBundleLoader.mode;

    public T? LoadAsset<T>(string path, string file) where T : class => AssetLoader.LoadAsset<T>(path, file);

    public void Add(string bundleName, Bundle bundle) => assetloader.Add(bundleName, bundle);
}
