/*
 * Takes replacement numbers for table cells from the command line and puts them into the tables.
 * Read checks each option through Find but keeps only its text. Apply runs Find on the same texts
 * again for the table, row and value, and hands them to Try. Find alone decides which options are
 * valid.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Tools;

/// <summary>Other values for tables of numbers, for one run: "--set TABLE:ROW=VALUE".</summary>
static class TableTries
{
    /// <summary>Reads these options. Mistakes in them are reported here, before anything is played.</summary>
    public static List<string> Read(Arguments arguments)
    {
        var tries = new List<string>();
        while (arguments.Option("set") is { } set)
        {
            // Must come before Find, which looks the table up in TableManager.
            AppTables.Register();
            Find(set);
            tries.Add(set);
        }
        return tries;
    }

    public static void Apply(List<string> tries)
    {
        foreach (var set in tries)
        {
            var (table, row, value) = Find(set);
            table.Try(row, value);
        }
    }

    /// <summary>"DefaultBatter:72=437"; the row can also be given by its name.</summary>
    static (INumberTable Table, int Row, float Value) Find(string set)
    {
        var parts = set.Split(':', '=');
        if (parts.Length != 3) throw new UseException($"'{set}' isn't TABLE:ROW=VALUE");
        var tables = TableManager.Inst.Tables;
        if (tables.OfType<INumberTable>().FirstOrDefault(table => IsNamed(table.File, parts[0])) is not { } found)
            throw new UseException(tables.OfType<IRowTable>().Any(table => table.Files.Any(file => IsNamed(file.File, parts[0])))
                ? $"{parts[0]} has no numbers with names: another value needs a change of its file" : $"no table '{parts[0]}'");
        int rows = Enum.GetValues(found.Names).Length - 1;
        // TryParse also accepts numbers that no name has, so the range is checked too. The last
        // name isn't a row: with 74 names, 72 is the highest row. As uint, -1 becomes 4294967295
        // and fails the same test.
        if (!Enum.TryParse(found.Names, parts[1], ignoreCase: true, out var row) || Convert.ToInt32(row) is var number && (uint)number >= (uint)rows)
            throw new UseException($"{found.File} has no row '{parts[1]}'; {Fault.Valid(parts[1], Enum.GetNames(found.Names)[..^1])}");
        var sheet = new NumberSheet(found);
        // If Read returns false, this check is skipped and the option passes.
        if (sheet.Read([]) && !sheet.IsUsed((Enum)row!)) throw new UseException($"{found.File}:{row} changes nothing: it is {sheet.Remark((Enum)row!)}");
        return (found, Convert.ToInt32(row), Values.Number(parts[2]));

        static bool IsNamed(string table, string name) => string.Equals(table, name, StringComparison.OrdinalIgnoreCase);
    }
}
