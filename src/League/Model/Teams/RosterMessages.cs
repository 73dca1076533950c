namespace Ballclub;

// What client and servers tell each other about rosters and their cards. Each record writes itself and reads what it wrote.
// Positions are the numbers of PlayerPosition in a byte, so None is 255.

/// <summary>One roster becomes like another.</summary>
public readonly record struct RosterCopied(byte Source, byte Target)
{
    public static RosterCopied Read(PacketRead body) => new(body.ReadByte(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Source);
        to.Serialize(Target);
    }
}

/// <summary>A card takes a place in a roster. The position is that of the place, whatever a request says.</summary>
public readonly record struct PlacedCard(int Card, byte Roster, byte Slot, byte Position)
{
    public static PlacedCard Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte(), body.ReadByte(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Roster);
        to.Serialize(Slot);
        to.Serialize(Position);
    }
}

/// <summary>Two starters shall change their turns at bat.</summary>
public readonly record struct SwappedSlots(byte Roster, byte One, byte Other)
{
    public static SwappedSlots Read(PacketRead body) => new(body.ReadByte(), body.ReadByte(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Roster);
        to.Serialize(One);
        to.Serialize(Other);
    }
}

/// <summary>Two cards of a roster shall change something else.</summary>
public readonly record struct SwappedCards(byte Roster, int One, int Other)
{
    public static SwappedCards Read(PacketRead body) => new(body.ReadByte(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Roster);
        to.Serialize(One);
        to.Serialize(Other);
    }
}

public readonly record struct FilledPlace(byte Slot, int Card, byte Position)
{
    public static FilledPlace Read(PacketRead body) => new(body.ReadByte(), body.ReadInt32(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Slot);
        to.Serialize(Card);
        to.Serialize(Position);
    }
}

/// <summary>Many places of a roster at once.</summary>
public sealed record WholeLineup(byte Roster, List<FilledPlace> Places)
{
    public static WholeLineup Read(PacketRead body) => new(body.ReadByte(), body.ReadList(FilledPlace.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize(Roster);
        to.SerializeList(Places, static (to, place) => place.Write(to));
    }
}

/// <summary>Cards that can't be used up from now on, or can again.</summary>
public sealed record CardLocks(bool IsLocked, List<int> Cards)
{
    public static CardLocks Read(PacketRead body) => new(body.ReadBoolean(), body.ReadList(static card => card.ReadInt32()));

    public void Write(BodyWriter to)
    {
        to.Serialize(IsLocked);
        to.SerializeList(Cards, static (to, card) => to.Serialize(card));
    }
}
