/*
 * Gives two rule tables a type of their own on top of ConstTable; private constructors keep other
 * classes from creating instances.
 */
namespace Ballclub;

public sealed class BallPhysicsConstantsTBL : ConstTable<BallPhysicsConstantsTBL, BallPhysicsConstantsType>
{
    BallPhysicsConstantsTBL() { }
    public override string ToString() => $"BallPhysicsConstants ({Size})";
}

public sealed class SliceBattedBallTBL : ConstTable<SliceBattedBallTBL, SliceBattedBallData>
{
    SliceBattedBallTBL() { }
    protected override int? CellsBefore => null;
}
