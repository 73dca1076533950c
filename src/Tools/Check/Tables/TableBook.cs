using System.Reflection;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>A rule about one or more tables that is written as code. Classes with this interface are found automatically.</summary>
interface ITableRule
{
    IEnumerable<Fault> Check(TableBook tables);
}

/// <summary>All tables of the game at once, for what must hold between them.</summary>
sealed class TableBook
{
    readonly Dictionary<string, TableSheet> sheets = new(StringComparer.Ordinal);
    readonly Dictionary<(Type, string), HashSet<string>> values = [];

    readonly Dictionary<Type, NumberSheet> numbers = [];

    public ContentPaths Paths { get; } = new();
    public Texts Texts { get; }

    /// <summary>Reads every table that the game registers.</summary>
    public TableBook(IEnumerable<ITable> tables, List<Fault> faults)
    {
        IsWhole = true;
        foreach (var (file, row) in tables.OfType<IRowTable>().SelectMany(static table => table.Files))
        {
            var sheet = new TableSheet(file, row, ColumnMap.Of(row));
            if (sheet.Read(faults))
            {
                sheets.Add(file, sheet);
                continue;
            }
            IsWhole = false;
            if (IsMissing(file)) faults.Add(sheet.Fault(1, 0, "this table is missing"));
        }
        foreach (var table in tables.OfType<INumberTable>())
        {
            var sheet = new NumberSheet(table);
            if (sheet.Read(faults)) numbers.Add(table.Names, sheet);
            else if (IsMissing(table.File)) faults.Add(sheet.Fault(1, 0, "this table is missing"));
        }
        // A line with a mistake can't be read, but it may name something that would otherwise seem unused.
        IsWhole &= faults.Count == 0;
        Texts = new Texts(faults);
    }

    /// <summary>
    /// True if all tables exist and were read without a mistake. Only then can something be reported as unused because no table names it.
    /// </summary>
    bool IsWhole { get; }

    /// <summary>
    /// True if a table is really missing. A generated one that has a mistake isn't, since that mistake has already been reported.
    /// </summary>
    bool IsMissing(string file) => !Paths.IsAwaited($"TBL/{file}") && !Paths.Exists($"TBL/{file}");

    public IEnumerable<TableSheet> Sheets => sheets.Values;
    public IEnumerable<(Type Names, NumberSheet Sheet)> AllNumbers => numbers.Select(static table => (table.Key, table.Value));

    /// <summary>The rows of a table by its file; none where the table is missing.</summary>
    public List<TableLine> this[string file] => sheets.TryGetValue(file, out var sheet) ? sheet.Lines : [];

    /// <summary>The numbers that an enumeration names; null where the table is missing or has faults.</summary>
    public NumberSheet? Numbers<TType>() where TType : struct, Enum =>
        numbers.TryGetValue(typeof(TType), out var sheet) && sheet.IsWhole ? sheet : null;

    /// <summary>All tables with these rows.</summary>
    public IEnumerable<TableSheet> Of(Type row) => sheets.Values.Where(sheet => sheet.Row == row);

    public IEnumerable<TRow> Rows<TRow>() => Of(typeof(TRow)).SelectMany(static sheet => sheet.Rows<TRow>());

    /// <summary>Rows by their number. If several rows have the same number, which another rule reports, this has the first one.</summary>
    public Dictionary<int, TRow> ByNumber<TRow>(Func<TRow, int> number)
    {
        var rows = new Dictionary<int, TRow>();
        foreach (var row in Rows<TRow>()) rows.TryAdd(number(row), row);
        return rows;
    }

    public Dictionary<int, PlayerData> Cards => cards ??= ByNumber<PlayerData>(static card => card.playerTID);
    Dictionary<int, PlayerData>? cards;

    public Dictionary<int, ItemData> Items => items ??= ByNumber<ItemData>(static item => item.TID);
    Dictionary<int, ItemData>? items;

    /// <summary>Whether the chain from a row to the one before it, and so on, leads back to the start.</summary>
    public bool Loops<TRow>(int start, TRow row, Func<TRow, int> number, Func<TRow, int> before)
    {
        var rows = ByNumber(number);
        for (int steps = rows.Count; rows.TryGetValue(before(row), out var next); row = next)
            if (before(row) == start || steps-- == 0) return true;
        return false;
    }

    /// <summary>The lines of a table with their rows, for messages.</summary>
    public IEnumerable<(TRow Row, TableLine Line)> Lines<TRow>() =>
        Of(typeof(TRow)).SelectMany(static sheet => sheet.Lines).Select(static line => ((TRow)line.Row, line));

    /// <summary>
    /// The values in a column, or in the first column if none is named. Null if there is no such table, or if it isn't whole:
    /// everything that names a missing line would seem wrong.
    /// </summary>
    public HashSet<string>? Values(Type row, string column)
    {
        if (values.TryGetValue((row, column), out var found)) return found;
        if (!Of(row).All(static sheet => sheet.IsWhole)) return null;
        foreach (var sheet in Of(row))
        {
            found ??= [];
            foreach (var place in column.Length > 0 ? sheet.ColumnsOf(column) : sheet.Columns[..1])
                foreach (var line in sheet.Lines) found.Add(line.Cells[place.Index].Trim());
        }
        if (found != null) values.Add((row, column), found);
        return found;
    }

    /// <summary>Finds all mistakes: first with the attributes of the rows, then with the rules.</summary>
    public static List<Fault> Check(IEnumerable<ITable> tables)
    {
        var faults = new List<Fault>();
        var book = new TableBook(tables, faults);
        foreach (var sheet in book.Sheets)
        {
            faults.AddRange(CellMarks.Check(sheet, book));
            faults.AddRange(ColumnMarks.Check(sheet, book));
        }
        foreach (var rule in Assembly.GetExecutingAssembly().GetTypes())
            if (rule is { IsClass: true, IsAbstract: false } && rule.IsAssignableTo(typeof(ITableRule)))
                faults.AddRange(((ITableRule)Activator.CreateInstance(rule)!).Check(book));
        if (book.IsWhole) faults.AddRange(book.Texts.Forgotten());
        return faults.ConvertAll(book.Paths.WithSources);
    }
}
