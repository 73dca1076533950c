using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.AB;

/// <summary>
/// Compares the bundles on this device with those that the patch host offers. A file is up to date if the hash of its
/// content is right. The local list only says which files belong to the game.
/// </summary>
public sealed class ABPatch
{
    /// <summary>True if the local list has changed and isn't saved yet.</summary>
    bool changed;

    public PatchJson localPatchJson { get; }
    public PatchJson remotePatchJson { get; }
    public long totalDownLoadBytes { get; private set; }
    public List<PatchData>? downLoadList { get; private set; }
    /// <summary>
    /// Names of bundles that somebody wants to have removed. <see cref="Compare"/> deletes outdated bundles without this
    /// list.
    /// </summary>
    public List<string>? removeLoadList { get; private set; }
    public int downLoadCount => downLoadList?.Count ?? 0;

    /// <param name="local">Null on the first start.</param>
    public ABPatch(PatchJson? local, PatchJson remote)
    {
        (localPatchJson, remotePatchJson) = (local ?? new PatchJson(), remote);
        // These names become the names of files that are written and deleted.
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

    /// <summary>
    /// Lists the bundles to download, and deletes those that the host no longer offers. Returns true if there is
    /// something to download.
    /// </summary>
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
            else if (ABUtil.FileHash(file) is var hash && hash != entry.hash1)
            {
                Log.Error($"#patch : UpdateDownLoadList : {hash} {entry.hash1}");
                UpdateDownLoadList(entry);
            }
            else if (!localPatchJson.isExists(entry))
            {
                // The program ended after it saved the file and before it saved the list. Only listed bundles are loaded.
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

    /// <summary>Saves the list. This happens after each file, so that the two always match.</summary>
    public void SaveLocal() => DataFolder.Replace(ABConfig.LocalFile(ABConfig.jsonName), localPatchJson.Write());
}
