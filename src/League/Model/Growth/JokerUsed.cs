namespace Ballclub.Joker;

/// <summary>Jokers have been turned into copies of a card. A new card starts with the skill in this place.</summary>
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
