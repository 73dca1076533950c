namespace Ballclub;

/// <summary>
/// Proposes a lineup from all cards of the user: the field first, then the bench and the pitchers. Nobody stands in it
/// twice, whatever cards of his there are. The roster itself stays as it is; the server has the last word.
/// </summary>
public sealed class LineupOptimizer
{
    /// <summary>The players who have a place.</summary>
    readonly HashSet<int> playerUniqueIds = [];

    LineupOptimizer() { }

    /// <summary>By place; none when there aren't nine batters and somebody for the bench.</summary>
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
        // First who does it as his role, then who can, then anybody.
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

    // --- The nine who bat

    const PlayerPosition FirstFielder = PlayerPosition.C, LastFielder = PlayerPosition.RF;

    bool MainBatterOptimize(List<PlayerBase> pool, LineupOptimizerList lineup)
    {
        // Whoever is the only one at his position has it.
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
        // Anybody can be the designated hitter, but better one who is used to it.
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

    /// <summary>A position that nobody is left for goes to one who plays elsewhere; his old place is easier to fill.</summary>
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

    /// <summary>The best whose player has no place yet. Cards of those who have one leave the pool on the way.</summary>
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

    /// <summary>By rating, then kind; the number makes the order certain.</summary>
    public static int CompareForBatterPosition(PlayerBase? left, PlayerBase? right) => left == null || right == null
        ? (left == null).CompareTo(right == null)
        : CompareForPitcher(left, right);

    public static int CompareForPitcher(PlayerBase left, PlayerBase right) =>
        Manage.Utility.CompareByRating(left, right) is var rating and not 0 ? rating
        : Manage.Utility.CompareByCardKind(left, right) is var kind and not 0 ? kind
        : Manage.Utility.CompareByCardTID(left, right);
}
