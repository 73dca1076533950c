namespace Ballclub;

// Messages between client and servers about rosters and their cards. The Read and Write of each record must match. Positions are
// values of PlayerPosition in one byte, so None is 255.

/// <summary>Copies one roster to another.</summary>
public readonly record struct RosterCopied(byte Source, byte Target)
{
    public static RosterCopied Read(PacketRead body) => new(body.ReadByte(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Source);
        to.Serialize(Target);
    }
}

/// <summary>Puts a card into a place of a roster. The position is that of the place; the one in a request is ignored.</summary>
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

/// <summary>Asks to swap two starters in the batting order.</summary>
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

/// <summary>Asks to swap two cards of a roster. The message decides whether they swap places or only positions.</summary>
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

/// <summary>Cards that are now locked, so that they can't be used up, or unlocked.</summary>
public sealed record CardLocks(bool IsLocked, List<int> Cards)
{
    public static CardLocks Read(PacketRead body) => new(body.ReadBoolean(), body.ReadList(static card => card.ReadInt32()));

    public void Write(BodyWriter to)
    {
        to.Serialize(IsLocked);
        to.SerializeList(Cards, static (to, card) => to.Serialize(card));
    }
}
