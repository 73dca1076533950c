using System.Collections;

namespace Ballclub.Baker;

/// <summary>A line of a source. The one that is being looked at is what a table is made of just then.</summary>
public sealed record SourceRow(string File, int Line)
{
    [ThreadStatic] internal static SourceRow? Current;
}

/// <summary>The rows of a source. While a loop runs through them, it is known at which line it is.</summary>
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

    /// <summary>For what was made of these rows before: it goes on from this one.</summary>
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
