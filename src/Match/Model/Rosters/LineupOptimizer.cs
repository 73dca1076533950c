namespace Ballclub;

/// <summary>
/// Proposes a lineup from all of the user's cards: first the fielders, then the bench and the pitchers. Each player is in it
/// only once, even if there are several cards of him. The roster itself isn't changed, and the server decides about the
/// result.
/// </summary>
public sealed class LineupOptimizer
{
    /// <summary>Players who already have a place.</summary>
    readonly HashSet<int> playerUniqueIds = [];

    LineupOptimizer() { }

    /// <summary>Returns the lineup by place. Null if there aren't nine batters and at least one for the bench.</summary>
    public static LineupOptimizerData[]? AllOptimize(List<PlayerBase> cards, IEnumerable<Roster.PlayerLineupInfo> slots)
    {
        var lineup = new LineupOptimizerList(slots);
        return BatterOptimize(cards, lineup) && PitcherOptimize(cards, lineup) ? lineup.optimizerDataList : null;
    }

    public static bool BatterOptimize(List<PlayerBase> cards, LineupOptimizerList lineup)
    {
        var optimizer = new LineupOptimizer();
        var pool = cards.FindAll(static card => !card.isPitcher);
        return optimizer.MainBatterOptimize(pool, lineup) && optimizer.SubBatterOptimize(pool, lineup);
    }

    public static bool PitcherOptimize(List<PlayerBase> cards, LineupOptimizerList lineup)
    {
        var optimizer = new LineupOptimizer();
        var pool = cards.FindAll(static card => card.isPitcher);
        // First those with this role as their own, then those who can play it, then all others.
        optimizer.FillPitchers(lineup, role => FilterByPosition(pool, role), pool);
        optimizer.FillPitchers(lineup, role => FilterByAvailablePosition(pool, role), pool);
        optimizer.FillPitchers(lineup, _ => [.. pool], pool);
        return lineup.GetIsValidPitchers();
    }

    void FillPitchers(LineupOptimizerList lineup, Func<PlayerPosition, List<PlayerBase>> candidates, List<PlayerBase> pool)
    {
        for (int slot = LineupRules.FirstPitcher; slot < LineupRules.Slots; slot++)
            if (lineup.GetIsOpen(slot) && !lineup.GetIsValid(slot) && Pick(candidates(LineupRules.PositionOf((PlayerLineupIndexType)slot)), pool) is { } card)
                lineup.Add(slot, card);
    }

    // --- The nine batters

    const PlayerPosition FirstFielder = PlayerPosition.C, LastFielder = PlayerPosition.RF;

    bool MainBatterOptimize(List<PlayerBase> pool, LineupOptimizerList lineup)
    {
        // If a position has only one candidate, he gets it.
        for (var position = FirstFielder; position <= LastFielder; position++)
            if (FilterByPosition(pool, position) is [var only]) Take(only, position, pool, lineup);
        for (var position = FirstFielder; position <= LastFielder; position++)
            Fill(position, FilterByPosition(pool, position), pool, lineup);
        if (pool is [var last]) Take(last, PlayerPosition.DH, pool, lineup);

        FillByAptitude(pool, lineup);
        if (lineup.GetIsValidMainBatters()) return true;
        MoveOne(pool, lineup);
        FillByAptitude(pool, lineup);
        return lineup.GetIsValidMainBatters();
    }

    void FillByAptitude(List<PlayerBase> pool, LineupOptimizerList lineup)
    {
        for (var position = FirstFielder; position <= LastFielder; position++)
            Fill(position, FilterByAvailablePosition(pool, position), pool, lineup);
        // Everybody can be the designated hitter, but one who has this position is better.
        Fill(PlayerPosition.DH, FilterByPosition(pool, PlayerPosition.DH), pool, lineup);
        Fill(PlayerPosition.DH, FilterByAvailablePosition(pool, PlayerPosition.DH), pool, lineup);
    }

    void Fill(PlayerPosition position, List<PlayerBase> candidates, List<PlayerBase> pool, LineupOptimizerList lineup)
    {
        if (!lineup.GetIsValid(position) && Pick(candidates, pool) is { } card) lineup.Add(position, card);
    }

    void Take(PlayerBase card, PlayerPosition position, List<PlayerBase> pool, LineupOptimizerList lineup)
    {
        if (!playerUniqueIds.Add(card.playerNO)) return;
        lineup.Add(position, card);
        pool.Remove(card);
    }

    /// <summary>If nobody is left for a position, a player from another position moves there, because his place is easier to fill.</summary>
    static void MoveOne(List<PlayerBase> pool, LineupOptimizerList lineup)
    {
        var placed = lineup.GetBatters();
        for (var position = FirstFielder; position <= LastFielder; position++)
        {
            if (lineup.GetIsValid(position) || FilterByAvailablePosition(placed, position) is not { Count: > 0 } able) continue;
            able.Sort(CompareForBatterPosition);
            var left = lineup.GetData(able[0])!;
            left.Set(left.position, null);
            lineup.Add(position, able[0]);
            pool.Add(able[0]);
            return;
        }
    }

    // --- The bench

    bool SubBatterOptimize(List<PlayerBase> pool, LineupOptimizerList lineup)
    {
        if (pool.Count == 0) return false;
        for (int i = 0; i < lineup.openSubBatterCount; i++)
            if (Pick([.. pool], pool) is { } card) lineup.Add(LineupRules.Starters + i, card);
        return true;
    }

    // --- Choosing

    /// <summary>Returns the best card whose player has no place yet. Cards of players who have one are removed from the pool.</summary>
    PlayerBase? Pick(List<PlayerBase> candidates, List<PlayerBase> pool)
    {
        candidates.Sort(CompareForBatterPosition);
        foreach (var card in candidates)
        {
            pool.Remove(card);
            if (playerUniqueIds.Add(card.playerNO)) return card;
        }
        return null;
    }

    public static List<PlayerBase> FilterByPosition(List<PlayerBase> cards, PlayerPosition position) => cards.FindAll(card => card.mainPosition == position);

    public static List<PlayerBase> FilterByAvailablePosition(List<PlayerBase> cards, PlayerPosition position) => position switch
    {
        PlayerPosition.Max => [],
        PlayerPosition.DH => cards.FindAll(static card => !card.isPitcher),
        _ => cards.FindAll(card => card.GetPositionStat(position) > 0),
    };

    /// <summary>Sorts by rating, then by kind. The number makes the order unambiguous.</summary>
    public static int CompareForBatterPosition(PlayerBase? left, PlayerBase? right) => left == null || right == null
        ? (left == null).CompareTo(right == null)
        : CompareForPitcher(left, right);

    public static int CompareForPitcher(PlayerBase left, PlayerBase right) =>
        Manage.Utility.CompareByRating(left, right) is var rating and not 0 ? rating
        : Manage.Utility.CompareByCardKind(left, right) is var kind and not 0 ? kind
        : Manage.Utility.CompareByCardTID(left, right);
}
