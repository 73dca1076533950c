using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.AB;

/// <summary>
/// Compares the bundles on this device with those that the patch host offers. Only what a file holds decides; the local
/// list says which files are ours.
/// </summary>
public sealed class ABPatch
{
    /// <summary>The local list isn't any more what its file says.</summary>
    bool changed;

    public PatchJson localPatchJson { get; }
    public PatchJson remotePatchJson { get; }
    public long totalDownLoadBytes { get; private set; }
    public List<PatchData>? downLoadList { get; private set; }
    /// <summary>Names of bundles that somebody wants removed. Comparing removes what is old by itself.</summary>
    public List<string>? removeLoadList { get; private set; }
    public int downLoadCount => downLoadList?.Count ?? 0;

    /// <param name="local">Null on the first start.</param>
    public ABPatch(PatchJson? local, PatchJson remote)
    {
        (localPatchJson, remotePatchJson) = (local ?? new PatchJson(), remote);
        // Names become names of files that are written and deleted.
        foreach (var entry in remote.GetList() ?? [])
            if (!IsBundleName(entry?.bundleName)) throw new FormatException($"format error : {ABConfig.jsonName} ({entry?.bundleName})");
        changed = localPatchJson.GetList()?.RemoveAll(static entry => !IsBundleName(entry?.bundleName)) > 0;
    }

    static bool IsBundleName(string? name) => DataFolder.IsPlainName(name) && !ABConfig.jsonName.Equals(name, StringComparison.OrdinalIgnoreCase);

    public bool isNeedPatch() => downLoadList != null || removeLoadList != null;
    public PatchData? Get(int index) => index < downLoadCount ? downLoadList![index] : null;

    public void UpdateDownLoadList(PatchData entry)
    {
        downLoadList ??= [];
        if (downLoadList.Exists(other => ReferenceEquals(other, entry))) return;
        totalDownLoadBytes += entry.bytes;
        downLoadList.Add(entry);
    }

    public void UpdateRemoveList(PatchData entry) => (removeLoadList ??= []).Add(entry.bundleName);

    /// <summary>Lists what has to be downloaded and deletes what the host no longer offers. True when there is something to download.</summary>
    public bool Compare()
    {
        foreach (var entry in remotePatchJson.GetList() ?? [])
        {
            var file = ABConfig.LocalFile(entry.bundleName);
            if (!File.Exists(file))
            {
                Log.Error($"#patch : UpdateDownLoadList : {file}");
                UpdateDownLoadList(entry);
            }
            else if (ABUtil.FileHash(File.ReadAllBytes(file)) is var hash && hash != entry.hash1)
            {
                Log.Error($"#patch : UpdateDownLoadList : {hash} {entry.hash1}");
                UpdateDownLoadList(entry);
            }
            else if (!localPatchJson.isExists(entry))
            {
                // The program ended between the file and the list. Only what is listed will be loaded.
                localPatchJson.Add(entry);
                changed = true;
            }
        }
        foreach (var old in localPatchJson.GetList()?.FindAll(entry => !remotePatchJson.isExists(entry)) ?? [])
        {
            var file = ABConfig.LocalFile(old.bundleName);
            if (File.Exists(file))
            {
                File.Delete(file);
                Log.Info($"File Deleted : {file}");
            }
            else Log.Warning($"File Deleted Error! : {file}");
            localPatchJson.Delete(old.bundleName);
            changed = true;
        }
        if (changed) SaveLocal();
        return isNeedPatch();
    }

    /// <summary>Keeps the list true to the files, after each of them.</summary>
    public void SaveLocal() => DataFolder.Replace(ABConfig.LocalFile(ABConfig.jsonName), localPatchJson.Write());
}
