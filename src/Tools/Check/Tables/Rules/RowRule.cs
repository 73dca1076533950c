using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>A rule that each row of a table must keep, by itself or beside others.</summary>
abstract class RowRule<TRow> : ITableRule where TRow : IRow
{
    readonly List<Fault> faults = [];
    TableLine line = null!;

    protected TableBook Tables { get; private set; } = null!;

    public IEnumerable<Fault> Check(TableBook tables)
    {
        Tables = tables;
        Begin();
        foreach (var (row, at) in tables.Lines<TRow>())
        {
            line = at;
            Check(row);
        }
        return faults;
    }

    /// <summary>Called before the first row, to collect what rows are compared with.</summary>
    protected virtual void Begin() { }

    protected abstract void Check(TRow row);

    /// <summary>Reports the cell of a field unless this is right.</summary>
    protected void Holds(string field, bool right, string otherwise)
    {
        if (!right) faults.Add(line.Fault(line.Sheet.ColumnsOf(field)[0].Index, otherwise));
    }
}

/// <summary>A rule about rows that belong together.</summary>
abstract class GroupRule<TRow, TKey> : ITableRule where TRow : IRow
{
    readonly List<Fault> faults = [];
    List<(TRow Row, TableLine Line)> group = null!;

    protected TableBook Tables { get; private set; } = null!;

    public IEnumerable<Fault> Check(TableBook tables)
    {
        Tables = tables;
        foreach (var rows in tables.Lines<TRow>().GroupBy(at => KeyOf(at.Row)))
        {
            group = [.. rows];
            Check(rows.Key, [.. rows.Select(static at => at.Row)]);
        }
        return faults;
    }

    protected abstract TKey KeyOf(TRow row);
    protected abstract void Check(TKey key, List<TRow> rows);

    /// <summary>Reports a cell of the group's last row, or of the named one, unless this is right.</summary>
    protected void Holds(string field, bool right, string otherwise, TRow? row = default)
    {
        if (right) return;
        var line = row == null ? group[^1].Line : group.Find(at => ReferenceEquals(at.Row, row)).Line;
        faults.Add(line.Fault(line.Sheet.ColumnsOf(field)[0].Index, otherwise));
    }
}
