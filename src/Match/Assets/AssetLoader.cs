using Ballclub.AB;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Finds assets by folder and name: in the cache, in patch mode in the downloaded bundles, and then among the files that come
/// with the program. Assets that were found stay in the cache. If there is no such asset, the result is null.
/// </summary>
public static partial class AssetLoader
{
    static Kept<ABLoad> mBundle;
    static Kept<ABRescLoad> mResc;

    public static ABLoad bundles => mBundle.Value ?? (mBundle = Holder<ABLoad>("[Bundle]")).Value!;
    public static ABRescLoad resc => mResc.Value ?? (mResc = Holder<ABRescLoad>("[Resc]")).Value!;

    /// <summary>Raised when the caches of this class are emptied. Other caches of assets, such as that of the models, follow.</summary>
    public static event Action? Destroyed;

    static T Holder<T>(string name) where T : Component, new()
    {
        var holder = new SceneObject(name);
        holder.World.Keep(holder);
        return holder.Add<T>();
    }

    public static T? LoadAsset<T>(string path, string name) where T : class
    {
        // The cache may have this asset as an object of another type. Then it has to be loaded again.
        if (resc.FindResc(path, name) is T cached) return cached;
        var key = $"{path}/{name}";
        var found = Config.isPatchMode ? FindBundle(key)?.LoadAsset<T>(ABUtil.MakeAssetName(key)) : null;
        found ??= BuiltIn.Main.Load<T>(key);
        if (found != null && resc.FindResc(key) == null) resc.AddResc(key, found);
        return found;
    }

    /// <summary>Loads all assets of a type in a folder. They aren't cached.</summary>
    public static T[] LoadAllAssets<T>(string path) where T : class =>
        Config.isPatchMode && FindBundle($"{path}/all") is { } bundle ? bundle.LoadAllAssets<T>() : BuiltIn.Main.LoadAll<T>(path);

    /// <summary>
    /// A routine that loads an asset while the game goes on. It calls <paramref name="onResult"/> once, even if nothing was
    /// found.
    /// </summary>
    public static IEnumerator<Wait> LoadAsyncAsset(AsyncAssetData data, AsyncAssetData.dgOnAsyncLoadResult onResult)
    {
        var fullPath = $"{data.assetPath}/{data.assetName}";
        if (resc.FindResc(fullPath) is { } cached)
        {
            yield return Wait.Frame;
            data.assetData = cached;
            onResult(data);
            yield break;
        }
        var bundle = Config.isPatchMode ? FindBundle(fullPath) : null;
        var job = bundle != null ? bundle.get.LoadLater<object>(ABUtil.MakeAssetName(fullPath)) : BuiltIn.Main.LoadLater<object>(fullPath);
        while (!job.IsDone)
        {
            Log.Info($"[Async LoadAsset] {data.assetName} {job.Progress:p0}");
            yield return Wait.Frame;
        }
        Log.Warning($"[Async LoadAsset] Complete {data.assetName}");
        if (job.Result != null) resc.AddResc(fullPath, job.Result);
        else if (bundle != null) Log.Warning($"[Async LoadAsset] Fail!! {fullPath} {ABUtil.MakeAssetName(fullPath)}");
        data.assetData = job.Result;
        onResult(data);
    }

    public static void LoadBundles(string name, Bundle bundle) => bundles.LoadBundle(name, bundle);
    public static ABBundle? FindBundle(string path) => bundles.FindBundle(path);

    /// <summary>Empties the cache. Assets in use stay in memory; the garbage collector removes the others.</summary>
    public static void UnLoadResc() => mResc.Value?.Destroy();

    public static void Destroy()
    {
        Destroyed?.Invoke();
        mResc.Value?.Object.DestroyNow();
        mBundle.Value?.Object.DestroyNow();
    }
}
