namespace Ballclub;

public static partial class PlayerFactory
{
    /// <summary>Creates a new card from the tables. Returns null if there is no row with this number.</summary>
    public static PlayerBase? BuildNewCard(int cardTID) => PlayerTBL.GetData(cardTID) is { } data ? new PlayerBase(data) : null;

    public static PlayerBase? BuildNewCard(int uniqueID, int cardTID) => BuildNewCard(cardTID);
}
