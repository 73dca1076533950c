namespace Ballclub;

/// <summary>How many rating points one point of a stat is worth.</summary>
[Rows(20)]
public sealed class PlayerDefineRatingData : IRow
{
    [CountsUp(1)] public int tID;
    public int positionType;
    [NumberOf<PlayerDetailStat>, Unique, Valid("0..16 31 41 51", Each = true)] public int addStatType;
    [Valid("1..20")] public int rating;

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        positionType = cells.Int();
        addStatType = cells.Int();
        rating = cells.Int();
    }
}

/// <summary>The weights of the stats in a card's overall value at a position.</summary>
public sealed class PlayerDefineOverallValueData : IKeyedRow
{
    [NumberOf<PlayerPosition>, Unique, Valid("0..13", Each = true)] public int positionID;
    /// <summary>By PlayerStat for fielders; for pitchers control, power, movement, speed and stamina.</summary>
    public float[] statWeight = [];
    /// <summary>Unused: no column of the table has it.</summary>
    public float defenseValue;

    public int Key => positionID;

    public void Read(ref Cells cells)
    {
        positionID = cells.Int();
        statWeight = cells.Floats(5);
    }
}
