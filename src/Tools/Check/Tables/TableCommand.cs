/*
 * Prints rows of a data table cell by cell, or with --names has the column names written into the
 * tables. Run looks among the number tables first, whose rows are the members of an enum, and then
 * among the row tables; each kind has its own Show. For a row table, MeaningOf explains a number
 * by the attributes of its column, which may lead through NameOf into a second table. Texts come
 * from StringTBL, so Run initializes it before either Show.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>Prints the cells of a row with their names and with the meaning of their numbers.</summary>
sealed class TableCommand : ICommand
{
    public string Use => "table NAME [ROW] | table --names";
    public string About => "prints a row of a data table with the names of its cells. ROW is its first cell or words from its text. --names writes the names of the columns into the first line of all tables";

    public int Run(Arguments arguments)
    {
        bool names = arguments.Flag("names");
        var (name, wanted) = names ? ("", null) : (arguments.Word() ?? throw new UseException("name a table"), arguments.Word());
        arguments.End();
        AppTables.Register();
        if (names)
        {
            foreach (string file in ColumnNames.Write()) Console.WriteLine(file);
            return 0;
        }
        StringTBL.Inst.Initialize();
        if (TableManager.Inst.Tables.OfType<INumberTable>().FirstOrDefault(table => IsSame(table.File, name)) is { } numbers) Show(numbers, wanted);
        else Show(Find(name), wanted);
        return 0;
    }

    static bool IsSame(string a, string b) => string.Equals(a, b, StringComparison.OrdinalIgnoreCase);

    static readonly List<(string File, Type Row)> files = [.. ServerTables.AndGame.OfType<IRowTable>().SelectMany(static table => table.Files)];

    static (string File, Type Row) Find(string name)
    {
        var found = files.Find(table => IsSame(table.File, name));
        // Find on a list of tuples gives a pair of nulls when nothing matches, so the file name
        // tells whether a table was found.
        return found.File != null ? found : throw new UseException($"there is no table '{name}'; {Fault.Valid(name, files.Select(static table => table.File))}");
    }

    static void Show(INumberTable table, string? wanted)
    {
        var sheet = new NumberSheet(table);
        sheet.Read([]);
        // GetValues sorts by value, so the member left out is the one with the highest number.
        foreach (var row in Enum.GetValues(table.Names).Cast<Enum>().SkipLast(1))
            if (wanted == null || $"{row}".Contains(wanted, StringComparison.OrdinalIgnoreCase))
                Console.WriteLine($"{row,-44} {string.Join(' ', Enumerable.Range(0, sheet.Columns).Select(column => sheet[row, column])),-10} {sheet.Remark(row)}".TrimEnd());
    }

    static TableSheet Read((string File, Type Row) table)
    {
        var sheet = new TableSheet(table.File, table.Row, ColumnMap.Of(table.Row));
        // The list of faults is dropped: a line that can't be read is just absent from Lines, and
        // the others can still be printed.
        sheet.Read([]);
        return sheet;
    }

    static List<TableColumn> Texts(TableSheet sheet) => sheet.Columns.FindAll(static column => column.Marks.Any(static mark => mark is TextIdAttribute));

    static void Show((string File, Type Row) table, string? wanted)
    {
        var sheet = Read(table);
        var texts = Texts(sheet);
        var paths = new ContentPaths();
        // Without a wanted row, the first one serves as a sample. Otherwise the first cell must be
        // equal, while a text only has to contain the words, in upper or lower case; several rows
        // may match.
        var rows = wanted == null ? [.. sheet.Lines.Take(1)]
            : sheet.Lines.FindAll(line => line.Cells[0] == wanted || texts.Exists(column => TextOf(line, column).Contains(wanted, StringComparison.OrdinalIgnoreCase)));
        if (rows.Count == 0) throw new UseException($"{table.File} has no row '{wanted}'");
        foreach (var line in rows)
        {
            // Fault puts the column's name before even an empty text, so the text is cleared
            // before WithSources gets the place.
            var place = paths.WithSources(line.Fault(0, "") with { Text = "" });
            Console.WriteLine($"{place.File}, line {place.Line}: {table.Row.FullName!.Replace('+', '.')}{place.Text}");
            foreach (var column in sheet.Columns)
                Console.WriteLine($"{column.Index + 1,3} {ColumnNames.Of(column),-24} {line.Cells[column.Index]}  {MeaningOf(line, column)}".TrimEnd());
        }
    }

    /// <summary>The meaning of a number: a text, the name of a row in another table, or its name in the code.</summary>
    static string? MeaningOf(TableLine line, TableColumn column)
    {
        if (column.Marks.Any(static mark => mark is TextIdAttribute)) return TextOf(line, column);
        if (column.Marks.OfType<RefersToAttribute>().FirstOrDefault() is { } other) return NameOf(other, line.Cells[column.Index]);
        // An enum given by the attribute goes before the type of the field itself.
        var names = column.Marks.OfType<NumberOfAttribute>().FirstOrDefault()?.Names
            ?? column.Fields.Select(static path => path[^1].FieldType).FirstOrDefault(static type => type.IsEnum);
        return names != null && int.TryParse(line.Cells[column.Index], out int number) ? Enum.GetName(names, Enum.ToObject(names, number)) : null;
    }

    static readonly Dictionary<Type, TableSheet> others = [];

    static string? NameOf(RefersToAttribute other, string value)
    {
        // Sheets are kept by row type, so a table is read once, however many cells refer to it.
        if (!others.TryGetValue(other.Row, out var sheet)) others[other.Row] = sheet = Read(files.Find(table => table.Row == other.Row));
        int key = other.Column.Length > 0 ? sheet.ColumnsOf(other.Column)[0].Index : 0;
        // Cells are compared as text, so 07 doesn't find 7. The first text column gives the name;
        // the result is null without such a row or column.
        return sheet.Lines.Find(line => line.Cells[key] == value) is { } row ? Texts(sheet).Select(column => TextOf(row, column)).FirstOrDefault() : null;
    }

    /// <summary>
    /// Never null, so that callers can search the result: a cell that isn't a whole number gives an
    /// empty text.
    /// </summary>
    static string TextOf(TableLine line, TableColumn column) => int.TryParse(line.Cells[column.Index], out int id) ? StringTBL.GetString(id, 1) ?? "" : "";
}
