namespace Ballclub.Stuff;

/// <summary>All equipment that was taken off a card.</summary>
public sealed record AllTakenOff(int Card, List<int> Pieces)
{
    public static AllTakenOff Read(PacketRead body) => new(body.ReadInt32(), body.ReadList(static piece => piece.ReadInt32()));

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.SerializeList(Pieces, static (to, piece) => to.Serialize(piece));
    }
}
