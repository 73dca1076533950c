/*
 * Declares a keyed cache that is made with a capacity; its values and Count can be read from
 * outside but set only within the class.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell;

public sealed partial class Cache<TKey, TValue> where TKey : notnull
{
    public Cache(int capacity) { }
    public Dictionary<TKey, TValue> values { get; private set; } = [];
    public int Count { get; private set; }
    public void Add(TKey key, TValue value) { }
    public TValue? Find(TKey key) => default!;
    public bool Remove(TKey key) => default!;
    public void Clear() { }
}
