namespace Ballclub;

/// <summary>Loads several assets while the game goes on. Add the requests, start, then ask until all of them are complete.</summary>
public sealed partial class AsyncAsset(Component mono)
{
    readonly Component mono = mono;
    readonly List<AsyncAssetData> loadAssets = [];
    int requestCount, responseCount;

    public void RequestAsset(int index, string path, string file, AsyncAssetData.dgOnAsyncLoadResult? onResult) =>
        loadAssets.Add(new AsyncAssetData(index, path, file, onResult));

    public void StartAsyncLoad()
    {
        responseCount = 0;
        requestCount = loadAssets.Count;
        foreach (var data in loadAssets.ToArray()) mono.Run(AssetLoader.LoadAsyncAsset(data, OnResult));
    }

    void OnResult(AsyncAssetData data)
    {
        responseCount++;
        data.onResult?.Invoke(data);
    }

    public bool IsDone() => requestCount == responseCount;

    public void Reset()
    {
        requestCount = responseCount = 0;
        loadAssets.Clear();
    }
}

/// <summary>One of the assets to load. It stays empty until it is loaded, and for good if nothing was found.</summary>
public sealed partial class AsyncAssetData(int index, string path, string name, AsyncAssetData.dgOnAsyncLoadResult? onResult)
{
    public delegate void dgOnAsyncLoadResult(AsyncAssetData data);

    public readonly int index = index;
    /// <summary>Not used here. The caller decides what it means.</summary>
    public readonly int assetType;
    public readonly string assetPath = path, assetName = name;
    public readonly dgOnAsyncLoadResult? onResult = onResult;
    public object? assetData;

    public AsyncAssetData(int assetType, int index, string path, string name, dgOnAsyncLoadResult? onResult) : this(index, path, name, onResult) =>
        this.assetType = assetType;

    public T? LoadAsset<T>() where T : class => assetData as T;
}
