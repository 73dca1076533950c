/*
 * Gives a stuff's uID, or 0 without one, and a slot's kind through Place.
 */
namespace Ballclub;

public sealed partial class StuffItemUI
{
    public int uniqueID => stuffBase?.uID ?? 0;
}

public sealed partial class StuffSlotItemUI
{
    public StuffKind GetSlotKind(bool isPitcher) => Place(slot, isPitcher).Kind;
}
