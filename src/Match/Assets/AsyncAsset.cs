namespace Ballclub;

/// <summary>Loads several assets at once while the game goes on: queue them, start, ask whether all have answered.</summary>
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

/// <summary>One load of several; empty until it answers, and when nothing was found.</summary>
public sealed partial class AsyncAssetData(int index, string path, string name, AsyncAssetData.dgOnAsyncLoadResult? onResult)
{
    public delegate void dgOnAsyncLoadResult(AsyncAssetData data);

    public readonly int index = index;
    /// <summary>For the caller alone.</summary>
    public readonly int assetType;
    public readonly string assetPath = path, assetName = name;
    public readonly dgOnAsyncLoadResult? onResult = onResult;
    public object? assetData;

    public AsyncAssetData(int assetType, int index, string path, string name, dgOnAsyncLoadResult? onResult) : this(index, path, name, onResult) =>
        this.assetType = assetType;

    public T? LoadAsset<T>() where T : class => assetData as T;
}
