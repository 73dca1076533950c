/*
 * Checks rules that need more than one row, and yields their faults as it finds them. Rules for
 * the whole sheet come first: the number of rows, repeated keys and the names of lines. Then each
 * mark of each column goes through a switch to the iterator that handles it. Those compare rows
 * with one another, some within groups that share the cells of other columns, or look for values
 * that no row has.
 */
using System.Reflection;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>Checks attributes that concern a whole column.</summary>
static class ColumnMarks
{
    public static IEnumerable<Fault> Check(TableSheet sheet, TableBook tables)
    {
        if (sheet.Row.GetCustomAttribute<RowsAttribute>() is { } rows && (sheet.Lines.Count < rows.Least || sheet.Lines.Count > rows.Most))
            yield return sheet.Fault(sheet.LastLine, 0, $"{sheet.Lines.Count} rows, {(rows.Least == rows.Most ? rows.Least : $"{rows.Least} to {rows.Most}")} belong here ([Rows] of {sheet.Row.Name})");
        if (sheet.Lines.Count == 0) yield return sheet.Fault(1, 0, "the table is empty");
        // One fault is yielded for each repeated key, at its last row, however many rows share it.
        if (sheet.Row.IsAssignableTo(typeof(IKeyedRow)))
            foreach (var row in sheet.Lines.GroupBy(static line => ((IKeyedRow)line.Row).Key).Where(static row => row.Count() > 1))
                yield return row.Last().Fault(0, $"{row.Key} is already in line {row.First().Number}, the table wouldn't load");
        // Zip stops at the shorter side, so missing or surplus rows aren't reported here.
        if (sheet.Row.GetCustomAttribute<LineNamesAttribute>() is { } names)
            foreach (var (line, name) in sheet.Lines.Zip(Enum.GetNames(names.Names)))
                if (line.Cells[0] != name) yield return line.Fault(0, $"{name} belongs in this line");
        foreach (var column in sheet.Columns)
            foreach (var mark in column.Marks)
                foreach (var fault in Check(mark, column.Index, sheet, tables)) yield return fault;
    }

    /// <summary>
    /// A mark without a case here yields nothing. ValidAttribute counts only with Each, when every
    /// listed value must occur in some row.
    /// </summary>
    static IEnumerable<Fault> Check(ColumnMark mark, int column, TableSheet sheet, TableBook tables) => mark switch
    {
        UniqueAttribute unique => Unique(sheet, [column, .. unique.With.SelectMany(sheet.ColumnsOf).Select(static c => c.Index)]),
        ValidAttribute { Each: true } valid => Missing(sheet, column, ValueSpans.Of(valid.Values).Each().Select(Text)),
        NeedsAttribute needs => Missing(sheet, column, ValueSpans.Of(needs.Values).Each().Select(Text)),
        EachOfAttribute each => Missing(sheet, column, tables.Values(each.Row, each.Column)?.Where(value => !ValueSpans.Of(each.Except).Holds(value)) ?? []),
        AskedAttribute asked => Asked(sheet, column, asked),
        CountsUpAttribute counts => CountsUp(sheet, column, counts),
        RisesAttribute rises => Rises(sheet, column, rises),
        BandAttribute band => Band(sheet, column, band),
        OnlyLastAttribute last => OnlyLast(sheet, column, last.Value),
        _ => [],
    };

    static string Text(int value) => value.ToString();

    /// <summary>
    /// Joins the trimmed cells into one key. Without columns the key is empty for every line, so
    /// the whole sheet forms one group.
    /// </summary>
    static string Group(TableLine line, IEnumerable<int> columns) => string.Join(' ', columns.Select(column => line.Cells[column].Trim()));

    static double Number(TableLine line, int column) => double.Parse(line.Cells[column]);

    static IEnumerable<Fault> Unique(TableSheet sheet, int[] columns)
    {
        // Maps each value to the line where it came first, so that every later repeat refers to
        // that line.
        var seen = new Dictionary<string, int>();
        foreach (var line in sheet.Lines)
        {
            var value = Group(line, columns);
            if (!seen.TryAdd(value, line.Number)) yield return line.Fault(columns[0], $"'{value}' is already in line {seen[value]}");
        }
    }

    static IEnumerable<Fault> Missing(TableSheet sheet, int column, IEnumerable<string> wanted)
    {
        // A field that fills several cells may have the values in any of them.
        var name = sheet.Columns[column].Name;
        var places = sheet.Columns.FindAll(other => other.Name == name && other.Index >= column);
        // Only the first of neighbouring columns with the same name does the search, on behalf of
        // all. If columns 3, 4 and 5 belong to one field, 3 searches all three and the others stop
        // here, so a missing value is reported once.
        if (column > 0 && sheet.Columns[column - 1].Name == name) yield break;
        var found = sheet.Lines.SelectMany(line => places.Select(place => line.Cells[place.Index].Trim())).ToHashSet();
        foreach (var value in wanted)
            if (!found.Contains(value)) yield return sheet.Fault(sheet.LastLine, column, $"a row with {value} is missing");
    }

