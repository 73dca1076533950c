using System.Diagnostics;
using System.Text;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Baker;

/// <summary>
/// Data tables that are made from something smaller: a source below content/Tables/Source, or a formula. They are stored in the
/// baked folder, where the game finds them like those written by hand.
/// </summary>
abstract class TableRecipe(params string[] sources) : IRecipe
{
    /// <summary>The tables that the recipe makes, each with the function that writes it.</summary>
    protected abstract Dictionary<string, Action<TableText>> Tables(SourceFolder source);

    /// <summary>
    /// The files from which the tables are made, relative to the content folder. If one changes, the tables are made again.
    /// </summary>
    protected virtual IEnumerable<string> Sources(string content) => sources.Select(SourceFolder.PathOf);

    public IEnumerable<Piece> Pieces(string content)
    {
        if (!Directory.Exists(Path.Combine(content, "Tables"))) yield break;
        string[] files = [.. Sources(content)];
        Dictionary<string, Action<TableText>> tables;
        try
        {
            tables = Tables(new SourceFolder(content));
        }
        catch (TableFault fault)
        {
            // The mistake is so early that not even the names of the tables are known. It is reported for a table with the
            // name of this class.
            tables = new() { [GetType().Name] = _ => throw fault };
        }
        foreach (var (name, write) in tables)
            yield return new Piece($"Tables/{name}", files, faults => Bake(name, write, faults))
            {
                Origins = () => Try(name, write, [])?.Origins ?? [],
                // The tables also depend on the rows, enumerations and rules in the game's code.
                Also = Oven.SourceOf(typeof(IRow)),
            };
    }

    static Dictionary<string, Action<Stream>> Bake(string table, Action<TableText> write, List<Fault> faults) =>
        Try(table, write, faults) is { } text ? new() { [".csv"] = stream => stream.Write(Encoding.UTF8.GetBytes(text.ToString())) } : [];

    /// <summary>Null if the sources have a mistake.</summary>
    static TableText? Try(string table, Action<TableText> write, List<Fault> faults)
    {
        SourceRow.Current = null;
        var text = new TableText();
        try
        {
            write(text);
            return text;
        }
        catch (TableFault fault)
        {
            faults.Add(new Fault(fault.File, fault.Line, fault.Column, fault.Text));
            return null;
        }
        catch (Exception e) when (e is KeyNotFoundException or InvalidOperationException or ArgumentException or IndexOutOfRangeException or OverflowException)
        {
            // A row has an unknown word, or one that it needs is missing or exists twice.
            faults.Add(SourceRow.Current is { } row
                ? new Fault(row.File, row.Line, 1, $"no table can be made of this line: {e.Message} {PlaceOf(e)}")
                : new Fault($"Tables/{table}.csv", 0, 0, $"can't be made of its sources: {e.Message} {PlaceOf(e)}"));
            return null;
        }
    }

    /// <summary>The line of the recipe's code at which the error occurred.</summary>
    static string PlaceOf(Exception e) =>
        new StackTrace(e, true).GetFrames().FirstOrDefault(static frame => frame.GetMethod()?.Module == typeof(TableRecipe).Module) is { } frame
            ? $"({Path.GetFileName(frame.GetFileName())}, line {frame.GetFileLineNumber()})" : "";
}

/// <summary>A table being written.</summary>
sealed class TableText
{
    readonly StringBuilder text = new();
    readonly List<SourceRow?> line = [];

    /// <summary>For each cell of each row the line of the source from which it was made, if that is known.</summary>
    public List<SourceRow?[]> Origins { get; } = [];

    /// <summary>Adds a row. Lists become a cell for each of their values, flags become 1 or 0.</summary>
    public void Row(params ReadOnlySpan<object> cells)
    {
        int start = text.Length;
        line.Clear();
        foreach (var cell in cells) Add(cell, start);
        text.Append('\n');
        Origins.Add([.. line]);
    }

    void Add(object cell, int start)
    {
        if (cell is System.Collections.IEnumerable list and not string)
        {
            foreach (var value in list) Add(value, start);
            return;
        }
        if (text.Length > start) text.Append(',');
        var written = cell switch
        {
            bool flag => flag ? "1" : "0",
            Enum value => value.ToString("D"),
            float number => ((decimal)number).ToString("0.####"),
            double number => ((decimal)number).ToString("0.####"),
            _ => Convert.ToString(cell)!,
        };
        if (written.AsSpan().ContainsAny(",\n")) throw new ArgumentException($"'{written}' can't be in a table, because it contains a comma or a line break");
        // Otherwise the marks around a text that is only a quotation would be taken for those of a spreadsheet.
        text.Append(written.StartsWith('"') ? $"\"{written.Replace("\"", "\"\"")}\"" : written);
        line.Add(SourceRow.Current);
    }

    public override string ToString() => text.ToString();
}

/// <summary>
/// The sources of generated tables: cells are separated by commas, with spaces that align the columns. There may be empty
/// lines, and remarks that begin with '#'.
/// </summary>
sealed class SourceFolder(string content)
{
    public string Content { get; } = content;

    public static string PathOf(string name) => $"Tables/Source/{name}.csv";

    public SourceRows<TRow> Read<TRow>(string name) where TRow : class, IRow, new() => ReadFile<TRow>(PathOf(name));

    public SourceRows<TRow> ReadFile<TRow>(string file) where TRow : class, IRow, new()
    {
        if (!File.Exists(Path.Combine(Content, file))) throw new TableFault(file, 1, 1, "this file is missing");
        var rows = new SourceRows<TRow>(file);
        var places = new Dictionary<int, int>();
        int number = 0;
        // An editor may have aligned the columns with tabs.
        foreach (var line in SheetText.Lines(ContentFolder.Text(Path.Combine(Content, file)).Replace('\t', ' ')))
        {
            number++;
            if (line.AsSpan().Trim() is [] or ['#', ..]) continue;
            if (ContentText.Damage(line) is { } damage) throw new TableFault(file, number, 1, damage);
            var cells = new Cells(file, number, line);
            var row = new TRow();
            row.Read(ref cells);
            if (!cells.IsEmpty) throw cells.Fault("more cells follow than this line has a use for");
            if (row is IKeyedRow { Key: var key } && !places.TryAdd(key, number)) throw new TableFault(file, number, 1, $"{key} is already in line {places[key]}");
            rows.Add(row, number);
        }
        return rows;
    }
}
