namespace Ballclub;

/// <summary>The size of the batter's contact box for each value of the contact stat, in tenths of a millimetre.</summary>
[Rows(201)]
public sealed class BatterDefineContactSizeData : IKeyedRow
{
    [CountsUp(0)] public int number;
    [Valid("500..8000"), Rises(OrStays = true)] public float contactBoxHeight, contactBoxWidth;

    public int Key => number;

    public void Read(ref Cells cells)
    {
        number = cells.Int();
        contactBoxHeight = cells.Float();
        contactBoxWidth = cells.Float();
    }
}

/// <summary>The speed at which the contact box follows the ball, for each value of the bat-control stat.</summary>
[Rows(201)]
public sealed class BatterDefineContactSpeedData : IKeyedRow
{
    [CountsUp(0)] public int number;
    [Valid("1.."), Rises(OrStays = true)] public float contactBoxMoveSpeed;

    public int Key => number;

    public void Read(ref Cells cells)
    {
        number = cells.Int();
        contactBoxMoveSpeed = cells.Float();
    }
}

/// <summary>The result of a fixed hit pattern.</summary>
public enum ForcedType { Hit, Out }

/// <summary>A batted ball whose result is known in advance: a hit or an out.</summary>
public sealed class PatternHitData : IRow
{
    /// <summary>A <see cref="ForcedType"/>; rows of other kinds are dropped.</summary>
    [Valid("0 1")] public int kind;
    [Valid("-90..90")] public float degreeY, degreeX;
    [Valid("100..600")] public float hitForce;

    public void Read(ref Cells cells)
    {
        kind = cells.Int();
        degreeY = cells.Float();
        degreeX = cells.Float();
        hitForce = cells.Float();
    }
}
