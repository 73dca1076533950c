using Ballclub.Development;

namespace Ballclub;

// What client and servers tell each other about a club as a whole. Each record writes itself and reads what it wrote.

/// <summary>The club has another name, and this money left.</summary>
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

/// <summary>What a level of the account gives.</summary>
public sealed record LevelReward(byte Level, List<ItemUnit> Items)
{
    public static LevelReward Read(PacketRead body) => new(body.ReadByte(), body.ReadList(ItemUnit.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize(Level);
        to.SerializeList(Items, static (to, item) => item.Write(to));
    }
}

/// <summary>A uniform was bought, for so many seconds or for good.</summary>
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

/// <summary>A uniform shall be bought, for so many days; -1 for good.</summary>
public readonly record struct UniformOrder(int Uniform, int Days)
{
    public static UniformOrder Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Uniform);
        to.Serialize(Days);
    }
}

/// <summary>A roster changes its clothes; 0 in a request stands for the club's own.</summary>
public readonly record struct UniformWorn(int Uniform, byte Roster)
{
    public static UniformWorn Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Uniform);
        to.Serialize(Roster);
    }
}
