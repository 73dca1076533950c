namespace Ballclub;

/// <summary>The stats of a new card.</summary>
public sealed class PlayerStatData : IKeyedRow
{
    [Unique, RefersTo<PlayerData>, EachOf<PlayerData>] public int cardTID;
    [Valid("1..9999")] public int rating;
    /// <summary>The rating that a card of the current season gets in addition.</summary>
    [Valid("0..500")] public int ratingGap;
    /// <summary>By PlayerDetailStat.</summary>
    [Valid("0..100")] public int[] detailStats = [];

    public int Key => cardTID;

    public void Read(ref Cells cells)
    {
        cardTID = cells.Int();
        rating = cells.Int();
        ratingGap = cells.Int();
        detailStats = cells.Ints(18);
    }
}
