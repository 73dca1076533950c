using System.Globalization;

namespace Ballclub.Tools;

/// <summary>Other values for tables of numbers, for one run: "--set TABLE:ROW=VALUE".</summary>
static class TableTries
{
    public static List<string> Read(Arguments arguments)
    {
        var tries = new List<string>();
        while (arguments.Option("set") is { } set) tries.Add(set);
        return tries;
    }

    public static void Apply(List<string> tries)
    {
        foreach (var set in tries) Try(set);
    }

    /// <summary>"DefaultBatter:72=437"; the row may have its name too.</summary>
    static void Try(string set)
    {
        var parts = set.Split(':', '=');
        if (parts.Length != 3) throw new UseException($"'{set}' isn't TABLE:ROW=VALUE");
        var table = TableManager.Inst.Tables.OfType<INumberTable>().FirstOrDefault(t => string.Equals(t.File, parts[0], StringComparison.OrdinalIgnoreCase))
            ?? throw new UseException($"no table of numbers '{parts[0]}'");
        int rows = Enum.GetValues(table.Names).Length - 1;
        if (!Enum.TryParse(table.Names, parts[1], ignoreCase: true, out var row) || Convert.ToInt32(row, CultureInfo.InvariantCulture) is var number && (uint)number >= (uint)rows)
            throw new UseException($"{table.File} has no row '{parts[1]}'");
        if (!float.TryParse(parts[2], CultureInfo.InvariantCulture, out float value)) throw new UseException($"'{parts[2]}' is no number");
        table.Try(Convert.ToInt32(row, CultureInfo.InvariantCulture), value);
    }
}
