namespace Ballclub.PlayerTendency;

// What client and servers tell each other about tendency trees. Each record writes itself and reads what it wrote.

/// <summary>A node that a card shall get points in, or with it all that are missing on the way.</summary>
public readonly record struct NodeOfCard(int Card, int Node)
{
    public static NodeOfCard Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Node);
    }
}

/// <summary>A node has its first point, and every one before it is complete.</summary>
public readonly record struct NodeBegun(int Card, int Node)
{
    public static NodeBegun Read(PacketRead body)
    {
        var begun = new NodeBegun(body.ReadInt32(), body.ReadInt32());
        body.ReadInt32();
        return begun;
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Node);
        to.Serialize(0);
    }
}

/// <summary>A node has so many points now, and every one before it is complete.</summary>
public readonly record struct NodeGrown(int Card, int Node, byte Points)
{
    public static NodeGrown Read(PacketRead body)
    {
        var grown = new NodeGrown(body.ReadInt32(), body.ReadInt32(), body.ReadByte());
        body.ReadInt32();
        return grown;
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Node);
        to.Serialize(Points);
        to.Serialize(0);
    }
}

/// <summary>Takes all points of a card out of its tree, for an item; without one for money.</summary>
public readonly record struct TreeReset(int Card, int Item)
{
    public static TreeReset Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Item);
    }
}

/// <summary>A tree is empty again, and what is left of its price.</summary>
public readonly record struct TreeCleared(int Card, int Item, int ItemsLeft, int Gold, int Cash)
{
    public static TreeCleared Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Item);
        to.Serialize(ItemsLeft);
        to.Serialize(Gold);
        to.Serialize(Cash);
    }
}
