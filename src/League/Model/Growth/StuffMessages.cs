using Ballclub.Match;

namespace Ballclub.Stuff;

// Messages between client and servers about equipment. The Read and Write of each record must match.

/// <summary>A piece that a card puts on or takes off. The request and its answer are the same.</summary>
public readonly record struct PieceOfCard(int Card, int Piece)
{
    public static PieceOfCard Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Piece);
    }
}

/// <summary>A new piece with its bonuses, and the items that were used up for it.</summary>
public sealed record PieceMade(int Piece, int Stuff, List<StatBonus> Bonuses, List<ItemUnit> Used, int Gold, int Cash)
{
    public static PieceMade Read(PacketRead body) =>
        new(body.ReadInt32(), body.ReadInt32(), body.ReadList(StatBonus.Read), body.ReadList(ItemUnit.Read), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Piece);
        to.Serialize(Stuff);
        to.SerializeList(Bonuses, static (to, bonus) => bonus.Write(to));
        to.SerializeList(Used, static (to, item) => item.Write(to));
        to.Serialize(Gold);
        to.Serialize(Cash);
    }
}

/// <summary>A piece that was taken apart, and what the player got for it.</summary>
public sealed record PieceReleased(int Piece, List<ItemUnit> Received, int Gold, int Cash)
{
    public static PieceReleased Read(PacketRead body) => new(body.ReadInt32(), body.ReadList(ItemUnit.Read), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Piece);
        to.SerializeList(Received, static (to, item) => item.Write(to));
        to.Serialize(Gold);
        to.Serialize(Cash);
    }
}
