using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Reads a data table: UTF-8, one row on each line, cells separated by commas. If the first line begins with "#", it has the names of
/// the columns, for people who edit the table. The table ends at the first empty line. <see cref="SheetText"/> allows for tables that
/// were saved by a spreadsheet.
/// </summary>
public sealed class TableReader
{
    string text = "";
    int position, line;

    /// <summary>
    /// Returns the content of a table by folder and name, or null if there is none. The client replaces this with its asset
    /// loader, so that a downloaded table is used instead of the built-in one.
    /// </summary>
    public static Func<string, string, byte[]?> Source { get; set; } = BuiltIn;

    /// <summary>Name of the table being read, for messages.</summary>
    public string File { get; private set; } = "";

    /// <summary>Line read last, from 1.</summary>
    public int Line => line;

    /// <summary>The result of <see cref="ReadVersion"/>.</summary>
    public int Version { get; private set; }

    /// <summary>Returns the content of a built-in table, whether it was written by hand or created by the build.</summary>
    public static byte[]? BuiltIn(string folder, string file) => PathOf(folder, file) is { } path ? ContentFolder.Bytes(path) : null;

    /// <summary>Returns the file of a built-in table, or null if there is none.</summary>
    public static string? PathOf(string folder, string file)
    {
        if (folder == "TBL") folder = "Tables";
        var path = ContentFolder.File(folder, file + ".csv");
        if (System.IO.File.Exists(path)) return path;
        path = Path.Combine(ContentFolder.Baked, folder, file + ".csv");
        return System.IO.File.Exists(path) ? path : null;
    }

    /// <summary>Opens a table by its name.</summary>
    public bool Open(string folder, string file) => Open(Source("TBL", file), file, $"{folder}/{file}");

    /// <summary>Opens a built-in list that must be readable before anything is downloaded.</summary>
    public bool Open(string path) => Open(BuiltIn("", path), path, path);

    /// <summary>Like <see cref="Open(string)"/>, but without an error if the table is missing.</summary>
    public bool TryOpen(string path) => BuiltIn("", path) is { } data && Open(data, path, path);

    /// <summary>Continues with an open reader. With a key, this only works if the first line contains it.</summary>
    public bool Open(TextReader? reader, string key)
    {
        if (reader == null || key.Length > 0 && reader.ReadLine()?.Contains(key, StringComparison.Ordinal) != true) return false;
        Begin(reader.ReadToEnd(), "");
        return true;
    }

    bool Open(byte[]? data, string name, string path)
    {
        if (data == null)
        {
            Log.Error($"Table open falied! >> file : {path}");
            return false;
        }
        Begin(Decode(data), name);
        return true;
    }

    /// <summary>Creates a reader for data in memory, for tools and servers.</summary>
    public static TableReader Of(string name, byte[] data)
    {
        var reader = new TableReader();
        reader.Begin(Decode(data), name);
        return reader;
    }

    /// <summary>All rows of a table.</summary>
    public static List<TRow> ReadAll<TRow>(string name, byte[] data) where TRow : IRow, new()
    {
        var rows = new List<TRow>();
        var reader = Of(name, data);
        while (reader.ReadLine(out Cells cells))
        {
            var row = new TRow();
            row.Read(ref cells);
            rows.Add(row);
        }
        return rows;
    }

    static string Decode(byte[] data) => SheetText.Plain(new StreamReader(new MemoryStream(data)).ReadToEnd());

    void Begin(string all, string name)
    {
        (text, File, position, line, Version) = (all, name, 0, 0, 0);
        if (all.StartsWith('#')) NextLine(out _);
    }

    /// <summary>
    /// Reads the version if the first line is one, such as "Ver.3". The next line is then the first row. Otherwise the version is
    /// 0, and the first line is the first row.
    /// </summary>
    public bool ReadVersion(out int version)
    {
        version = 0;
        var before = (position, line);
        if (NextLine(out var first) && first.StartsWith("Ver."))
        {
            if (!int.TryParse(first[4..].TrimEnd(','), out version)) throw new TableFault(File, line, 1, $"'{first}' should be a version such as Ver.3");
            Version = version;
            return true;
        }
        (position, line) = before;
        return false;
    }

    public bool ReadLine(out string[] cells)
    {
        bool any = NextLine(out var found);
        cells = any ? found.ToString().Split(',') : [];
        return any;
    }

    public bool ReadLine(out string line)
    {
        bool any = NextLine(out var found);
        line = any ? found.ToString() : "";
        return any;
    }

    /// <summary>The next row without a copy of its text.</summary>
    public bool ReadLine(out Cells cells)
    {
        bool any = NextLine(out var found);
        cells = new Cells(File, line, found) { Version = Version };
        return any;
    }

    /// <summary>Reads the next line as a single value, for files with one value on each line.</summary>
    public int NextInt() => NextLine().Int();
    public float NextFloat() => NextLine().Float();
    public string NextText() => NextLine().Text();

    Cells NextLine() => ReadLine(out Cells cells) ? cells : throw new TableFault(File, line + 1, 1, "the file ends in the middle of a row");

    public void Close() => Begin("", File);

    bool NextLine(out ReadOnlySpan<char> found)
    {
        var rest = text.AsSpan(position);
        int end = rest.IndexOf('\n');
        found = end < 0 ? rest : rest[..end];
        // A spreadsheet leaves commas in a line that somebody has emptied.
        if (found.TrimStart(',').IsEmpty) return false;
        position += end < 0 ? rest.Length : end + 1;
        line++;
        return true;
    }
}
