using Ballclub.Platform.Base;

namespace Ballclub.Tools.Bench;

/// <summary>
/// Measures a full collection of 255 cards with levels and equipment: rating all of them, and sorting them by each key of the
/// inventory. The slowest key counts, and the memory that any of them allocates after its first run.
/// </summary>
sealed class Cards : IMeasurement
{
    const int Count = 255;

    public IEnumerable<Figure> Measure()
    {
        using (Log.Capture(out _)) AppTables.Initialize();
        var cards = Collection();
        var shuffled = cards.ToArray();
        new Random(5).Shuffle(shuffled);
        int sum = 0;
        yield return new("cards-rating", Clock.Microseconds(200, () => sum += Rate(cards)), "µs", Most: 1000);

        double slowest = 0;
        long bytes = 0;
        foreach (var key in keys)
        {
            void Sort()
            {
                // Every time, the cards begin in the same random order. Cards that are already sorted would take no time.
                for (int i = 0; i < shuffled.Length; i++) cards[i] = shuffled[i];
                cards.Sort(key);
            }

            slowest = Math.Max(slowest, Clock.Microseconds(40, Sort));
            bytes = Math.Max(bytes, Clock.Bytes(Sort));
        }
        yield return new("cards-sort", slowest, "µs", Most: 1000);
        yield return new("cards-sort-memory", bytes, "bytes", Most: 0);
        yield return new("cards-rating-memory", Clock.Bytes(() => sum += Rate(cards)), "bytes", Most: 0);
    }

    static int Rate(List<PlayerBase> cards)
    {
        int sum = 0;
        foreach (var card in cards) sum += card.GetRating();
        return sum;
    }

    /// <summary>Cards of the computer's players, who all have levels, tendencies, skills and equipment.</summary>
    static List<PlayerBase> Collection() => [.. AiPlayerTBL.GetDicData().Values.DistinctBy(static row => row.playerID).Select(TeamFactory.Make_AiPlayer).OfType<PlayerBase>().Take(Count)];

    static readonly Comparison<PlayerBase>[] keys =
    [
        Manage.Utility.CompareByRating, Manage.Utility.CompareByOverall, Manage.Utility.CompareByCardKind, Manage.Utility.CompareByTeam,
        Manage.Utility.CompareByLevel, Manage.Utility.CompareByYear, Manage.Utility.CompareByMainPosition, Manage.Utility.CompareByName,
        Manage.Utility.CompareByRoster, Manage.Utility.CompareByLocked, Manage.Utility.CompareByCreateData, Manage.Utility.CompareBatterPower,
        Manage.Utility.ComparePitcherControl, Manage.Utility.MultiSortPlayerByOverall,
    ];
}
