namespace Ballclub.Items;

/// <summary>Something that the player got from an item or a mail.</summary>
public readonly record struct ItemGain(UseItemResult.Type Kind, int Id, int Count)
{
    public static ItemGain Read(PacketRead body) => new((UseItemResult.Type)body.ReadByte(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize((byte)Kind);
        to.Serialize(Id);
        to.Serialize(Count);
    }
}

/// <summary>Asks to use a number of items.</summary>
public readonly record struct ItemOrder(int Item, int Count)
{
    public static ItemOrder Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Item);
        to.Serialize(Count);
    }
}

/// <summary>Asks to add an emblem to the collection.</summary>
/// <param name="IsKnown">
/// True if the client thinks that the player already has the emblem. The server ignores it and looks at the account.
/// </param>
public readonly record struct EmblemOrder(int Item, int Count, bool IsKnown)
{
    public static EmblemOrder Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadBoolean());

    public void Write(BodyWriter to)
    {
        to.Serialize(Item);
        to.Serialize(Count);
        to.Serialize(IsKnown);
    }
}

/// <summary>Items were used. The message has what the player got, and the account's new experience and money.</summary>
public sealed record ItemUsed(int Item, int Count, List<ItemGain> Gains, int Experience, int Gold, int Cash)
{
    public static ItemUsed Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadList(ItemGain.Read), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Item);
        to.Serialize(Count);
        to.SerializeList(Gains, static (to, gain) => gain.Write(to));
        to.Serialize(Experience);
        to.Serialize(Gold);
        to.Serialize(Cash);
    }
}
