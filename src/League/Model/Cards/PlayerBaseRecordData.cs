namespace Ballclub;

/// <summary>The statistics of a season: first those of a batter, then those of a pitcher.</summary>
public enum PlayerBaseRecord
{
    B_GAME, B_AB, B_AVG, B_HIT, B_HOMERUN, B_RBI, B_Runs, B_Balls, B_SB, B_SO, B_OBP, B_SLG, B_OPS,
    P_GAME, P_INNING, P_ERA, P_WIN, P_LOSE, P_HOLD, P_SAVE, P_HOMERUN, P_Runs, P_SO, P_BSD, P_OBA, P_WHIP,
    Max,
}

/// <summary>The season on which a card is based. The back of the card shows its statistics.</summary>
public sealed class PlayerBaseRecordData : IKeyedRow
{
    [Unique, RefersTo<PlayerData>, EachOf<PlayerData>] public int cardTID;
    /// <summary>By PlayerBaseRecord.</summary>
    public float[] baseRecord = [];

    public int Key => cardTID;

    public void Read(ref Cells cells)
    {
        cardTID = cells.Int();
        baseRecord = cells.Floats(26);
    }
}
