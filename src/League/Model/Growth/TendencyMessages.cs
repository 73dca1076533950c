namespace Ballclub.PlayerTendency;

// Messages between client and servers about tendency trees. The Read and Write of each record must match.

/// <summary>Asks for a point in a node of a card, or for all points that are missing up to it.</summary>
public readonly record struct NodeOfCard(int Card, int Node)
{
    public static NodeOfCard Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Node);
    }
}

/// <summary>A node has got its first point. All nodes before it are complete.</summary>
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

/// <summary>A node has this many points now. All nodes before it are complete.</summary>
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

/// <summary>Asks to take all points out of a card's tree. This costs an item, or money if the item is 0.</summary>
public readonly record struct TreeReset(int Card, int Item)
{
    public static TreeReset Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Item);
    }
}

/// <summary>A tree has been emptied. The message has the remaining items and money.</summary>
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
