using System.Collections;

namespace Ballclub.Baker;

/// <summary>A line of a source. <see cref="Current"/> is the line from which a row of a table is being made at this moment.</summary>
public sealed record SourceRow(string File, int Line)
{
    [ThreadStatic] internal static SourceRow? Current;
}

/// <summary>The rows of a source. A loop over them sets <see cref="SourceRow.Current"/> to the line of each row.</summary>
sealed class SourceRows<TRow>(string file) : IReadOnlyList<TRow> where TRow : class
{
    readonly List<TRow> rows = [];
    readonly List<SourceRow> places = [];

    public int Count => rows.Count;
    public TRow this[int index] => rows[index];

    public void Add(TRow row, int line)
    {
        rows.Add(row);
        places.Add(new SourceRow(file, line));
    }

    /// <summary>Sets the current line to that of a row. This is for data that was made from these rows earlier.</summary>
    public void Take(TRow row) => SourceRow.Current = places[rows.IndexOf(row)];

    public IEnumerator<TRow> GetEnumerator()
    {
        var around = SourceRow.Current;
        for (int i = 0; i < rows.Count; i++)
        {
            SourceRow.Current = places[i];
            yield return rows[i];
        }
        SourceRow.Current = around;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
