using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.AB;

/// <summary>Where bundles come from and where they are kept.</summary>
public static class ABConfig
{
    public const string extName = Bundle.Ending;
    public const string jsonName = PatchList.FileName;
    /// <summary>The object that carries a download from one scene to the next.</summary>
    public const string goPatchName = "[Patch]";
    public const string localSaveFolder = "AssetBundles";

    public static string svrName => Config.svrName;
    public static string localSavePath => DataFolder.Path;

    public static string localPath => Path.Combine(localSavePath, localSaveFolder);
    public static string LocalFile(string name) => Path.Combine(localPath, name);
}
