namespace Ballclub;

public static partial class PlayerFactory
{
    /// <summary>A new card by the tables; none for a number without a row.</summary>
    public static PlayerBase? BuildNewCard(int cardTID) => PlayerTBL.GetData(cardTID) is { } data ? new PlayerBase(data) : null;

    public static PlayerBase? BuildNewCard(int uniqueID, int cardTID) => BuildNewCard(cardTID);
}
