namespace Ballclub;

/// <summary>A product that is offered to single players: when, and for how long. Only the servers know it.</summary>
public sealed class OfferData : IRow
{
    [Unique, RefersTo<ShopProductData>] public int product;
    [NumberOf<ShopProductData.CRMType>, Valid("1..7")] public int reason;
    /// <summary>The team level, the chapter, the season's level or the number of days that he has come.</summary>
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

/// <summary>An offer as the player's client hears of it.</summary>
public readonly record struct OfferState(ShopProductData.CRMType Reason, int Value, int Product, int Bought, int SecondsLeft)
{
    public static OfferState Read(PacketRead body) =>
        new((ShopProductData.CRMType)body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[(int)Reason, Value, Product, Bought, SecondsLeft]) to.Serialize(value);
    }
}
