using Ballclub.Platform.Assets;

namespace Ballclub;

/// <summary>A loaded bundle with its name in the patch list.</summary>
public sealed class ABBundle(string name, Bundle bundle)
{
    public string name { get; } = name;
    public Bundle get { get; } = bundle;

    public T? LoadAsset<T>(string assetName) where T : class => get.Load<T>(assetName);
    public T[] LoadAllAssets<T>() where T : class => get.LoadAll<T>("");
}
