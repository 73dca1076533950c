using Ballclub.Development;

namespace Ballclub;

// Messages between client and servers about a club. The Read and Write of each record must match.

/// <summary>The club's new name, and the remaining money.</summary>
public sealed record Renamed(string Name, int Cash, int Gold, int Changes)
{
    public static Renamed Read(PacketRead body) => new(body.ReadString(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Name);
        to.Serialize(Cash);
        to.Serialize(Gold);
        to.Serialize(Changes);
    }
}

/// <summary>The reward for a level of the account.</summary>
public sealed record LevelReward(byte Level, List<ItemUnit> Items)
{
    public static LevelReward Read(PacketRead body) => new(body.ReadByte(), body.ReadList(ItemUnit.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize(Level);
        to.SerializeList(Items, static (to, item) => item.Write(to));
    }
}

/// <summary>A uniform was bought, for some time or for good.</summary>
public readonly record struct UniformBought(int Uniform, byte Term, MoneyNow Money, int SecondsLeft)
{
    public const byte ForAWhile = 1, ForGood = 2;

    public static UniformBought Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte(), MoneyNow.Read(body), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Uniform);
        to.Serialize(Term);
        Money.Write(to);
        to.Serialize(SecondsLeft);
    }
}

/// <summary>Asks to buy a uniform for a number of days; -1 for good.</summary>
public readonly record struct UniformOrder(int Uniform, int Days)
{
    public static UniformOrder Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Uniform);
        to.Serialize(Days);
    }
}

/// <summary>A roster puts on another uniform. In a request, 0 means the club's own.</summary>
public readonly record struct UniformWorn(int Uniform, byte Roster)
{
    public static UniformWorn Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Uniform);
        to.Serialize(Roster);
    }
}
