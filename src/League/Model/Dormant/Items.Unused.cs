/*
 * Compares and changes item amounts; two units are equal only if both item and count match, and
 * the unit passed to IsEquals mustn't be null.
 */
namespace Ballclub;

public partial class ItemUnit
{
    public bool IsEquals(ItemUnit unit) => unit.itemTID == itemTID && unit.itemCount == itemCount;
    public void SetCount(int count) => itemCount = count;
}

public sealed partial class ItemUnitCalc
{
    public int remainCount => itemCount - useCount;
}

public sealed partial class ItemUnits
{
    public bool isValid => count > 0;
}
