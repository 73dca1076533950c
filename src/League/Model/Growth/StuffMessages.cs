using Ballclub.Match;

namespace Ballclub.Stuff;

// What client and servers tell each other about equipment. Each record writes itself and reads what it wrote.

/// <summary>A piece that a card puts on or takes off: the request and its answer.</summary>
public readonly record struct PieceOfCard(int Card, int Piece)
{
    public static PieceOfCard Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Piece);
    }
}

/// <summary>A new piece with its bonuses, and what it was made of.</summary>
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

/// <summary>A piece is gone, and this is left of it.</summary>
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
