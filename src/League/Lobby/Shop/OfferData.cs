namespace Ballclub;

/// <summary>A product that is offered to single players, with the reason and the duration. Only the servers have this table.</summary>
public sealed class OfferData : IRow
{
    [Unique, RefersTo<ShopProductData>] public int product;
    [NumberOf<ShopProductData.CRMType>, Valid("1..7")] public int reason;
    /// <summary>
    /// What the player must reach: a team level, a chapter, a level of the season, or a number of days on which he has signed in.
    /// </summary>
    [Valid("0..")] public int value;
    [Valid("1..168")] public int hours;

    public void Read(ref Cells cells)
    {
        product = cells.Int();
        reason = cells.Int();
        value = cells.Int();
        hours = cells.Int();
    }
}

/// <summary>An offer, as the servers send it to the player's client.</summary>
public readonly record struct OfferState(ShopProductData.CRMType Reason, int Value, int Product, int Bought, int SecondsLeft)
{
    public static OfferState Read(PacketRead body) =>
        new((ShopProductData.CRMType)body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[(int)Reason, Value, Product, Bought, SecondsLeft]) to.Serialize(value);
    }
}
