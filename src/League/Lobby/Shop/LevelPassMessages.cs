namespace Ballclub;

/// <summary>The rewards of a step of the level pass that a player has received. Both free ones come together.</summary>
public readonly record struct PassStep(int Pass, byte Step, bool IsFree, bool IsPremium)
{
    public static PassStep Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte(), body.ReadByte() == 1, body.ReadByte() == 1);

    public void Write(BodyWriter to)
    {
        to.Serialize(Pass);
        to.Serialize(Step);
        to.Serialize(IsFree);
        to.Serialize(IsPremium);
    }
}
