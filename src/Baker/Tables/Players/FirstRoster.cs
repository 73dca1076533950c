namespace Ballclub.Baker;

/// <summary>The cards that a new account gets with its club: nine batters, one player on the bench, eight pitchers.</summary>
static class FirstRoster
{
    public static void Write(TableText table, Squad squad)
    {
        foreach (var club in squad.Cards.Where(static card => card is { Year: Squad.ThisYear, Kind: CardKindType.Normal }).GroupBy(static card => card.Player.Club))
        {
            var cards = club.ToDictionary(static card => card.Number);
            // Numbers 1 to 8 play in the field, 9 is the designated hitter.
            var order = Order([.. Enumerable.Range(1, 9).Select(number => cards[number])]);
            for (int i = 0; i < order.Count; i++) table.Row(club.Key, order[i].Id, i, order[i].Number == 9 ? PlayerPosition.DH : order[i].Position);
            table.Row(club.Key, cards[11].Id, PlayerLineupIndexType.SUB1, PlayerPosition.BENCH);
            for (int i = 0; i < 5; i++) table.Row(club.Key, cards[15 + i].Id, PlayerLineupIndexType.SP1 + i, PlayerPosition.SP);
            for (int i = 0; i < 2; i++) table.Row(club.Key, cards[20 + i].Id, PlayerLineupIndexType.LR + i, PlayerPosition.RP);
            table.Row(club.Key, cards[26].Id, PlayerLineupIndexType.CP, PlayerPosition.CP);
        }
    }

    /// <summary>
    /// The batting order: the quickest good hitter first, the strongest fourth, the best of the rest between and behind them.
    /// </summary>
    public static List<Card> Order(List<Card> cards)
    {
        var stats = cards.ToDictionary(static card => card, static card => new Abilities(card).Stats);
        Card Take(Func<int[], float> worth)
        {
            var best = cards.MaxBy(card => worth(stats[card]))!;
            cards.Remove(best);
            return best;
        }
        float Bat(int[] s) => s[0] + s[1] + s[2] + s[3];
        var fourth = Take(static s => s[2] * 2 + s[3] + s[0]);
        var first = Take(static s => s[(int)PlayerDetailStat.R_Speed] + s[5] * 0.5f + s[0] + s[1]);
        var third = Take(Bat);
        var second = Take(static s => s[0] * 2 + s[1] * 2 + s[4]);
        return [first, second, third, fourth, .. cards.OrderByDescending(card => Bat(stats[card]))];
    }
}
