using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A text in each language; null in a language that has none.</summary>
public sealed class StringData : IKeyedRow
{
    public int stringID;
    public readonly string?[] szString = new string?[2];

    public int Key => stringID;
    public string? GetString(int language) => szString[language];

    public void Read(ref Cells cells)
    {
        stringID = cells.Int();
        szString[0] = Marked(cells.Text());
        szString[1] = Marked(cells.Text());
    }

    /// <summary>
    /// Replaces the marks for characters that can't be in a table: "\n" for a line break, and the full-width comma for a comma.
    /// </summary>
    public static string? Marked(string cell) => cell.Length == 0 ? null : cell.Replace("\\n", "\n").Replace("，", ", ");
}

/// <summary>Texts by number.</summary>
public sealed class StringList(string name, bool logView)
{
    public readonly string tblName = name;
    /// <summary>True if a missing text is reported in the log.</summary>
    public readonly bool logView = logView;
    public readonly Dictionary<int, StringData> dicData = [];

    public bool Load(string folder, string file)
    {
        var reader = new TableReader();
        return reader.Open(folder, file) && LoadData(reader);
    }

    public bool Load(string path)
    {
        var reader = new TableReader();
        return reader.Open(path) && LoadData(reader);
    }

    public bool LoadData(TableReader reader)
    {
        while (reader.ReadLine(out Cells cells))
        {
            var data = new StringData();
            data.Read(ref cells);
            if (!dicData.TryAdd(data.stringID, data))
            {
                Log.Error($" [TBL] Same key already exists in the dictionary. ( key = {data.stringID} )");
                throw new TableFault(reader.File, reader.Line, 1, $"id {data.stringID} appears twice");
            }
        }
        reader.Close();
        return true;
    }

    public void Clear() => dicData.Clear();

    public StringData? GetData(int id) => dicData.GetValueOrDefault(id);

    /// <summary>Returns a text. It is empty if there is none, and null if only the other language has one.</summary>
    public string? GetString(int id, int language)
    {
        if (dicData.TryGetValue(id, out var data)) return data.GetString(language);
        if (logView) Log.Error($"[TBL] {this} : data({id},{language}) is not exists!");
        return "";
    }

    public override string ToString() => $"{tblName}({dicData.Count})";
}
