namespace Ballclub;

/// <summary>Motions of one kind, found by the number that selects them in the animator.</summary>
public abstract class MotionInfoTable<TTable, TRow> : KeyedTable<TTable, TRow>
    where TTable : MotionInfoTable<TTable, TRow> where TRow : class, IKeyedRow, new()
{
    public static new TRow? GetData(int key) => Inst.dicData.GetValueOrDefault(key);

    /// <summary>The motion for a case that no row of the conditions covers. This should never happen, so it is logged.</summary>
    public static TRow? GetSpare(int key)
    {
        Vell.Log.Warning(null, "{0}: no motion fits, {1} takes its place", Inst.Name, key);
        return GetData(key);
    }
}
