namespace Ballclub;

/// <summary>How well a card plays each position, from 0 (not at all) to 100.</summary>
public sealed class PlayerPositionData : IKeyedRow
{
    [Unique, RefersTo<PlayerData>, EachOf<PlayerData>] public int TID;
    /// <summary>By PlayerPosition. There are no values for DH and P.</summary>
    [Valid("0..100")] public readonly int[] position = new int[(int)PlayerPosition.BENCH];

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        for (int i = (int)PlayerPosition.C; i <= (int)PlayerPosition.CP; i++) position[i] = cells.Int();
    }
}
