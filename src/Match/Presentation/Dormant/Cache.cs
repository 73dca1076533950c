namespace Ballclub.Vell;

/// <summary>Values by key. A new value replaces the old one.</summary>
public sealed class Cache<TKey, TValue>(int capacity) where TKey : notnull
{
    public Dictionary<TKey, TValue> values { get; } = new(capacity);
    public int Count => values.Count;

    public void Add(TKey key, TValue value) => values[key] = value;
    public TValue? Find(TKey key) => values.GetValueOrDefault(key);
    public bool Remove(TKey key) => values.Remove(key);
    public void Clear() => values.Clear();
}
