using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>One text in each language; a language without a text has none here.</summary>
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
    /// Line breaks and commas can't stand in a table: "\n" is written for the one and the full-width comma for the
    /// other.
    /// </summary>
    public static string? Marked(string cell) => cell.Length == 0 ? null : cell.Replace("\\n", "\n").Replace("，", ", ");
}

/// <summary>Texts by number.</summary>
public sealed class StringList(string name, bool logView)
{
    public readonly string tblName = name;
    /// <summary>Whether a missing text is worth a line in the log.</summary>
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

    /// <summary>Empty where there is no such text; null where only the other language has it.</summary>
    public string? GetString(int id, int language)
    {
        if (dicData.TryGetValue(id, out var data)) return data.GetString(language);
        if (logView) Log.Error($"[TBL] {this} : data({id},{language}) is not exists!");
        return "";
    }

    public override string ToString() => $"{tblName}({dicData.Count})";
}
