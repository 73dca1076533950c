using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>
/// A gift or a purchase has about as many of an item as others: a zero too many stands out, in its own table or among all.
/// </summary>
sealed class ItemAmounts : ITableRule
{
    const int Most = 5, Few = 3;

    public IEnumerable<Fault> Check(TableBook tables)
    {
        var amounts = tables.Sheets.SelectMany(Amounts).ToList();
        return Outliers(amounts.GroupBy(static amount => (amount.Item, amount.Line.Sheet))).Concat(Outliers(amounts.GroupBy(static amount => amount.Item))).DistinctBy(static fault => (fault.File, fault.Line, fault.Column));
    }

    /// <summary>An item's number with the count in the cell behind it.</summary>
    static IEnumerable<(string Item, int Count, TableLine Line, int Column)> Amounts(TableSheet sheet) =>
        from column in sheet.Columns
        where column.Index + 1 < sheet.Columns.Count && column.Marks.Any(static mark => mark is RefersToAttribute<ItemData>) && sheet.Columns[column.Index + 1].Name.EndsWith("ount", StringComparison.Ordinal)
        from line in sheet.Lines
        where column.Index + 1 < line.Cells.Length && int.TryParse(line.Cells[column.Index + 1], out int count) && count > 0
        select (line.Cells[column.Index], int.Parse(line.Cells[column.Index + 1]), line, column.Index + 1);

    static IEnumerable<Fault> Outliers<TKey>(IEnumerable<IGrouping<TKey, (string Item, int Count, TableLine Line, int Column)>> groups)
    {
        foreach (var group in groups.Where(static group => group.Count() > Few))
        {
            var sorted = group.OrderByDescending(static amount => amount.Count).ToList();
            var (item, count, line, column) = sorted[0];
            if (count > Most * sorted[1].Count) yield return line.Fault(column, $"{count} of item {item}, where others have {sorted[1].Count} at most");
        }
    }
}
