namespace Ballclub;

/// <summary>
/// A runner's records in the order of time. Those that have begun stay in the list, so that a play can be rewound. Those that are
/// only planned come after the index, and each new decision removes them.
/// </summary>
public sealed class RunnerList<T>() : List<T>(16) where T : class
{
    /// <summary>For states the index of the present one, for moves and motions that of the next one to begin.</summary>
    public int currIdx;

    public int LastIdx => Count - 1;
    public T? LastItem => Count > 0 ? this[^1] : null;
    public T? CurrentItem => currIdx < Count ? this[currIdx] : null;
    public T? PrevItem => currIdx > 0 && currIdx <= Count ? this[currIdx - 1] : null;
    /// <summary>Null while the first record is the present one.</summary>
    public T? NextItem => currIdx > 0 && currIdx + 1 < Count ? this[currIdx + 1] : null;

    /// <summary>Removes the records from an index on; with a negative index, those after the present record.</summary>
    public void RemoveReserveItem(int nextIdx)
    {
        if (nextIdx < 0) nextIdx = currIdx + 1;
        if (nextIdx < Count) RemoveRange(nextIdx, Count - nextIdx);
    }

    public void Reset()
    {
        currIdx = 0;
        Clear();
    }
}
