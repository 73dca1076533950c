/*
 * A component that implements ILate with a Late that does nothing.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class InGameBillboardUtil : Component, ILate
{
    public void Late() { }
}
