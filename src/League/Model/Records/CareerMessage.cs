namespace Ballclub;

/// <summary>
/// The modes in which a card's career statistics are counted. Players' files contain these numbers, so they must not change.
/// </summary>
public enum CareerMode { Season = 0, Ranked = 1 }

/// <summary>
/// A card's career: the current season, all seasons, then the same for ranked matches. Each line has the values of
/// the card's <see cref="IRecord"/>.
/// </summary>
public sealed record CardCareer(int Card, int[][] Lines)
{
    public const int Count = 4;

    /// <param name="isKnown">Returns false for a card that isn't in the tables. Such a card has no lines in the message.</param>
    public static CardCareer Read(PacketRead body, Predicate<int> isKnown)
    {
        int card = body.ReadInt32();
        if (!isKnown(card)) return new(card, []);
        var lines = new int[Count][];
        for (int i = 0; i < Count; i++)
        {
            lines[i] = new int[RecordCount.Max];
            for (int j = 0; j < RecordCount.Max; j++) lines[i][j] = body.ReadInt32();
        }
        return new(card, lines);
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        foreach (int[] line in Lines)
            foreach (int counter in line) to.Serialize(counter);
    }
}
