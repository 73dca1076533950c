namespace Ballclub.Platform.World;

/// <summary>
/// The components of one pass, sorted by their serial number. A component that is removed isn't called any more, even in the
/// middle of a pass. One that is added waits for the next pass.
/// </summary>
sealed class RunList<T> where T : class
{
    T?[] items = new T?[64];
    int[] serials = new int[64];
    int count, holes;
    readonly List<(T Item, int Serial)> joined = [];

    public void Add(T item, int serial) => joined.Add((item, serial));

    public void Remove(T item, int serial)
    {
        int i = Array.BinarySearch(serials, 0, count, serial);
        if (i >= 0 && ReferenceEquals(items[i], item))
        {
            items[i] = null;
            holes++;
            return;
        }
        for (int k = 0; k < joined.Count; k++)
            if (ReferenceEquals(joined[k].Item, item))
            {
                joined.RemoveAt(k);
                return;
            }
    }

    /// <summary>The components to call in this pass. Costs nothing if none was added or removed.</summary>
    public ReadOnlySpan<T?> Settle()
    {
        if (joined.Count > 0 || holes > 0) Merge();
        return new ReadOnlySpan<T?>(items, 0, count);
    }

    void Merge()
    {
        if (holes > 0)
        {
            int write = 0;
            for (int read = 0; read < count; read++)
                if (items[read] != null)
                {
                    items[write] = items[read];
                    serials[write++] = serials[read];
                }
            Array.Clear(items, write, count - write);
            count = write;
            holes = 0;
        }
        if (joined.Count == 0) return;
        joined.Sort(static (x, y) => x.Serial.CompareTo(y.Serial));
        int total = count + joined.Count;
        if (total > items.Length)
        {
            Array.Resize(ref items, total * 2);
            Array.Resize(ref serials, total * 2);
        }
        // From the back, so that nothing is overwritten before it is moved.
        for (int write = total - 1, old = count - 1, fresh = joined.Count - 1; fresh >= 0; write--)
            if (old >= 0 && serials[old] > joined[fresh].Serial)
            {
                items[write] = items[old];
                serials[write] = serials[old--];
            }
            else
            {
                items[write] = joined[fresh].Item;
                serials[write] = joined[fresh--].Serial;
            }
        joined.Clear();
        count = total;
    }
}
