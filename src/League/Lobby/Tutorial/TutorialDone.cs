namespace Ballclub;

/// <summary>The rewards of a finished step of the tutorial, and the next step.</summary>
/// <param name="Kind">What kind of thing <paramref name="Id"/> is: a card or an item; 0 for neither.</param>
public sealed record TutorialDone(int Next, UseItemResult.Type Kind, int Id, int Count, int Experience, int Gold, int Cash)
{
    public static TutorialDone Read(PacketRead body) => new(body.ReadInt32(), (UseItemResult.Type)body.ReadInt32(), body.ReadInt32(), body.ReadInt32(),
        body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[Next, (int)Kind, Id, Count, Experience, Gold, Cash]) to.Serialize(value);
    }
}
