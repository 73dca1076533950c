using System.Globalization;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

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
        // A spreadsheet fills short lines with empty cells.
        string[] lines = [.. SheetText.Lines(ContentFolder.Text(path)).Select(static line => line.TrimEnd(','))];
        if (lines.Length == 0) lines = [""];
        int known = faults.Count;
        for (int i = 0; i < lines.Length; i++)
            if (ContentText.Damage(lines[i]) is { } damage) faults.Add(Fault(i + 1, 0, damage));
        // Behind the mark of a merge, every number would seem to be in the wrong line.
        if (faults.Count > known) return true;
        string above = "";
        if (lines[0].StartsWith('#') && lines.Length > 1) (first, above, lines) = (2, lines[0], lines[1..]);
        if (table.CellsBefore is { } before)
            for (int i = 0; i < lines.Length; i++) Add(lines[i].Split(','), first + i, before, table.Columns, faults);
        else
        {
            foreach (var cell in lines[0].Split(',')) Add([cell], first, 0, 1, faults);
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
            ? SheetText.Lines(ContentFolder.Text(source)).Where(static line => line.AsSpan().Trim() is not ([] or ['#', ..])).Select(static line => line.Split(',').ElementAtOrDefault(2)?.Trim() ?? "")
            : above.Split(',').Select(static name => name.EndsWith(ColumnNames.Unused, StringComparison.Ordinal) ? "unused" : "");
    }

    void Add(string[] cells, int line, int before, int count, List<Fault> faults)
    {
        var numbers = new float[count];
        for (int i = 0; i < count; i++)
            if (before + i >= cells.Length || !float.TryParse(cells[before + i], NumberStyles.Float, null, out numbers[i]))
                faults.Add(Fault(line, before + i, $"'{(before + i < cells.Length ? cells[before + i] : "")}' should be a number such as 0.25"));
        // The game doesn't read the name beside a number, but it shows whether a line is in the wrong place, or has a comma too many.
        // Behind the name, commas do no harm: they belong to the remark.
        int named = values.Count < names.Length ? Array.IndexOf(cells, names[values.Count]) : -1;
        if (before > 0 ? cells.Length > before + count : named > count) faults.Add(Fault(line, before > 0 ? cells.Length - 1 : count, "there is a comma too many"));
        else if (cells.Length > count && values.Count < names.Length && named < 0) faults.Add(Fault(line, before + count, $"{names[values.Count]} belongs in this line"));
        var beside = cells.Where((_, i) => i < before || i >= before + count).ToList();
        foreach (var remark in beside)
            for (int i = 0; i < count; i++)
                if (Units.Wrong(numbers[i], remark) is { } wrong) faults.Add(Fault(line, before + i, wrong));
        remarks.Add(beside.ElementAtOrDefault(1) ?? "");
        values.Add(numbers);
    }
}
