namespace Ballclub;

/// <summary>The rewards of a step of the level pass that a player has received. The two free ones are always received together.</summary>
public readonly record struct PassStep(int Pass, byte Step, bool IsFree, bool IsPremium)
{
    public static PassStep Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte(), body.ReadByte() == 1, body.ReadByte() == 1);

    public void Write(BodyWriter to)
    {
        to.Serialize(Pass);
        to.Serialize(Step);
        to.Serialize(IsFree);
        to.Serialize(IsPremium);
    }
}

public readonly record struct PassState(int Pass, bool IsBought)
{
    public static PassState Read(PacketRead body) => new(body.ReadInt32(), body.ReadBoolean());

    public void Write(BodyWriter to)
    {
        to.Serialize(Pass);
        to.Serialize(IsBought);
    }
}

/// <summary>Asks for the free rewards of a step, or for the one that only buyers of the pass get.</summary>
public readonly record struct PassClaim(int Product, byte Step, bool IsFree, bool IsPremium)
{
    public static PassClaim Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte(), body.ReadBoolean(), body.ReadBoolean());

    public void Write(BodyWriter to)
    {
        to.Serialize(Product);
        to.Serialize(Step);
        to.Serialize(IsFree);
        to.Serialize(IsPremium);
    }
}

/// <summary>The rewards from a step of the pass: either the two free items, or the one for buyers. The others are 0.</summary>
public sealed record PassReward(int Product, byte Step, ItemUnit Free, ItemUnit SecondFree, ItemUnit Premium)
{
    public static PassReward Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte(), ItemUnit.Read(body), ItemUnit.Read(body), ItemUnit.Read(body));

    public void Write(BodyWriter to)
    {
        to.Serialize(Product);
        to.Serialize(Step);
        Free.Write(to);
        SecondFree.Write(to);
        Premium.Write(to);
    }
}
