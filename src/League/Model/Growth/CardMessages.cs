namespace Ballclub;

// What client and servers tell each other about a card that grows or goes. Each record writes itself and reads what it wrote.

/// <summary>Items shall become experience of a card, or jokers copies of it.</summary>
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

/// <summary>Items have become experience of a card, whose total this is.</summary>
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

/// <summary>Jokers have become copies of a card: so many jokers are left, and so many copies there are now.</summary>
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

/// <summary>A card was given up for so many jokers.</summary>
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

/// <summary>Copies of a card have raised it to its next step, and the skill in one of its places to a level.</summary>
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
