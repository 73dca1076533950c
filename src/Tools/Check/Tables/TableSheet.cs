using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Tools;

/// <summary>A line of a table: its cells as text, and the row that the game makes of them.</summary>
sealed record TableLine(TableSheet Sheet, int Number, string[] Cells, IRow Row)
{
    /// <summary>A mistake in a cell, counted from 0.</summary>
    public Fault Fault(int column, string text) => Sheet.Fault(Number, column, text);
}

/// <summary>One file of a data table, read line by line. Mistakes are collected, and reading goes on.</summary>
sealed class TableSheet(string name, Type row, List<TableColumn> columns)
{
    readonly bool remarks = row.IsDefined(typeof(RemarksAttribute), false);

    public string Name { get; } = name;
    public Type Row { get; } = row;
    public List<TableColumn> Columns { get; } = columns;
    public List<TableLine> Lines { get; } = [];

    /// <summary>False if the table is empty, or if a line has a mistake and is therefore not in <see cref="Lines"/>.</summary>
    public bool IsWhole { get; private set; } = true;

    /// <summary>The last line, where a missing row is reported.</summary>
    public int LastLine => Lines.Count > 0 ? Lines[^1].Number : 1;

    /// <summary>The file as messages name it: below the content folder, or a generated file.</summary>
    public string File { get; private set; } = $"Tables/{name}.csv";

    public IEnumerable<T> Rows<T>() => Lines.Select(line => (T)line.Row);

    /// <summary>The columns that fill a field; several if the field has several cells.</summary>
    public List<TableColumn> ColumnsOf(string field)
    {
        var found = Columns.FindAll(column => column.Fills(field));
        return found.Count > 0 ? found : throw new ArgumentException($"{Row.Name} has no column {field}");
    }

    public Fault Fault(int line, int column, string text) =>
        new(File, line, column + 1, column < Columns.Count && Columns[column].Name is { Length: > 0 } named ? $"{named}: {text}" : text);

    /// <summary>False when there is no such file.</summary>
    public bool Read(List<Fault> faults)
    {
        if (TableReader.PathOf("TBL", Name) is not { } path) return false;
        File = Place(path);
        // The game stops at an empty line, so nothing is lost behind the last row.
        var lines = SheetText.Lines(ContentFolder.Text(path));
        int end = lines.Count, first = end > 0 && lines[0].StartsWith('#') ? 1 : 0;
        for (int i = first; i < end; i++)
        {
            var line = lines[i];
            if (ContentText.Damage(line) is { } damage)
            {
                faults.Add(Fault(i + 1, 0, damage));
                IsWhole = false;
                continue;
            }
            if (i == first && versions.TryGetValue(Name, out int newest))
            {
                if (line.StartsWith("Ver.", StringComparison.Ordinal))
                {
                    if (!int.TryParse(line.AsSpan(4).TrimEnd(','), out version) || version > newest) faults.Add(Fault(i + 1, 0, $"the game reads Ver.{newest} and older ones"));
                    continue;
                }
                faults.Add(Fault(i + 1, 0, $"the table begins with its version, as in Ver.{newest}"));
            }
            if (line.Length == 0) faults.Add(Fault(i + 1, 0, $"an empty line ends a table; {end - i - 1} lines below it are never read"));
            else ReadLine(i + 1, line, faults);
        }
        IsWhole &= Lines.Count > 0;
        return true;
    }

    /// <summary>
    /// The path of a file for messages: relative to the content folder, or for a generated file relative to the root of the
    /// repository.
    /// </summary>
    public static string Place(string path)
    {
        var root = path.StartsWith(ContentFolder.Path, StringComparison.Ordinal) ? ContentFolder.Path : System.IO.Path.Combine(ContentFolder.Baked, "..", "..");
        return System.IO.Path.GetRelativePath(root, path).Replace('\\', '/');
    }

    /// <summary>Tables that begin with the version of their format, and the newest that the game knows.</summary>
    static readonly Dictionary<string, int> versions = new() { ["CameraData"] = CameraData.Version, ["CameraData_DOF"] = CameraData.Version, ["ShaderProperty"] = ShaderProperty.Version };

    int version;

    void ReadLine(int number, string line, List<Fault> faults)
    {
        var made = (IRow)Activator.CreateInstance(Row)!;
        var cells = new Cells(Name, number, line) { Version = version };
        try
        {
            made.Read(ref cells);
        }
        catch (TableFault fault)
        {
            faults.Add(Fault(number, fault.Column - 1, fault.Text));
            IsWhole = false;
            return;
        }
        var parts = line.Split(',');
        // A spreadsheet fills short rows with empty cells.
        int filled = parts.Length;
        while (filled > cells.Column && parts[filled - 1].Length == 0) filled--;
        if (filled != cells.Column && !(remarks && filled == cells.Column + 1)) faults.Add(Fault(number, cells.Column, $"the row takes {cells.Column} cells, not {filled}"));
        Lines.Add(new TableLine(this, number, parts, made));
    }
}
