using System.Globalization;

namespace Ballclub;

public enum PatchPhase { None, Essential, Base, Optional, Max }

/// <summary>An entry of the older patch list: a bundle that can be downloaded.</summary>
public sealed record AssetBundlePatchData(
    string url, string name, int bytes, uint crc, string fileHash, string revision,
    int obsolete, string desc, PatchPhase phase, bool isStatic, List<string> dependencies)
{
    public List<string> dependencies { get; } = [.. dependencies];

    /// <summary>The hash of the file, which the list has as hexadecimal text.</summary>
    public UInt128 hash => UInt128.Parse(fileHash, NumberStyles.HexNumber);
    public string fileName => name.Length > 0 ? name + ".abf" : "";
    public bool isObsolete => obsolete > 0;
    public PatchPhase downLoadPhase => phase;
    public bool onDependency => dependencies.Count > 0;
}

/// <summary>The older bundles of one version of the game.</summary>
public sealed class AssetBundlePatchList
{
    public string gameVersion = "";
    public List<AssetBundlePatchData> patchList = [];

    public int patchListCount => patchList.Count;
    public AssetBundlePatchData? Get(int index) => index < patchListCount ? patchList[index] : null;
    public AssetBundlePatchData? Get2Name(string name) => patchList.Find(bundle => bundle.name == name);
}
