namespace Ballclub;

public static class PlayerFactory
{
    /// <summary>A new card by the tables; none for a number without a row.</summary>
    public static PlayerBase? BuildNewCard(int cardTID) => PlayerTBL.GetData(cardTID) is { } data ? new PlayerBase(data) : null;

    public static PlayerBase? BuildNewCard(int uniqueID, int cardTID) => BuildNewCard(cardTID);

    /// <summary>A card in its place of a lineup.</summary>
    public static PlayerBase? BuildNewCard(int cardTID, int slot, PlayerPosition position)
    {
        if (BuildNewCard(cardTID) is not { } card) return null;
        card.SetLineupIndex(slot);
        card.SetLineupPosition(position);
        return card;
    }
}
