namespace Ballclub.Joker;

/// <summary>Jokers have become copies of a card. One that is new knows the skill at this place.</summary>
public readonly record struct JokerUsed(int Item, int Count, int Card, int Copies, int Skill)
{
    public static JokerUsed Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Item);
        to.Serialize(Count);
        to.Serialize(Card);
        to.Serialize(Copies);
        to.Serialize(Skill);
    }
}
