using Ballclub.Platform.Assets;

namespace Ballclub.AB;

/// <summary>Names and sizes of bundles.</summary>
public static class ABUtil
{
    static readonly string[] units = ["KB", "MB", "GB"];

    /// <summary>UI/Login/LoginSceneUI gives ui_login_loginsceneui, its name in the cache.</summary>
    public static string MakeRescKey(string path) => path.ToLowerInvariant().Replace('/', '_');

    /// <summary>UI/Login/LoginSceneUI gives ui_login: one bundle holds the assets of one folder.</summary>
    public static string MakeBundleKey(string path) => MakeRescKey(path[..Math.Max(path.LastIndexOf('/'), 0)]);

    /// <summary>UI/Login/LoginSceneUI gives LoginSceneUI, its name inside the bundle.</summary>
    public static string MakeAssetName(string path) => path.LastIndexOf('/') is var slash and >= 0 ? path[(slash + 1)..] : "";

    /// <summary>Returns null if there is no such file.</summary>
    public static PatchJson? LoadJson(string path) => File.Exists(path) ? JsonText.Read<PatchJson>(File.ReadAllText(path)) : null;

    public static string FileHash(string path) => PatchList.HashOfFile(path);

    /// <summary>A size for the player: 5000 is 4.88KB.</summary>
    public static string GetPatchSize(long bytes)
    {
        double size = bytes;
        int steps = 0;
        for (; size > 1000; steps++) size /= 1024;
        return steps is > 0 and <= 3 ? $"{size:n2}{units[steps - 1]}" : $"{bytes}bytes";
    }
}
