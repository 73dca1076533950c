/*
 * Answers whether a key or a value is cached by asking the underlying table.
 */
namespace Ballclub.Vell.Model;

public static partial class Resource
{
    public sealed partial class CacheTable
    {
        public bool ContainsKey(object key) => table.ContainsKey(key);
        public bool ContainsValue(object value) => table.ContainsValue(value);
    }
}
