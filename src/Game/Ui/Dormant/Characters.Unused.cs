/*
 * Emblem3DUnit passes Adjust on to its item, where it has no effect.
 */
namespace Ballclub;

public sealed partial class Emblem3DUnitItem
{
    public void Adjust() { }
}

public sealed partial class Emblem3DUnit
{
    public void Adjust() => emblemItem?.Adjust();
}
