namespace Ballclub.Platform.Base;

/// <summary>
/// A table as it stands on disk. One that is written by hand begins with a remark that names its columns, for whoever
/// edits it; all who read tables get only what follows.
/// </summary>
public static class TableFile
{
    /// <summary>A stream that stands at the first row.</summary>
    public static Stream Open(string path)
    {
        var file = File.OpenRead(path);
        int first = file.ReadByte();
        // The mark that some editors put before all text.
        if (first == 0xEF)
        {
            file.Position = 3;
            first = file.ReadByte();
        }
        if (first != '#') file.Position = 0;
        else while (file.ReadByte() is not (-1 or '\n')) { }
        return file;
    }

    public static byte[] Read(string path)
    {
        using var file = Open(path);
        var rows = new byte[file.Length - file.Position];
        file.ReadExactly(rows);
        return rows;
    }
}
