using Ballclub.Joker;
using Ballclub.Platform.Base;

namespace Ballclub.Tools.Bench;

/// <summary>A joker can become any of 3,000 players. So many cards are created when the box opens, and sorted with every press.</summary>
sealed class JokerChoice : IMeasurement
{
    const int Count = 3000;

    public IEnumerable<Figure> Measure()
    {
        using (Log.Capture(out _)) AppTables.Initialize();
        var everybody = new TermsInfo();
        List<PlayerBase> cards = [];

        // The table has fewer, so several boxes open one after the other.
        void Open()
        {
            cards = new(Count);
            while (cards.Count < Count) cards.AddRange(new SetInfo().GetPlayerList(everybody));
        }

        yield return new("joker-choice-open", Clock.Microseconds(1, () =>
        {
            Open();
            SetInfo.Sorted(cards, SortType.Rating, isAscending: false);
        }) / 1000, "ms", Most: 100);
        double slowest = Enum.GetValues<SortType>().Max(type => Clock.Microseconds(3, () => SetInfo.Sorted(cards, type, isAscending: true)));
        yield return new("joker-choice-sort", slowest / 1000, "ms", Most: 30);
    }
}