    static IEnumerable<Fault> Asked(TableSheet sheet, int column, AskedAttribute asked)
    {
        // Without a condition the index is -1 and all rows count; otherwise only those whose cell
        // there equals Is.
        int where = asked.Where.Length > 0 ? sheet.ColumnsOf(asked.Where)[0].Index : -1;
        var lines = sheet.Lines.FindAll(line => where < 0 || Number(line, where) == asked.Is);
        // Cells are compared as enum values, so a name and its number count as the same. Cells
        // that can't be parsed become null and match no name.
        var found = lines.Select(line => Enum.TryParse(asked.Names, line.Cells[column], out var name) ? name : null).ToHashSet();
        foreach (var name in NameSpans.Except(asked.Names, asked.Except))
            if (!found.Contains(name)) yield return sheet.Fault(lines.Count > 0 ? lines[^1].Number : sheet.LastLine, column, $"a row for {name}{(where < 0 ? "" : $", {name:D},")} is missing: the game asks for it by this name");
    }

    static IEnumerable<Fault> CountsUp(TableSheet sheet, int column, CountsUpAttribute counts)
    {
        int[] per = [.. counts.Per.SelectMany(sheet.ColumnsOf).Select(static c => c.Index)];
        // Rows of a group needn't be adjacent; they keep their order in the sheet.
        foreach (var group in sheet.Lines.GroupBy(line => Group(line, per)))
        {
            int next = counts.From;
            foreach (var line in group)
            {
                int value = (int)Number(line, column);
                if (value != next) yield return line.Fault(column, $"this should be {next}, not {value}");
                // Counting goes on from the value found, so one gap gives one fault: in 1, 2, 4, 5
                // only the 4 is reported.
                next = value + 1;
            }
            // The end is checked only if To is above zero.
            if (counts.To > 0 && next != counts.To + 1)
                yield return group.Last().Fault(column, $"the numbers{(per.Length > 0 ? $" of {group.Key}" : "")} end at {next - 1}, {counts.To} is the last");
        }
    }

    static IEnumerable<Fault> Rises(TableSheet sheet, int column, RisesAttribute rises)
    {
        int[] per = [.. rises.Per.SelectMany(sheet.ColumnsOf).Select(static c => c.Index)];
        foreach (var group in sheet.Lines.GroupBy(line => Group(line, per)))
        {
            double before = double.NegativeInfinity;
            // The last row of a group is skipped if ButLast is set, so it may hold any number.
            foreach (var line in rises.ButLast ? group.SkipLast(1) : group)
            {
                double value = Number(line, column);
                if (value < before || value == before && !rises.OrStays) yield return line.Fault(column, $"{value} comes after {before}: the values must rise");
                // Each value is compared with the one just before it, not with the highest so far:
                // in 1, 5, 3, 4 only the 3 is reported.
                before = value;
            }
        }
    }

    static IEnumerable<Fault> Band(TableSheet sheet, int column, BandAttribute band)
    {
        // Open bands share their edges, as 0 to 10 and 10 to 20, so the step is 0. Otherwise the
        // next band begins one higher, as 1 to 10 and 11 to 20.
        int to = sheet.ColumnsOf(band.To)[0].Index, step = band.Open ? 0 : 1;
        double next = band.From;
        // Bands are followed in the order of their beginnings, so the rows themselves may stand in
        // any order.
        foreach (var line in sheet.Lines.OrderBy(line => Number(line, column)))
        {
            if (Number(line, column) != next) yield return line.Fault(column, $"{Number(line, column)} begins a band where {next} does");
            if (Number(line, to) < Number(line, column)) yield return line.Fault(to, "the band ends before it begins");
            next = Number(line, to) + step;
        }
        // An infinite UpTo leaves the end unchecked. Otherwise next is one step past the last end:
        // 21 for closed bands up to 20.
        if (!float.IsInfinity(band.UpTo) && next != band.UpTo + step)
            yield return sheet.Fault(sheet.LastLine, to, $"the bands end at {next - step}, they must reach {band.UpTo}");
    }

    static IEnumerable<Fault> OnlyLast(TableSheet sheet, int column, int value)
    {
        // Compares two truths, whether the row has the value and whether it is the last. This
        // catches the value in an earlier row as well as its absence from the last one.
        for (int i = 0; i < sheet.Lines.Count; i++)
            if (Number(sheet.Lines[i], column) == value != (i == sheet.Lines.Count - 1))
                yield return sheet.Lines[i].Fault(column, $"{value} belongs to the last row and to no other");
    }
}
