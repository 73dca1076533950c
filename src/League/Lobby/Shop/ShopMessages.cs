namespace Ballclub;

// What client and servers tell each other about the shop. Each record writes itself and reads what it wrote.

/// <summary>A product shall be bought for the money of the game.</summary>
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

/// <summary>A product was bought or won; places for items that it doesn't have are 0.</summary>
/// <param name="Bonus">Comes with the first one only.</param>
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

/// <summary>Goods that were paid for outside of the game have come: the product, or the number of coupons.</summary>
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

// --- What the account has of a page of the shop, behind the list of its products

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

/// <summary>The seconds that a membership lasts, and those to its next reward.</summary>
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
        // Nobody needs this one.
        to.Serialize(0);
    }
}

/// <summary>Asks for what a membership gives every day, or a VIP level every week.</summary>
/// <param name="Membership">For VIPs the points that the client knows of. The server has its own.</param>
public readonly record struct MemberClaim(byte Group, int Membership)
{
    public static MemberClaim Read(PacketRead body) => new(body.ReadByte(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Group);
        to.Serialize(Membership);
    }
}

/// <summary>What a membership gives every day, or a VIP level every week.</summary>
/// <param name="VipSeconds">To the next one of a VIP; -1 leaves them as they are.</param>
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
