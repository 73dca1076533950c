/*
 * Goes through a sheet column by column and yields a fault for each cell that breaks a rule. Enum
 * fields are checked by their type alone; the other rules come from the marks on the column's
 * fields. A mark that compares two cells of a row goes to one overload of Wrong, all others to the
 * second, and both return null if the cell is right.
 */
using System.Reflection;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>Checks attributes that concern a single cell, by itself or together with others in its row.</summary>
static class CellMarks
{
    public static IEnumerable<Fault> Check(TableSheet sheet, TableBook tables)
    {
        foreach (var column in sheet.Columns)
        {
            // Only enum fields directly in the row are checked, not those inside nested objects.
            // Flags are left out, since a combination of them needs no name of its own.
            foreach (var field in column.Fields.Where(static path => path is [{ FieldType.IsEnum: true }]).Select(static path => path[0]))
                foreach (var line in sheet.Lines)
                    if (!field.FieldType.IsDefined(typeof(FlagsAttribute)) && !Enum.IsDefined(field.FieldType, field.GetValue(line.Row)!))
                        yield return line.Fault(column.Index, $"'{line.Cells[column.Index]}' is no {field.FieldType.Name}, which has {string.Join(", ", Enum.GetNames(field.FieldType))}");
            foreach (var mark in column.Marks.Distinct())
            {
                // The index -1 means that the mark needs no second cell, and it selects the
                // overload of Wrong below.
                int other = mark is AtMostAttribute order ? sheet.ColumnsOf(order.Other)[0].Index : -1;
                // A row may leave out cells at its end; a column beyond them isn't checked for
                // that row.
                foreach (var line in sheet.Lines)
                    if (column.Index < line.Cells.Length && (other < 0
                        ? Wrong(mark, line.Cells[column.Index].Trim(), tables)
                        : Wrong((AtMostAttribute)mark, Number(line.Cells[column.Index]), Number(line.Cells[other]))) is { } wrong)
                        yield return line.Fault(column.Index, wrong);
            }
        }
    }

    static double Number(string cell) => double.Parse(cell);

    /// <summary>
    /// Equal values satisfy AtMost but not Below: 5 against 5 is a fault only for the latter.
    /// </summary>
    static string? Wrong(AtMostAttribute order, double value, double other) => order is BelowAttribute
        ? value < other ? null : $"{Text(value)} isn't below {order.Other}, {Text(other)}"
        : value <= other ? null : $"{Text(value)} is above {order.Other}, {Text(other)}";

    static string Text(double value) => value.ToString("0.####");

    static string? Wrong(ColumnMark mark, string cell, TableBook tables)
    {
        switch (mark)
        {
            case ValidAttribute valid:
                return ValueSpans.Of(valid.Values).Holds(cell) ? null : $"'{cell}' isn't valid here, {valid.Values} is";

            case NumberOfAttribute number:
                // A cell that isn't a whole number passes, as this mark judges only numbers.
                if (!int.TryParse(cell, out int named) || Enum.IsDefined(number.Names, Enum.ToObject(number.Names, named))) return null;
                return $"{cell} isn't a {number.Names.Name}";

            case RefersToAttribute reference:
                // The values in Or are accepted before the other table is asked. If that table
                // yields no values, nothing is reported.
                if (ValueSpans.Of(reference.Or).Holds(cell) || tables.Values(reference.Row, reference.Column) is not { } values || values.Contains(cell)) return null;
                return $"'{cell}' doesn't exist in {tables.Of(reference.Row).First().Name}; {Fault.Valid(cell, values)}";

            case TextIdAttribute text:
                if (ValueSpans.Of(text.Or).Holds(cell) || tables.Texts.IsEmpty || !int.TryParse(cell, out int id)) return null;
                if (tables.Texts.Arguments(id) is not { } arguments) return $"there is no text {id}";
                // A text may use fewer arguments than it gets, but not more: with two given, one
                // that takes three is a fault.
                return arguments <= text.Arguments ? null : $"text {id} takes {arguments} arguments, it gets {text.Arguments}";

            case AssetAttribute asset:
                if (cell.Length == 0) return asset.Optional ? null : "a name is missing";
                if (asset.Folders.Any(folder => tables.Paths.Exists($"{folder}/{cell}") || tables.Paths.IsAwaited($"{folder}/{cell}"))) return null;
                return $"there is no {asset.Folders[0]}/{cell}, and awaited.txt doesn't list it either; {Fault.Valid(cell, asset.Folders.SelectMany(tables.Paths.NamesIn))}";

            default:
                return null;
        }
    }
}
