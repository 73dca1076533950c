using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A table from which rows are picked at random. Each row has a weight.</summary>
public abstract class DrawTable<TTable, TRow> : KeyedTable<TTable, TRow>
    where TTable : DrawTable<TTable, TRow> where TRow : class, IKeyedRow, new()
{
    /// <summary>The sum of all weights.</summary>
    public int probMax { get; private set; }

    protected abstract int Weight(TRow row);

    protected override void Add(TRow row)
    {
        base.Add(row);
        probMax += Weight(row);
    }

    public override void Destroy()
    {
        base.Destroy();
        probMax = 0;
    }

    public static TRow? GetRandomData()
    {
        // Nothing is ever removed from the dictionary, so it keeps the order of the file.
        int r = Chance.Show.Range(0, Inst.probMax);
        foreach (var row in Inst.dicData.Values)
        {
            int weight = Inst.Weight(row);
            if (r < weight) return row;
            r -= weight;
        }
        return null;
    }
}
