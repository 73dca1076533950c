namespace Ballclub.Combine;

// Messages between client and servers about combining. The Read and Write of each record must match.

/// <summary>Up to six cards to be combined. Empty places are 0 in the message.</summary>
public sealed record CombineCards(List<int> Cards)
{
    public static CombineCards Read(PacketRead body)
    {
        var cards = new List<int>(CombineRules.Places);
        for (int i = 0; i < CombineRules.Places; i++)
            if (body.ReadInt32() is > 0 and var card) cards.Add(card);
        return new(cards);
    }

    public void Write(BodyWriter to)
    {
        for (int i = 0; i < CombineRules.Places; i++) to.Serialize(i < Cards.Count ? Cards[i] : 0);
    }
}

/// <summary>Asks to combine cards into one.</summary>
/// <param name="Level">The combine level as the client knows it. The server ignores it.</param>
public sealed record CombineOrder(CombineCards Cards, int Level)
{
    public static CombineOrder Read(PacketRead body) => new(CombineCards.Read(body), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        Cards.Write(to);
        to.Serialize(Level);
    }
}

/// <summary>An account's progress in combining.</summary>
public sealed record CombineProgress(int Points, int Experience)
{
    public static CombineProgress Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Points);
        to.Serialize(Experience);
    }
}

/// <summary>
/// The result of combining cards: points towards the next reward, the remaining gold, the cards that were used up, and what the player got.
/// </summary>
public sealed record CombineOutcome(int Points, int Gold, CombineCards Used, int Card, int Copies, List<ItemUnit> Items)
{
    public static CombineOutcome Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), CombineCards.Read(body), body.ReadInt32(), body.ReadInt32(),
        body.ReadList(ItemUnit.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize(Points);
        to.Serialize(Gold);
        Used.Write(to);
        to.Serialize(Card);
        to.Serialize(Copies);
        to.SerializeList(Items, static (to, item) => item.Write(to));
    }
}

/// <summary>The reward of a combine level. Points were turned into experience for it.</summary>
public readonly record struct CombineReward(int Points, int Experience, int Item, int Count)
{
    public static CombineReward Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Points);
        to.Serialize(Experience);
        to.Serialize(Item);
        to.Serialize(Count);
    }
}

/// <summary>The equipment that was taken off a card, by the numbers of the pieces. Empty places are 0.</summary>
public sealed record TakenOff(int Card, List<int> Pieces)
{
    /// <summary>The most pieces that a card can wear.</summary>
    const int Most = 5;

    public static TakenOff Read(PacketRead body)
    {
        var off = new TakenOff(body.ReadInt32(), new(Most));
        for (int i = 0; i < Most; i++)
            if (body.ReadInt32() is > 0 and var piece) off.Pieces.Add(piece);
        return off;
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        for (int i = 0; i < Most; i++) to.Serialize(i < Pieces.Count ? Pieces[i] : 0);
    }
}
