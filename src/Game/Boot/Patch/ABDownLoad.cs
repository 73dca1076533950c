using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.service;

namespace Ballclub.AB;

/// <summary>
/// Downloads the listed bundles, three at a time. Each one is checked and entered in the local list before the next one
/// starts. So if the program ends during the download, the next start only fetches the rest. The object is destroyed when
/// the download ends.
/// </summary>
public sealed class ABDownLoad : Component, IFrame
{
    /// <summary>A file that is being downloaded.</summary>
    sealed class DW
    {
        public Routine? Idown;
        public int currentDownLoadBytes;
    }

    const int Slots = 3;
    const float Pause = 0.01f;

    readonly DW?[] down = new DW?[Slots];
    ABPatch patchList = null!;
    string remotePath = "";
    int downLoadCount, doneCount;
    long currentByte;

    public long totalByte { get; private set; }

    public Action<string>? onError { get; set; }
    /// <summary>Called with the downloaded fraction, from 0 to 1.</summary>
    public Action<float>? onProgress { get; set; }
    public Action? onDone { get; set; }

    public void Apply(ABPatch patch)
    {
        remotePath = PatchHost.Root;
        Log.Warning($"Download Remote Path : {remotePath}");
        Log.Warning($"Download Save Path : {ABConfig.localPath}");
        Directory.CreateDirectory(ABConfig.localPath);
        patchList = patch;
        totalByte = patch.totalDownLoadBytes;
    }

    /// <summary>Starts the next file in each free slot.</summary>
    public void StartDownLoad()
    {
        for (int i = 0; i < Slots; i++)
        {
            if (down[i] != null || patchList.Get(downLoadCount) is not { } entry) continue;
            downLoadCount++;
            var slot = down[i] = new DW();
            slot.Idown = this.Run(DownLoadPatch(i, entry));
        }
    }

    IEnumerator<Wait> DownLoadPatch(int n, PatchData entry)
    {
        var job = Http.Download($"{remotePath}/{entry.dir}/{entry.bundleName}{ABConfig.extName}", ABConfig.LocalFile(entry.bundleName));
        try
        {
            while (!job.IsDone)
            {
                down[n]!.currentDownLoadBytes = (int)(job.Progress * entry.bytes);
                Log.Info($"Downloaded {job.Progress:P1} : {entry.bundleName}, {entry.hash1}");
                yield return Wait.RealSeconds(Pause);
            }
        }
        finally { job.Abort(); }
        if (job.Error == null) Log.Warning($"Downloaded 100%, {entry.bundleName}, {entry.hash1}");
        OnDownLoaded(n, entry, job.Failure);
    }

    void OnDownLoaded(int n, PatchData entry, Exception? error)
    {
        down[n] = null;
        try
        {
            if (error != null) EndDownLoad($"[{entry.bundleName}] {Troubles.Of(error)}");
            else if (ABUtil.FileHash(ABConfig.LocalFile(entry.bundleName)) != entry.hash1) EndDownLoad($"{entry.bundleName} file hash Error !");
            else
            {
                patchList.localPatchJson.UpdateData(entry);
                patchList.SaveLocal();
                doneCount++;
                currentByte += entry.bytes;
                if (doneCount < patchList.downLoadCount) StartDownLoad();
                else EndDownLoad(null);
            }
        }
        // Saving the list may also fail, for example on a full disk.
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { EndDownLoad($"[{entry.bundleName}] {Troubles.Of(e)}"); }
    }

    public void AbortDownLoad()
    {
        foreach (var slot in down) slot?.Idown?.Stop();
    }

    void EndDownLoad(string? error)
    {
        AbortDownLoad();
        var (failed, progress, done) = (onError, onProgress, onDone);
        onProgress = null;
        Object.Destroy();
        if (error != null)
        {
            failed?.Invoke(error);
            return;
        }
        progress?.Invoke(1);
        done?.Invoke();
    }

    void IFrame.Frame()
    {
        if (onProgress == null) return;
        long bytes = currentByte;
        foreach (var slot in down) bytes += slot?.currentDownLoadBytes ?? 0;
        onProgress(totalByte > 0 ? (float)bytes / totalByte : 0);
    }
}
