namespace Ballclub.Platform.Assets;

/// <summary>
/// The assets that come with the program: the content folder, and what the build has baked from it. The game uses other names
/// for some folders; only <see cref="folders"/> knows both.
/// </summary>
public sealed class BuiltIn : AssetSource
{
    /// <summary>The folders of the content that have another name in the game's paths. All others have the same name in both.</summary>
    static readonly (string Folder, string Path)[] folders =
        [("Screens", "UI"), ("Tables", "TBL"), ("Sounds", "Sound"), ("Models", "Player")];

    static readonly PerContent<BuiltIn> main = new(static () => new BuiltIn(ContentFolder.Path, ContentFolder.Baked));

    /// <summary>The content of this program.</summary>
    public static BuiltIn Main => main.Value;

    public BuiltIn(string content, string? baked = null)
    {
        AddFolder(content);
        if (baked != null) AddFolder(baked);
    }

    /// <summary>The game's path of a file of the content folder, without its ending.</summary>
    public static string PathOf(string file)
    {
        file = Path.ChangeExtension(file, null).Replace('\\', '/');
        foreach (var (folder, path) in folders)
            if (file.StartsWith(folder + "/", StringComparison.OrdinalIgnoreCase)) return path + file[folder.Length..];
        return file;
    }

    /// <summary>Leaves out guides and the examples for previews: they are for people who write content, not for players.</summary>
    void AddFolder(string root)
    {
        foreach (var file in ContentFolder.Files(root, "*", SearchOption.AllDirectories))
            if (Path.GetExtension(file).ToLowerInvariant() is not (".md" or ".cases")) Add(new FolderFile(root, file));
    }

    sealed class FolderFile(string root, string file) : AssetFile(PathOf(System.IO.Path.GetRelativePath(root, file)), System.IO.Path.GetExtension(file).ToLowerInvariant())
    {
        public override long Length => new FileInfo(file).Length;
        protected override Stream OpenFile() => ContentFolder.Open(file);

        public override AssetFile? Beside(string name)
        {
            var other = System.IO.Path.Combine(System.IO.Path.GetDirectoryName(file)!, name);
            return File.Exists(other) ? new FolderFile(root, other) : null;
        }

        /// <summary>The path in the content folder, not the game's path, since messages about mistakes show it.</summary>
        public override string ToString() => System.IO.Path.GetRelativePath(root, file).Replace('\\', '/');
    }
}
