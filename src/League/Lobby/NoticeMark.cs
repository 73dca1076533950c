namespace Ballclub;

/// <summary>Something new that the player hasn't seen yet. Client and servers send it in the same form.</summary>
/// <param name="Key">The number of what is new, or a count.</param>
/// <param name="Seconds">How long the notice lasts; 0 if it doesn't expire.</param>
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
