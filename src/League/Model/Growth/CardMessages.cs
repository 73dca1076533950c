namespace Ballclub;

// Messages between client and servers about cards that are improved or given up. The Read and Write of each record must match.

/// <summary>Asks to turn items into experience of a card, or jokers into copies of it.</summary>
public readonly record struct ItemsForCard(int Card, int Item, int Count)
{
    public static ItemsForCard Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Item);
        to.Serialize(Count);
    }
}

/// <summary>Items have been turned into experience. Experience is the card's new total.</summary>
public readonly record struct ExperienceFed(int Card, int Experience, int Item, int Count)
{
    public static ExperienceFed Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Experience);
        to.Serialize(Item);
        to.Serialize(Count);
    }
}

/// <summary>
/// Jokers have been turned into copies of a card. The message has the number of jokers left, and the new number of copies.
/// </summary>
public readonly record struct CopiesFromJokers(int Card, int Joker, int Left, int Copies)
{
    public static CopiesFromJokers Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Joker);
        to.Serialize(Left);
        to.Serialize(Copies);
    }
}

/// <summary>A card was exchanged for jokers.</summary>
public readonly record struct CardGivenUp(int Card, int Joker, int Count)
{
    public static CardGivenUp Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Joker);
        to.Serialize(Count);
    }
}

/// <summary>Copies of a card have raised it by an enchant step. The skill in one of its places has got a new level.</summary>
public readonly record struct StepRaised(int Card, int Copies, int Step, byte Place, byte Level)
{
    public static StepRaised Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadByte(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Copies);
        to.Serialize(Step);
        to.Serialize(Place);
        to.Serialize(Level);
    }
}
