/*
 * Finds a loaded bundle by its key, not an asset path.
 */
namespace Ballclub.AB;

public sealed partial class ABLoad
{
    public ABBundle? getBundle(string key) => loadBundles.GetValueOrDefault(key.ToLowerInvariant());
}
