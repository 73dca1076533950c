/*
 * Adds lookups by kind of asset to the older loader. The kind and the path form a folder, which
 * LoadAsset turns into a bundle name.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>Kinds of assets. The first folder of an asset's path has the name of its kind.</summary>
public enum RESOURCE_TYPE { UI, Texture, Sound, Camera, PlayerPhoto, TBL, total }

public sealed partial class AssetBundleLoader
{
    public bool IsContains(string bundleName) => hashBundle.ContainsKey(bundleName);
    public static string GetTypeOfFirstPath(RESOURCE_TYPE type) => type.ToString();

    public T? LoadAssetInstance<T>(string path, string file) where T : class =>
        LoadAsset<T>(path, file) is SceneObject template ? template.Copy() as T : LoadAsset<T>(path, file);

    public T? LoadAssetRes<T>(RESOURCE_TYPE type, string path, string file) where T : class => LoadAssetRes<T>(type, path, "", file);

    /// <summary>
    /// A sub path counts only while the bundle of the folder above it isn't known. With UI, Login
    /// and Popup, a patched ui_login is searched itself; otherwise the folder is UI/Login/Popup.
    /// </summary>
    public T? LoadAssetRes<T>(RESOURCE_TYPE type, string path, string subPath, string file) where T : class
    {
        var folder = GetTypeOfFirstPath(type);
        if (path.Length > 0) folder += "/" + path;
        bool known = mode == BundleMode.patch && isPatched(VerifyPath(folder, file).newPath.ToLowerInvariant());
        return LoadAsset<T>(known || subPath.Length == 0 ? folder : $"{folder}/{subPath}", file);
    }

    /// <summary>
    /// Outside full mode, the result is null if the bundle wasn't added; built-in files aren't
    /// tried.
    /// </summary>
    public T[]? LoadAllAsset<T>(string path) where T : class => mode == BundleMode.full
        ? ResourceLoadAll<T>(path)
        : hashBundle.GetValueOrDefault(path.Replace('/', '_').ToLowerInvariant())?.LoadAll<T>("");

    public static T[] ResourceLoadAll<T>(string path) where T : class => BuiltIn.Main.LoadAll<T>(path);
}
