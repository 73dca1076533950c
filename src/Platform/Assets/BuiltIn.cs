namespace Ballclub.Platform.Assets;

/// <summary>
/// What comes with the program: the content folder, and beside it what the build has baked from it. The game's paths
/// name kinds of things, not our folders; <see cref="folders"/> is the only place that knows both.
/// </summary>
public sealed class BuiltIn : AssetSource
{
    /// <summary>Folder of the content, first part of the game's paths. All others keep their path.</summary>
    static readonly (string Folder, string Path)[] folders =
        [("Screens", "UI"), ("Tables", "TBL"), ("Sounds", "Sound"), ("Models", "Player")];

    static readonly PerContent<BuiltIn> main = new(static () => new BuiltIn(ContentFolder.Path, ContentFolder.Baked));

    /// <summary>The content of this program.</summary>
    public static BuiltIn Main => main.Value;

    public BuiltIn(string content, string? baked = null)
    {
        AddFolder(content);
        if (baked != null && Directory.Exists(baked)) AddFolder(baked);
    }

    /// <summary>The game's path of a file of the content folder, without its ending.</summary>
    public static string PathOf(string file)
    {
        file = Path.ChangeExtension(file, null).Replace('\\', '/');
        foreach (var (folder, path) in folders)
            if (file.StartsWith(folder + "/", StringComparison.OrdinalIgnoreCase)) return path + file[folder.Length..];
        return file;
    }

    /// <summary>Guides and the made-up cases of previews are for those who write the content, not for players.</summary>
    void AddFolder(string root)
    {
        foreach (var file in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories))
            if (Path.GetExtension(file).ToLowerInvariant() is not (".md" or ".cases")) Add(new FolderFile(root, file));
    }

    sealed class FolderFile(string root, string file) : AssetFile(PathOf(System.IO.Path.GetRelativePath(root, file)), System.IO.Path.GetExtension(file).ToLowerInvariant())
    {
        public override long Length => new FileInfo(file).Length;
        protected override Stream OpenFile() => File.OpenRead(file);

        public override AssetFile? Beside(string name)
        {
            var other = System.IO.Path.Combine(System.IO.Path.GetDirectoryName(file)!, name);
            return File.Exists(other) ? new FolderFile(root, other) : null;
        }

        /// <summary>The place to mend it, not the game's path.</summary>
        public override string ToString() => System.IO.Path.GetRelativePath(root, file).Replace('\\', '/');
    }
}
