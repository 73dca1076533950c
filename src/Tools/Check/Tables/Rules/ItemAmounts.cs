using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>
/// Gifts, prizes and purchases have similar amounts of the same item, or of money. This reveals a zero too many: each amount is
/// compared with others in its table and in all tables, and with the rows above and below it.
/// </summary>
sealed class ItemAmounts : ITableRule
{
    /// <summary>
    /// The largest amount of an item may be five times the second largest, if there are more than three. Between neighbouring
    /// rows it may be up to eight times as much, since prizes grow in larger steps.
    /// </summary>
    const int Most = 5, Few = 3, Leap = 8;

    sealed record Amount(string Of, int Count, TableLine Line, int Column);

    public IEnumerable<Fault> Check(TableBook tables)
    {
        var items = tables.Sheets.SelectMany(static sheet => Amounts(sheet, IsItem)).ToList();
        var money = tables.Sheets.SelectMany(static sheet => Amounts(sheet, IsMoney));
        return Outliers(items.GroupBy(static amount => (amount.Of, amount.Line.Sheet))).Concat(Outliers(items.GroupBy(static amount => amount.Of)))
            .Concat(Leaps(items.Concat(money))).DistinctBy(static fault => (fault.File, fault.Line, fault.Column));
    }

    static bool IsItem(TableSheet sheet, int column) =>
        sheet.Columns[column].Marks.Any(static mark => mark is RefersToAttribute<ItemData>) && sheet.Columns[column + 1].Name.EndsWith("ount", StringComparison.Ordinal);

    static bool IsMoney(TableSheet sheet, int column) =>
        new[] { "oneyType", "ostType", "buyMethod" }.Any(sheet.Columns[column].Name.EndsWith);

    /// <summary>All cells with an item or a kind of money, and the amount in the next cell.</summary>
    static IEnumerable<Amount> Amounts(TableSheet sheet, Func<TableSheet, int, bool> isWhat) =>
        from column in sheet.Columns
        where column.Index + 1 < sheet.Columns.Count && isWhat(sheet, column.Index)
        from line in sheet.Lines
        where column.Index + 1 < line.Cells.Length && int.TryParse(line.Cells[column.Index + 1], out int count) && count > 0
        select new Amount(line.Cells[column.Index], int.Parse(line.Cells[column.Index + 1]), line, column.Index + 1);

    static IEnumerable<Fault> Outliers<TKey>(IEnumerable<IGrouping<TKey, Amount>> groups)
    {
        foreach (var group in groups.Where(static group => group.Count() > Few))
        {
            var sorted = group.OrderByDescending(static amount => amount.Count).ToList();
            var (item, count, line, column) = sorted[0];
            if (count > Most * sorted[1].Count) yield return line.Fault(column, $"{count} of item {item}, where others have {sorted[1].Count} at most");
        }
    }

    /// <summary>Amounts may rise from row to row and begin anew, but none may be far above both of its neighbours.</summary>
    static IEnumerable<Fault> Leaps(IEnumerable<Amount> amounts) =>
        from ladder in amounts.GroupBy(static amount => (amount.Line.Sheet, amount.Column, amount.Of))
        let steps = ladder.ToList()
        from i in Enumerable.Range(1, Math.Max(0, steps.Count - 2))
        where steps[i].Count >= Leap * Math.Max(steps[i - 1].Count, steps[i + 1].Count)
        select steps[i].Line.Fault(steps[i].Column, $"{steps[i].Count} stands between {steps[i - 1].Count} and {steps[i + 1].Count}");
}
