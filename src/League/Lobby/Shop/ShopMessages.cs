namespace Ballclub;

// Messages between client and servers about the shop. The Read and Write of each record must match.

/// <summary>Asks to buy a product with the game's own money.</summary>
public readonly record struct ProductOrder(byte Group, int Product, int Count)
{
    public static ProductOrder Read(PacketRead body) => new(body.ReadByte(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Group);
        to.Serialize(Product);
        to.Serialize(Count);
    }
}

/// <summary>A product that was bought or won. Items that it doesn't have are 0.</summary>
/// <param name="Bonus">Only comes with the first purchase.</param>
public sealed record ProductDelivered(byte Group, int Product, int Count, ItemUnit Item, ItemUnit Extra, ItemUnit Bonus, int Gold, int Cash)
{
    public static ProductDelivered Read(PacketRead body) =>
        new(body.ReadByte(), body.ReadInt32(), body.ReadInt32(), ItemUnit.Read(body), ItemUnit.Read(body), ItemUnit.Read(body), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Group);
        to.Serialize(Product);
        to.Serialize(Count);
        Item.Write(to);
        Extra.Write(to);
        Bonus.Write(to);
        to.Serialize(Gold);
        to.Serialize(Cash);
    }
}

/// <summary>
/// Goods that were paid for outside the game have been delivered. The number is that of the product, or the number of coupons.
/// </summary>
public readonly record struct GoodsFetched(byte Kind, int Number)
{
    public const byte Bought = 1, Won = 2;

    public static GoodsFetched Read(PacketRead body) => new(body.ReadByte(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Kind);
        to.Serialize(Number);
    }
}

// --- The player's state on a page of the shop, which follows the list of its products

/// <summary>How often a product was bought, in the period that its limit counts.</summary>
public readonly record struct ProductBought(int Product, int Count)
{
    public static ProductBought Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Product);
        to.Serialize(Count);
    }
}

/// <summary>How many seconds a membership still lasts, and how many are left until its next reward.</summary>
public readonly record struct MembershipState(int Membership, int SecondsLeft, int SecondsToReward)
{
    public static MembershipState Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Membership);
        to.Serialize(SecondsLeft);
        to.Serialize(SecondsToReward);
    }
}

/// <summary>The last step of a package line that was bought.</summary>
public readonly record struct PackageState(int Line, int Step)
{
    public static PackageState Read(PacketRead body)
    {
        var read = new PackageState(body.ReadInt32(), body.ReadInt32());
        body.ReadInt32();
        return read;
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Line);
        to.Serialize(Step);
        // An unused field.
        to.Serialize(0);
    }
}

/// <summary>Asks for the daily reward of a membership, or for the weekly one of a VIP level.</summary>
/// <param name="Membership">For a VIP level, the points that the client knows of. The server ignores them and uses its own.</param>
public readonly record struct MemberClaim(byte Group, int Membership)
{
    public static MemberClaim Read(PacketRead body) => new(body.ReadByte(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Group);
        to.Serialize(Membership);
    }
}

/// <summary>The daily reward of a membership, or the weekly one of a VIP level.</summary>
/// <param name="VipSeconds">Seconds until the next reward of a VIP level; -1 if they don't change.</param>
public sealed record MemberReward(byte Group, int Membership, int VipSeconds, ItemUnit Item)
{
    public static MemberReward Read(PacketRead body) => new(body.ReadByte(), body.ReadInt32(), body.ReadInt32(), ItemUnit.Read(body));

    public void Write(BodyWriter to)
    {
        to.Serialize(Group);
        to.Serialize(Membership);
        to.Serialize(VipSeconds);
        Item.Write(to);
    }
}
