/*
 * Holds a ranking point total that callers can read and set.
 */
namespace Ballclub;

public sealed partial class RecordManager
{
    public int rankingPoint { get; set; }
}
