namespace Ballclub.Development;

// Messages between client and servers about developments, which take time. Team buffs and upgrades use the same ones. The Read
// and Write of each record must match.

/// <summary>One kind of money with its new total.</summary>
public readonly record struct MoneyNow(MoneyType Kind, int Total)
{
    public static MoneyNow Read(PacketRead body) => new((MoneyType)body.ReadByte(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize((byte)Kind);
        to.Serialize(Total);
    }
}

/// <summary>Begins a development. The kind of money decides whether it takes its time or is finished at once.</summary>
public readonly record struct Begin(int Id, MoneyType Money)
{
    public static Begin Read(PacketRead body) => new(body.ReadInt32(), (MoneyType)body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Id);
        to.Serialize((byte)Money);
    }
}

public readonly record struct Begun(int Id, MoneyNow Money, int Seconds)
{
    public static Begun Read(PacketRead body) => new(body.ReadInt32(), MoneyNow.Read(body), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Id);
        Money.Write(to);
        to.Serialize(Seconds);
    }
}

/// <summary>
/// Shortens a development with items. If the player has too few, money pays for the rest. With item 0, money
/// pays for all the remaining time.
/// </summary>
public readonly record struct Hurry(int Id, int Item, int Count)
{
    public static Hurry Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Id);
        to.Serialize(Item);
        to.Serialize(Count);
    }
}

/// <param name="Count">How many of the items were used up.</param>
public readonly record struct Hurried(int Id, int Item, int Count, MoneyNow Money, int Seconds)
{
    public static Hurried Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), MoneyNow.Read(body), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Id);
        to.Serialize(Item);
        to.Serialize(Count);
        Money.Write(to);
        to.Serialize(Seconds);
    }
}

/// <summary>The state of a development. The same record is sent when the player signs in.</summary>
public readonly record struct Standing(int Id, byte State, int Seconds)
{
    public const byte Developing = 0, Complete = 1;

    public static Standing Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Id);
        to.Serialize(State);
        to.Serialize(Seconds);
    }
}

/// <summary>The buffs of a club can be developed from now on.</summary>
public readonly record struct DeckOpened(int Club, MoneyNow Money)
{
    public static DeckOpened Read(PacketRead body) => new(body.ReadInt32(), MoneyNow.Read(body));

    public void Write(BodyWriter to)
    {
        to.Serialize(Club);
        Money.Write(to);
    }
}

/// <summary>A roster's place for a buff.</summary>
public readonly record struct BuffPlace(byte Roster, byte Slot)
{
    public static BuffPlace Read(PacketRead body) => new(body.ReadByte(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Roster);
        to.Serialize(Slot);
    }
}

/// <summary>A buff in its place: the request and its answer.</summary>
public readonly record struct PlacedBuff(int Buff, BuffPlace Place)
{
    public static PlacedBuff Read(PacketRead body) => new(body.ReadInt32(), BuffPlace.Read(body));

    public void Write(BodyWriter to)
    {
        to.Serialize(Buff);
        Place.Write(to);
    }
}
