namespace Ballclub;

/// <summary>What matches count for a card's career. Players' files have these numbers.</summary>
public enum CareerMode { Season = 0, Ranked = 1 }

/// <summary>What a card has done: the present season and all of them, then the same of ranked matches. Each line holds the counters of its <see cref="IRecord"/>.</summary>
public sealed record CardCareer(int Card, int[][] Lines)
{
    public const int Count = 4;

    /// <param name="isKnown">A card that the tables lack has no lines.</param>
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
