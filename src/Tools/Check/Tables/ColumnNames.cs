using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>The first line of a table that is written by hand: the names of its columns, so that nobody has to count commas.</summary>
static class ColumnNames
{
    /// <summary>All existing tables of this kind, with the line that belongs at their beginning.</summary>
    static IEnumerable<(string Path, string Line)> All() => ServerTables.AndGame
        .SelectMany(static table => table switch
        {
            INumberTable numbers => [(numbers.File, Names: Of(numbers))],
            IRowTable rows => rows.Files.Select(static file => (file.File, Names: ColumnMap.Longest(file.Row).Select(Of))),
            _ => [],
        })
        .Select(static table => (Path: ContentFolder.File("Tables", table.File + ".csv"), Line: $"# {string.Join(',', table.Names)}"))
        .Where(static table => File.Exists(table.Path));

    /// <summary>Added to the name of a column that no code reads.</summary>
    public const string Unused = "(unused)";

    public static string Of(TableColumn column) => column.Fields.Count == 0 ? "remark" : ReadFields.Has(column) ? column.Name : column.Name + Unused;

    static IEnumerable<string> Of(INumberTable table)
    {
        if (table.CellsBefore is not { } before) return Enum.GetNames(table.Names)[..^1].Select(static name => Code.Names(name) ? name : name + Unused);
        // GameConfig has no numbers for the player's own level.
        int level = table is GameConfigTBL ? 1 : 0;
        string[] values = table.Columns == 1 ? ["value"] : Enum.GetNames<GameLevel>()[level..][..table.Columns], words = ["name", "remark"];
        return [.. words[..before], .. values, .. words[before..]];
    }

    public static IEnumerable<Fault> Check() => All()
        .Where(static table => SheetText.Lines(ContentFolder.Text(table.Path)).FirstOrDefault()?.TrimEnd(',') != table.Line)
        .Select(static table => new Fault(TableSheet.Place(table.Path), 1, 0, "this line doesn't match the columns; ./tool table --names corrects it"));

    /// <summary>Writes the lines that <see cref="Check"/> would report, and returns the names of the changed files.</summary>
    public static IEnumerable<string> Write()
    {
        foreach (var (path, line) in All())
        {
            var text = SheetText.Plain(ContentFolder.Text(path));
            int rows = text.StartsWith('#') ? text.IndexOf('\n') + 1 : 0;
            if (text[..rows].TrimEnd().TrimEnd(',') == line) continue;
            DataFolder.Replace(path, $"{line}\n{text[rows..]}");
            yield return TableSheet.Place(path);
        }
    }
}
