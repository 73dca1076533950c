using System.Globalization;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>A table of numbers with the names that an enumeration gives them.</summary>
sealed class NumberSheet(INumberTable table)
{
    readonly string[] names = Enum.GetNames(table.Names)[..^1];
    readonly List<float[]> values = [];
    List<string> remarks = [];
    string file = $"Tables/{table.File}.csv";

    /// <summary>Line of the first numbers: the names of the columns may be above them.</summary>
    int first = 1;

    /// <summary>How many numbers each name has.</summary>
    public int Columns => table.Columns;

    /// <summary>True if every name has its numbers.</summary>
    public bool IsWhole => values.Count == names.Length;

    /// <summary>The number of a name, in the first or another column.</summary>
    public float this[Enum name, int column = 0] => values[Convert.ToInt32(name)][column];

    /// <summary>
    /// The remark beside a number, which explains it to those who tune it. If no code reads the number, it begins with "unused".
    /// </summary>
    public string Remark(Enum name) => remarks.ElementAtOrDefault(Convert.ToInt32(name)) ?? "";
    public bool IsUsed(Enum name) => !Remark(name).StartsWith("unused", StringComparison.Ordinal);

    /// <summary>A mistake in the line of a name.</summary>
    public Fault Fault(Enum name, string text)
    {
        int place = Convert.ToInt32(name);
        return table.CellsBefore == null ? Fault(first, place, $"{name}: {text}") : Fault(first + place, 0, $"{name}: {text}");
    }

    public Fault Fault(int line, int column, string text) => new(file, line, column + 1, text);

    public bool Read(List<Fault> faults)
    {
        if (TableReader.PathOf("TBL", table.File) is not { } path) return false;
        file = TableSheet.Place(path);
        var lines = File.ReadAllText(path).TrimEnd('\r', '\n').Split('\n');
        string above = "";
        if (lines[0].StartsWith('#') && lines.Length > 1) (first, above, lines) = (2, lines[0].TrimEnd('\r'), lines[1..]);
        if (table.CellsBefore is { } before)
            for (int i = 0; i < lines.Length; i++) Add(lines[i].TrimEnd('\r').Split(','), first + i, before, table.Columns, faults);
        else
        {
            foreach (var cell in lines[0].TrimEnd('\r').Split(',')) Add([cell], first, 0, 1, faults);
            remarks = [.. RemarksOf(above)];
        }
        if (lines.Length > 1 && table.CellsBefore == null) faults.Add(Fault(first + 1, 0, "all numbers belong in the first line"));
        if (values.Count != names.Length) faults.Add(Fault(first + lines.Length - 1, 0, $"{values.Count} values, {names.Length} belong here"));
        return true;
    }

    /// <summary>
    /// Numbers that share a line have no room for remarks beside them. Their remarks are in the table's source, or in the line above.
    /// </summary>
    IEnumerable<string> RemarksOf(string above)
    {
        var source = ContentFolder.File("Tables", "Source", table.File + ".csv");
        return File.Exists(source)
            ? File.ReadLines(source).Where(static line => line.AsSpan().Trim() is not ([] or ['#', ..])).Select(static line => line.Split(',').ElementAtOrDefault(2)?.Trim() ?? "")
            : above.Split(',').Select(static name => name.EndsWith(ColumnNames.Unused, StringComparison.Ordinal) ? "unused" : "");
    }

    void Add(string[] cells, int line, int before, int count, List<Fault> faults)
    {
        var numbers = new float[count];
        for (int i = 0; i < count; i++)
            if (before + i >= cells.Length || !float.TryParse(cells[before + i], NumberStyles.Float, null, out numbers[i]))
                faults.Add(Fault(line, before + i, $"'{(before + i < cells.Length ? cells[before + i] : "")}' should be a number such as 0.25"));
        // A line has a number, its name and a remark. If there are more cells, there is a comma too many.
        if (cells.Length > before + count + (before > 0 ? 0 : 2) || cells.Length > before + count && cells[^1].Length == 0)
            faults.Add(Fault(line, cells.Length - 1, "there is a comma too many"));
        // The game doesn't read the name beside a number, but it shows whether a line is in the wrong place.
        if (cells.Length > count && values.Count < names.Length && !cells.Contains(names[values.Count]))
            faults.Add(Fault(line, before + count, $"{names[values.Count]} belongs in this line"));
        var beside = cells.Where((_, i) => i < before || i >= before + count).ToList();
        foreach (var remark in beside)
            for (int i = 0; i < count; i++)
                if (Units.Wrong(numbers[i], remark) is { } wrong) faults.Add(Fault(line, before + i, wrong));
        remarks.Add(beside.ElementAtOrDefault(1) ?? "");
        values.Add(numbers);
    }
}
