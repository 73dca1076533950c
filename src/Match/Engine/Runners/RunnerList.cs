namespace Ballclub;

/// <summary>
/// A runner's records in the order of time. What has begun stays in it, so that a play can be wound back; what is only
/// planned lies behind the index and is cut off by each new decision.
/// </summary>
public sealed class RunnerList<T>() : List<T>(16) where T : class
{
    /// <summary>Of states the present one; of moves and motions the next to begin.</summary>
    public int currIdx;

    public int LastIdx => Count - 1;
    public T? LastItem => Count > 0 ? this[^1] : null;
    public T? CurrentItem => currIdx < Count ? this[currIdx] : null;
    public T? PrevItem => currIdx > 0 && currIdx <= Count ? this[currIdx - 1] : null;
    /// <summary>None while the first record is the present one.</summary>
    public T? NextItem => currIdx > 0 && currIdx + 1 < Count ? this[currIdx + 1] : null;

    /// <summary>Keeps the records before that place; a negative one means all but those after the present one.</summary>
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
