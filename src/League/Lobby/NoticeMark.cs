namespace Ballclub;

/// <summary>Something new that the player hasn't seen, as every message about it has it, in both directions.</summary>
/// <param name="Key">The number of what is new, or how much there is of it.</param>
/// <param name="Seconds">How long it waits; 0 for good.</param>
public readonly record struct NoticeMark(NType Type, int Key, int Seconds = 0)
{
    public static NoticeMark Read(PacketRead body) => new((NType)body.ReadByte(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize((byte)Type);
        to.Serialize(Key);
        to.Serialize(Seconds);
    }
}
