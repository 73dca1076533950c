namespace Ballclub.Tools.Check;

/// <summary>No file or folder has a space in its name, as copies do: the game leaves them out.</summary>
sealed class CopyRule : IRule
{
    public void Check(CheckedContent content)
    {
        foreach (var path in Directory.GetFileSystemEntries(content.Folder, "* *", SearchOption.AllDirectories))
            content.Report(Path.GetRelativePath(content.Folder, path).Replace('\\', '/'), 1, 1, "the game leaves this out, as its name has a space; delete it if it is only a copy");
    }
}
