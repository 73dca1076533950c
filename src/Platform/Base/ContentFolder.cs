namespace Ballclub.Platform.Base;

/// <summary>The folder "content" with everything that the game shows and knows: beside the program, or above it in a checkout.</summary>
public static class ContentFolder
{
    static string? path, baked;

    public static string Path
    {
        get => path ??= Search();
        set => path = value;
    }

    /// <summary>
    /// What the build has made of the content, such as atlases and sounds. It is beside a published program, otherwise in the
    /// build's output folder.
    /// </summary>
    public static string Baked
    {
        get
        {
            if (baked != null) return baked;
            var root = System.IO.Path.GetDirectoryName(System.IO.Path.GetFullPath(Path))!;
            var shipped = System.IO.Path.Combine(root, "baked");
            return Directory.Exists(shipped) ? shipped : System.IO.Path.Combine(root, "artifacts", "baked");
        }
        set => baked = value;
    }

    public static string File(params ReadOnlySpan<string> parts) => System.IO.Path.Combine([Path, .. parts]);

    /// <summary>
    /// Opens a file for reading, even if it is still open in a spreadsheet: Windows only allows this to programs that let others write.
    /// </summary>
    public static FileStream Open(string path) => new(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);

    public static byte[] Bytes(string path)
    {
        using var file = Open(path);
        var data = new byte[file.Length];
        file.ReadExactly(data);
        return data;
    }

    public static string Text(string path)
    {
        using var reader = new StreamReader(Open(path));
        return reader.ReadToEnd();
    }

    /// <summary>
    /// The files of a folder whose names fit the pattern, in a fixed order and without what editors leave there. None if there is no such folder.
    /// Whatever has a space in its name is left out too: no content has, but copies do, such as "LobbyUI (copy).tree".
    /// </summary>
    public static IEnumerable<string> Files(string folder, string pattern, SearchOption depth = SearchOption.TopDirectoryOnly) => Directory.Exists(folder)
        ? Directory.GetFiles(folder, pattern, depth).Where(file => !IsOfEditor(file) && !file.AsSpan(folder.Length).Contains(' ')).Order(StringComparer.Ordinal) : [];

    /// <summary>The same files as paths below the content folder, such as "Motions/Batter.motion".</summary>
    public static IEnumerable<string> Paths(string content, string folder, string pattern, SearchOption depth = SearchOption.TopDirectoryOnly) =>
        Files(System.IO.Path.Combine(content, folder), pattern, depth).Select(file => System.IO.Path.GetRelativePath(content, file).Replace('\\', '/'));

    /// <summary>True for locks and copies that editors leave beside a file: ".~lock.Item.csv#", "Item.csv~", "#Item.csv#".</summary>
    static bool IsOfEditor(string path) => System.IO.Path.GetFileName(path) is ['.' or '#', ..] or [.., '~' or '#'];

    static string Search()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var content = System.IO.Path.Combine(folder.FullName, "content");
            if (Directory.Exists(content)) return content;
        }
        throw new DirectoryNotFoundException($"no folder 'content' beside or above {AppContext.BaseDirectory}");
    }
}
