namespace Ballclub.Combine;

// What client and servers tell each other about combining. Each record writes itself and reads what it wrote.

/// <summary>Up to six cards that something shall happen to; free places are 0 in the message.</summary>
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

/// <summary>Cards shall become one.</summary>
/// <param name="Level">The combine level as the client knows it; nothing depends on it.</param>
public sealed record CombineOrder(CombineCards Cards, int Level)
{
    public static CombineOrder Read(PacketRead body) => new(CombineCards.Read(body), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        Cards.Write(to);
        to.Serialize(Level);
    }
}

/// <summary>How far an account has come in combining.</summary>
public sealed record CombineProgress(int Points, int Experience)
{
    public static CombineProgress Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Points);
        to.Serialize(Experience);
    }
}

/// <summary>What came of a combination: points towards the next reward, gold that is left, what was used up and what it became.</summary>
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

/// <summary>The reward of a combine level: what its points have become.</summary>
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

/// <summary>The equipment that came off a card, by its own numbers; free places are 0.</summary>
public sealed record TakenOff(int Card, List<int> Pieces)
{
    /// <summary>Pieces that a card can wear.</summary>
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
